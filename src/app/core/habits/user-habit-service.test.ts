/*
 * Runs the habit service on fake time and made-up navigation events to check when taps become a
 * default tab.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { Subject } from 'rxjs';

import { MINUTE } from '../dates/spans';
import { HabitType, UserHabitService } from './user-habit-service';

function setUp() {
  vi.useFakeTimers();
  const events = new Subject<NavigationEnd>();
  // The service reads nothing of the router but `events`, so a bare subject is enough.
  TestBed.configureTestingModule({ providers: [{ provide: Router, useValue: { events } }] });
  const habits = TestBed.inject(UserHabitService);
  const enterPage = () => events.next(new NavigationEnd(1, '/', '/'));
  /** Enters a page and taps a sport there, so many minutes after the last tap. */
  const choose = (sport: number, minutesLater = 1) => {
    vi.advanceTimersByTime(minutesLater * MINUTE);
    enterPage();
    habits.clickTab(HabitType.raceType, sport);
    // A tap is written 100 ms late; without this step the next check would read the old habits.
    vi.advanceTimersByTime(100);
  };
  return { habits, enterPage, choose };
}

it('learns a choice made three times in a row', () => {
  const { habits, choose } = setUp();
  // The 1 replaces the stored record, so the taps before it are forgotten and the last 2 counts as
  // one. Two more make three.
  [2, 2, 1, 2].forEach(sport => choose(sport));
  expect([habits.getDefaultTab(HabitType.raceType), habits.isBk, habits.isFt]).toEqual(['', false, false]);
  [2, 2].forEach(sport => choose(sport));
  expect([habits.isBk, habits.isFt]).toEqual([true, false]);
});

it('counts the last hour only', () => {
  const { habits, choose } = setUp();
  choose(2);
  choose(2, 30);
  // The first tap is now just over an hour old and drops out, leaving two. After the next, three
  // lie within 50 minutes.
  choose(2, 30);
  expect(habits.isBk).toBe(false);
  choose(2, 20);
  expect(habits.isBk).toBe(true);
});

it('counts only within a minute of entering a page', () => {
  const { habits, enterPage } = setUp();
  const tapThrice = () => {
    for (let i = 0; i < 3; i++) habits.clickTab(HabitType.raceType, 2);
    vi.advanceTimersByTime(100);
  };
  tapThrice();
  enterPage();
  // The limit is exclusive: exactly one minute after entering is too late.
  vi.advanceTimersByTime(MINUTE);
  tapThrice();
  expect(habits.isBk).toBe(false);
  enterPage();
  tapThrice();
  expect(habits.isBk).toBe(true);
});

it('takes an explicit choice at once, 0 included', () => {
  const { habits } = setUp();
  // Just null and undefined are turned away, so 0 is stored and read back as text.
  habits.clickTabSingle(HabitType.fbGameType, 0);
  habits.clickTabSingle(HabitType.bkGameType, undefined);
  vi.advanceTimersByTime(100);
  expect([HabitType.fbGameType, HabitType.bkGameType].map(type => habits.getDefaultTab(type))).toEqual(['0', '']);
});
