/*
 * Checks the agreement line through BottomProtocolComponent and the ProtocolAgreement it is given.
 * The first two tests build the component with a deployment of their own, then read the tick from
 * the agreement object, not from the page. The last one drives ProtocolAgreement alone on fake
 * timers.
 */
import { TestBed } from '@angular/core/testing';

import { BrowserService } from '@app/core/browser/browser-service';
import { DEPLOYMENT } from '@app/core/config/deployment';

import { BottomProtocolComponent } from './bottom-protocol';
import { ProtocolAgreement } from './protocol-agreement';

const openDocument = vi.fn();

/**
 * The providers must be in place before the component is created, and the first detectChanges runs
 * ngOnInit, so the returned agreement already carries the channel's starting tick.
 */
function line(agentId: string, type: number): { agreement: ProtocolAgreement; element: HTMLElement } {
  const record = { ...(globalThis as unknown as { AppConfig: object }).AppConfig, agentId, h5Host: 'https://h5.example' };
  TestBed.configureTestingModule({
    providers: [
      { provide: DEPLOYMENT, useValue: record },
      { provide: BrowserService, useValue: { openDocument } },
    ],
  });
  const agreement = new ProtocolAgreement();
  const fixture = TestBed.createComponent(BottomProtocolComponent);
  fixture.componentRef.setInput('protoCon', agreement);
  fixture.componentRef.setInput('type', type);
  fixture.detectChanges();
  return { agreement, element: fixture.nativeElement as HTMLElement };
}

describe('the agreement line', () => {
  it.each([
    ['any other', '2335034', 5, '', true],
    ['always unticked', '2335040', 2, '1', false],
    ['unticked at login only', '2335083', 5, '', false],
    ['unticked at login only', '2335083', 2, '', true],
    ['as agreed before', '2335607', 2, '', false],
    ['as agreed before', '2335607', 2, '1', true],
    ['agreed to something else', '2335607', 1, '1', false],
  ])('starts as the channel wants it: %s (%s, type %i)', (_, agentId, type, stored, expected) => {
    // Has to be written before the component starts, as the key is read once in ngOnInit. The last
    // row stores the coins key but asks for type 1, which reads another key and so stays unticked.
    if (stored) localStorage.setItem(ProtocolAgreement.CACHE_KEY.JINBI, stored);
    expect(line(agentId, type).agreement.agree).toBe(expected);
  });

  it('turns at a tap, but not when a protocol is opened', () => {
    const { agreement, element } = line('2335034', 5);
    // The second link of type 5 is the privacy policy. Its handler stops the event, so the
    // surrounding div doesn't turn the tick; the button's click below does bubble up to it.
    element.querySelectorAll('a')[1]!.click();
    expect(openDocument).toHaveBeenCalledWith('https://h5.example/#/public/privacy?from=app');
    expect(agreement.agree).toBe(true);
    element.querySelector('button')!.click();
    expect(agreement.agree).toBe(false);
  });

  it('keeps the tip until two seconds after the last call', () => {
    vi.useFakeTimers();
    const agreement = new ProtocolAgreement();
    agreement.toShowTip();
    vi.advanceTimersByTime(1500);
    agreement.toShowTip();
    // That makes 3499 ms since the first call, whose own timer would have hidden the tip at 2000;
    // the second call's ends at 3500.
    vi.advanceTimersByTime(1999);
    expect(agreement.showTip).toBe(true);
    vi.advanceTimersByTime(1);
    expect(agreement.showTip).toBe(false);
  });
});
