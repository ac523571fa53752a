import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { whilePlaying } from './while-playing';

it('asks once more when the match is over, after the answer that is still on its way', async () => {
  vi.useFakeTimers();
  const isPlaying = signal(true);
  const answers: (() => void)[] = [];
  TestBed.runInInjectionContext(() =>
    whilePlaying(signal(true), isPlaying, 1000, () => new Promise<void>(answered => answers.push(answered))),
  );
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(2500);
  expect(answers).toHaveLength(1);
  isPlaying.set(false);
  TestBed.tick();
  answers[0]?.();
  await vi.advanceTimersByTimeAsync(5000);
  expect(answers).toHaveLength(2);
  vi.useRealTimers();
});
