/*
 * Tests the back button against fakes of what it can close, with the real event bus in between.
 * The fakes write to one `done` list, so a test checks both what happened and in which order.
 * Where time matters, fake timers move the clock to the edges of the two waiting times: 2000 ms
 * for the second press and 800 ms after a return.
 */
import { TestBed } from '@angular/core/testing';

import { Events } from '@app/core/events/events';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { PhotoViewerService } from '@app/core/pictures/photo-viewer-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { KeyboardService } from '@app/platform/keyboard';

import { BackButton } from './back-button';

/** Everything that a press can close is open; each press takes one away and tells what it was. */
function phone({ canPop }: { canPop: boolean }) {
  const done: string[] = [];
  let dialogs = 0;
  const keyboard = { visible: false, hide: () => ((keyboard.visible = false), void done.push('keyboard')) };
  const photos: { gallery?: object; close(): void } = { close: () => ((photos.gallery = undefined), void done.push('photos')) };
  const alert = {
    // `push` returns the new length, so closing a dialog answers true. With none open the answer
    // is false and `press` goes on to its next choice.
    closeTop: () => Promise.resolve(dialogs > 0 && (dialogs--, done.push('dialog') > 0)),
    msg: (text: string) => (done.push(text), Promise.resolve()),
  };
  const start = { mediadPlaying: false };
  TestBed.configureTestingModule({
    providers: [
      { provide: KeyboardService, useValue: keyboard },
      { provide: PhotoViewerService, useValue: photos },
      { provide: AlertService, useValue: alert },
      { provide: AppStartConfirm, useValue: start },
      { provide: NavService, useValue: { canPop, pop: () => void done.push('page') } },
      { provide: AppLifecycle, useValue: { hide: () => void done.push('app') } },
    ],
  });
  // The button only publishes the event. This subscriber resets the flag in place of a player;
  // otherwise every later press would stop at the media.
  TestBed.inject(Events).subscribe('cancel-play', () => ((start.mediadPlaying = false), void done.push('media')));
  const openAll = () => {
    keyboard.visible = true;
    photos.gallery = {};
    dialogs = 2;
    start.mediadPlaying = true;
  };
  return { done, openAll, button: TestBed.inject(BackButton) };
}

describe('the back button', () => {
  it('closes what lies on top first, then goes back', async () => {
    const { done, openAll, button } = phone({ canPop: true });
    openAll();
    // Five things are open, counting both dialogs, so the sixth press finds nothing left and goes
    // back a page.
    for (let i = 0; i < 6; i++) await button.press();
    expect(done).toEqual(['keyboard', 'photos', 'dialog', 'dialog', 'media', 'page']);
  });

  it('leaves the app on a second press within two seconds', async () => {
    vi.useFakeTimers();
    const { done, button } = phone({ canPop: false });
    await button.press();
    // At 2000 ms the first press has expired, so the next one asks again. The third comes 1999 ms
    // after that and still counts as its second press.
    vi.advanceTimersByTime(2000);
    await button.press();
    vi.advanceTimersByTime(1999);
    await button.press();
    expect(done).toEqual(['再按一次退出应用', '再按一次退出应用', 'app']);
  });

  it('does nothing while the app is away and just after it has come back', async () => {
    vi.useFakeTimers();
    const { done, button } = phone({ canPop: true });
    button.pause();
    await button.press();
    button.resume();
    vi.advanceTimersByTime(500);
    // Away again before the first return was over.
    button.pause();
    // The first return had 300 of its 800 ms left when `pause` cleared its timer, so even 5000 ms
    // later a press does nothing.
    vi.advanceTimersByTime(5000);
    await button.press();
    button.resume();
    vi.advanceTimersByTime(799);
    await button.press();
    expect(done).toEqual([]);
    // Completes the 800 ms since the second return, which lets presses through again.
    vi.advanceTimersByTime(1);
    await button.press();
    expect(done).toEqual(['page']);
  });
});
