/*
 * Renders the service agreement with two made-up companies and checks who it names, how it closes
 * and how it treats the question for consent. Each test gets its page from `open`, which rebuilds
 * the test module around the changed deployment.
 */
import { TestBed } from '@angular/core/testing';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

import { ProtocolPage } from './protocol-page';

describe('the service agreement', () => {
  // The first has an entry of its own and is called by its full name throughout; the default is
  // shortened, from 乙科技有限公司 to 乙科技.
  const companies = { Velqo比分: '甲体育有限公司', default: '乙科技有限公司' };

  async function open(appName?: string) {
    const deployment = { ...TestBed.inject(DEPLOYMENT), companies };
    // Injecting DEPLOYMENT has already started the test module, and it can't be configured again
    // without this reset.
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({ providers: [{ provide: DEPLOYMENT, useValue: deployment }] });
    const fixture = TestBed.createComponent(ProtocolPage);
    fixture.componentRef.setInput('appName', appName);
    await fixture.whenStable();
    return { fixture, page: fixture.componentInstance, text: (fixture.nativeElement as HTMLElement).textContent };
  }

  it.each([
    ['Velqo比分', '与甲体育有限公司之间', '甲体育有限公司可以'],
    ['Korvana', '与乙科技有限公司（以下简称“乙科技”）之间', '乙科技可以'],
    // A link can't write a name of its own into the agreement.
    ['别的应用', '使用Velqo专业版服务的协议', '乙科技可以'],
  ])('names who runs the app: %s', async (appName, opening, later) => {
    // The unknown name in the last row isn't among APP_NAMES, so the page falls back to the
    // configured Velqo专业版, which has no company of its own and gets the default.
    const { text } = await open(appName);
    expect(text).toContain(opening);
    expect(text).toContain(later);
  });

  it('closes, and opens no other page, when it lies above the question for consent', async () => {
    const { fixture } = await open();
    // Spying after the page exists works because it holds the same service instance and looks the
    // method up at the click.
    const close = vi.spyOn(TestBed.inject(AlertService), 'closeDialog').mockResolvedValue();
    const pop = vi.spyOn(TestBed.inject(NavService), 'pop').mockResolvedValue();
    fixture.componentRef.setInput('modalId', 'protocol');
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[aria-label="返回"]')?.click();
    expect(close).toHaveBeenCalledWith('protocol');
    expect(pop).not.toHaveBeenCalled();
  });

  it('takes the question for consent away while it is read, and brings back only what it took', async () => {
    const { page } = await open();
    const start = TestBed.inject(AppStartConfirm);
    // Gives the flag as it stands while the page is open, then after it is left.
    const read = () => {
      page.ionViewWillEnter();
      const shown = start.showPolicy;
      page.ionViewDidLeave();
      return [shown, start.showPolicy];
    };
    start.showPolicy = true;
    expect(read()).toEqual([false, true]);
    // The same page is entered again, so this also proves that it forgets having hidden the
    // question the first time.
    start.showPolicy = false;
    expect(read()).toEqual([false, false]);
  });
});
