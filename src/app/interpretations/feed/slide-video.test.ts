/*
 * Drives SlideVideo with a stubbed loader and alert under fake timers. Tests flip three place
 * signals, let the effect and its delayed set-up run through settle, then look at the url and at
 * how often the stubs were called.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';

import { SlideVideo } from './slide-video';

/**
 * Rejecting stands for a dialog that was closed, so loadFailed returns in its catch and loads
 * nothing.
 */
const confirm = vi.fn(() => Promise.reject('close'));
const load = vi.fn(() => Promise.resolve({ videoUrl: 'https://v.example/1.mp4?sign=a', videoSecond: 0 }));

const setUp = () => {
  TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: { msg: vi.fn(), confirm } }] });
  const place = { isActive: signal(false), isNear: signal(false), shown: signal(true) };
  const video = TestBed.runInInjectionContext(() => new SlideVideo(place, load));
  // The tick runs the effect; 200 ms then outlasts both delays, 30 for the active slide and 150
  // for a neighbour.
  const settle = async (): Promise<void> => {
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(200);
  };
  return { place, video, settle };
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
});
afterEach(() => vi.useRealTimers());

it('holds a video only beside the shown one, and asks for it once', async () => {
  const { place, video, settle } = setUp();
  const urls: string[] = [];
  for (const isNear of [false, true, false, true]) {
    place.isNear.set(isNear);
    await settle();
    urls.push(video.url() && 'video');
  }
  expect(urls).toEqual(['', 'video', '', 'video']);
  expect(load).toHaveBeenCalledOnce();
  // The stub's videoSecond of 0 falls back to the usual 64.
  expect(video.length()).toBe(64);
});

it('asks again for what got lost beside the screen, and only once while it stays lost', async () => {
  const { place, video, settle } = setUp();
  // One rejection is for the neighbour, one for the slide once active; retry then gets the stub's
  // usual answer.
  load.mockRejectedValueOnce({ errorMsg: '网络异常' }).mockRejectedValueOnce({ errorMsg: '网络异常' });
  place.isNear.set(true);
  await settle();
  place.isActive.set(true);
  await settle();
  expect([load.mock.calls.length, video.recordFailed()]).toEqual([2, true]);
  video.retry();
  await settle();
  expect(video.url()).not.toBe('');
});

it('begins nothing while another page covers the feed', async () => {
  const { place, video, settle } = setUp();
  place.shown.set(false);
  place.isNear.set(true);
  place.isActive.set(true);
  await settle();
  expect(video.url()).toBe('');
  place.shown.set(true);
  await settle();
  expect(video.url()).not.toBe('');
});

it('asks about a failed video only when it is shown, and loads a neighbour anew once it comes on screen', async () => {
  const { place, video, settle } = setUp();
  place.isNear.set(true);
  await settle();
  await video.loadFailed();
  expect(confirm).not.toHaveBeenCalled();
  place.isActive.set(true);
  await settle();
  // The failure beside the screen was kept, so set-up replaces the url although one is set.
  expect(video.url()).toMatch(/\?sign=a&v=\d+$/);
  await video.loadFailed();
  expect(confirm).toHaveBeenCalledOnce();
});
