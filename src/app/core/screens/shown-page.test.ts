/*
 * Checks that a child starts and stops with its page's `shown` even while change detection doesn't
 * reach that page. The child logs what its effect does and the video tells whether the template
 * was drawn, so each step looks at both.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ShownTab, TabsShown, whileShown } from './shown-page';

const log: string[] = [];

@Component({ selector: 'poll-child', template: '' })
class Child {
  readonly shown = input(false);
  constructor() {
    whileShown(this.shown, () => {
      log.push('polls');
      return () => log.push('rests');
    });
  }
}

@Component({
  imports: [Child],
  template: `<poll-child [shown]="shown()" />
    @if (shown()) {
      <video></video>
    }`,
})
class Tab extends ShownTab {}

it('tells the children of a page that it is left, though the page is no longer drawn', async () => {
  const tabs = TestBed.inject(TabsShown);
  tabs.shown.set(true);
  const page = TestBed.createComponent(Tab);
  const plays = (): boolean => (page.nativeElement as HTMLElement).querySelector('video') !== null;
  // It has to wait: the effects and the redraw they queue run after the signal was set, not with
  // it.
  const expectPlaying = (playing: boolean) =>
    vi.waitFor(() => expect([log.at(-1), plays()]).toEqual([playing ? 'polls' : 'rests', playing]));
  page.componentInstance.ionViewDidEnter();
  page.autoDetectChanges();
  await expectPlaying(true);

  // Left itself, then covered together with the whole tab bar.
  for (const [leave, enter] of [
    [() => page.componentInstance.ionViewWillLeave(), () => page.componentInstance.ionViewDidEnter()],
    [() => tabs.shown.set(false), () => tabs.shown.set(true)],
  ] as const) {
    // Does what Ionic does to a page it leaves; from here only the page's own `detectChanges` can
    // hand the new value to the child.
    page.changeDetectorRef.detach();
    leave();
    await expectPlaying(false);
    page.changeDetectorRef.reattach();
    enter();
    await expectPlaying(true);
  }

  // Gone before it could be drawn.
  page.componentInstance.ionViewWillLeave();
  // The queued redraw is skipped on a destroyed page, so 'rests' comes from the cleanup of the
  // child's own effect.
  page.destroy();
  await vi.waitFor(() => expect(log.at(-1)).toBe('rests'));
});
