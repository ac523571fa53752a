import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AppLifecycle } from '@app/platform/app-lifecycle';

import { HOUR, MINUTE } from '../dates/spans';
import { afterAbsence } from './after-absence';

const renew = vi.fn();

@Component({ template: '' })
class Page {
  constructor() {
    afterAbsence(renew);
  }
}

function open() {
  vi.useFakeTimers({ now: new Date(2027, 2, 6, 12) });
  renew.mockReset();
  const app = { pause: () => undefined, resume: () => undefined };
  const lifecycle = {
    onPause: (listener: () => undefined) => (app.pause = listener),
    onResume: (listener: () => undefined) => (app.resume = listener),
  };
  TestBed.configureTestingModule({ providers: [{ provide: AppLifecycle, useValue: lifecycle }] });
  const page = TestBed.createComponent(Page).nativeElement as HTMLElement;
  const layAside = (ms: number): void => {
    app.pause();
    // Only the date jumps; no timer fires, so a retry still needs `advanceTimersByTimeAsync`.
    vi.setSystemTime(Date.now() + ms);
    app.resume();
    // The renewal hangs on an effect, which runs only with this tick.
    TestBed.tick();
  };
  return { page, layAside };
}

afterEach(() => vi.useRealTimers());

it('renews a screen after a long pause or on another day, not after a payment in another app', () => {
  const { layAside } = open();
  layAside(5 * MINUTE);
  expect(renew).not.toHaveBeenCalled();
  layAside(HOUR);
  expect(renew).toHaveBeenCalledTimes(1);
  // The pause from 23:59 lasts 2 minutes, far below the limit of 15, so only the change of day can
  // bring the second call.
  vi.setSystemTime(new Date(2027, 2, 6, 23, 59));
  layAside(2 * MINUTE);
  expect(renew).toHaveBeenCalledTimes(2);
});

it('waits for the line when the phone is taken up without one', () => {
  const { layAside } = open();
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  layAside(HOUR);
  expect(renew).not.toHaveBeenCalled();
  onLine.mockRestore();
  dispatchEvent(new Event('online'));
  TestBed.tick();
  expect(renew).toHaveBeenCalledTimes(1);
});

it('asks once more when the first request of the morning gets lost, and then lets it be', async () => {
  const { layAside } = open();
  vi.spyOn(console, 'error').mockReturnValue();
  renew.mockRejectedValue('down');
  layAside(HOUR);
  // The second call comes after 5 seconds; the rest of the minute would show a third.
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(renew).toHaveBeenCalledTimes(2);
});

it('leaves a covered page alone until it is shown, and renews it once', () => {
  const { page, layAside } = open();
  page.classList.add('ion-page-hidden');
  layAside(HOUR);
  // The count of absences grows by two, but the page only compares it with the one it knows, so
  // one renewal covers both.
  layAside(HOUR);
  expect(renew).not.toHaveBeenCalled();
  page.classList.remove('ion-page-hidden');
  page.dispatchEvent(new CustomEvent('ionViewDidEnter'));
  TestBed.tick();
  expect(renew).toHaveBeenCalledTimes(1);
});
