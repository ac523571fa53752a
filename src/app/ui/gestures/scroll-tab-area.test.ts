/*
 * Drives the directive with touch events on a separate scroller and checks the header's height and
 * both outputs after each drag. The host page resolves its content to that scroller and records
 * what is emitted. Fake timers carry the test over the directive's delays.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';

import { ScrollTabAreaDirective } from './scroll-tab-area';

const scroller = document.createElement('div');

@Component({
  imports: [ScrollTabAreaDirective],
  template: `
    <div scroll-tab-area [content]="content" (tabChangeProcessEve)="shares.push($event)" (tabChangeEve)="hidden = $event">
      <div class="hideArea"></div>
      <div class="fixationArea"></div>
    </div>
  `,
})
class Page {
  readonly content = { getScrollElement: () => Promise.resolve(scroller) };
  readonly shares: number[] = [];
  hidden = false;
}

function touch(type: string, pageY: number): void {
  scroller.dispatchEvent(Object.assign(new Event(type), { touches: [{ pageX: 0, pageY }] }));
}

describe('ScrollTabAreaDirective', () => {
  it('hides its header by the way of the finger, never more and never less than all of it', async () => {
    vi.useFakeTimers();
    // Fixed heights make the results exact: 40 for the header and 44 for the tabs, 84 together.
    vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function (this: HTMLElement) {
      return this.className === 'hideArea' ? 40 : 44;
    });
    const fixture = TestBed.createComponent(Page);
    fixture.detectChanges();
    // The directive adds its touch listeners only after this second, and the async variant also
    // lets the scroller's promise resolve.
    await vi.advanceTimersByTimeAsync(1000);
    const area = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[scroll-tab-area]')!;

    // Each touch starts at 500 and goes on from where the last one left the header.
    const steps = [
      { to: 489.6, height: '74px', share: 0.25 },
      { to: 300, height: '44px', share: 1 },
      { to: 520, height: '64px', share: 0.5 },
      { to: 900, height: '', share: 0 },
    ];
    // The first drag goes up by 10.4, rounded to 10 hidden: 84 - 10 = 74, a share of 10 / 40. The
    // second would hide 210 and stops at 40. The third gives 20 back, and the last one stops at 0,
    // where the inline height is removed.
    for (const { to, height, share } of steps) {
      touch('touchstart', 500);
      touch('touchmove', to);
      // Drawing waits for an animation frame, which falls within these 20 ms.
      await vi.advanceTimersByTimeAsync(20);
      expect([area.style.height, fixture.componentInstance.shares.at(-1)]).toEqual([height, share]);
      expect(fixture.componentInstance.hidden).toBe(share === 1);
    }
    expect(area.style.transform).toBe('');
  });
});
