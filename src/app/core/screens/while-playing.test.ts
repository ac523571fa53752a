/*
 * Runs `whilePlaying` on a fake clock with signals for the screen and the match status. Each
 * request stays open until the test calls its entry in `answers`, so the length of that list is
 * the number of requests sent.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { FOOTBALL } from '../sports/sport';
import { whilePlaying } from './while-playing';

const [COMING, PLAYING, OVER] = [0, 11, 2];

function follow(first: number) {
  vi.useFakeTimers();
  const [shown, status] = [signal(true), signal(first)];
  const answers: (() => void)[] = [];
  TestBed.runInInjectionContext(() =>
    whilePlaying(shown, FOOTBALL, status, 1000, () => new Promise<void>(answered => answers.push(answered))),
  );
  const pass = async (ms: number): Promise<void> => {
    // The effects must see the changed signals first, or their timers wouldn't be set before the
    // clock moves.
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(ms);
  };
  return { shown, status, answers, pass };
}

afterEach(() => vi.useRealTimers());

it('asks once more when the match is over, after the answer that is still on its way', async () => {
  const { status, answers, pass } = follow(PLAYING);
  // The request of second 1 is still open at second 2, so that turn is left out and one remains.
  await pass(2500);
  expect(answers).toHaveLength(1);
  status.set(OVER);
  await pass(0);
  answers[0]?.();
  // The look at 0 ms waited for the open request; the next is due at 15 seconds, beyond this test.
  await pass(5000);
  expect(answers).toHaveLength(2);
});

it.each([true, false])('asks for a match that was over before anybody saw it play, the screen shown meanwhile: %s', async stays => {
  const { shown, status, answers, pass } = follow(COMING);
  await pass(5000);
  expect(answers).toHaveLength(0);
  shown.set(stays);
  await pass(0);
  // With the screen hidden, the last stage it saw stays 'coming', so coming back to 'over' still
  // counts as an end.
  status.set(OVER);
  await pass(0);
  shown.set(true);
  await pass(5000);
  expect(answers).toHaveLength(1);
});
