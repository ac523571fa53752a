import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';

import { HOUR } from '../dates/spans';
import { StorageService } from '../storage/storage-service';

export const HabitType = {
  /** The sport: 1 football, 2 basketball. */
  raceType: 1,
  /** The game tab of the football and of the basketball score list. */
  fbGameType: 2,
  bkGameType: 3,
  ftDetail: 5,
  bkDetail: 6,
  news: 7,
  vip: 8,
  ftLeagueDetail: 9,
  bkLeagueDetail: 10,
  homePlan: 11,
} as const;
export type HabitType = (typeof HabitType)[keyof typeof HabitType];

type Choice = number | string | null | undefined;

const USER_HABIT_CACHE_KEY = 'USER_HABIT_CACHE_KEY';
const PAGE_ENTER_MS = 60_000;
const MEMORY_MS = HOUR;
const CLICKS_TO_LEARN = 3;
const CLICK_DELAY_MS = 100;

/** Learns where a user usually goes, so that the app opens there. Nothing of it leaves the phone. */
@Injectable({ providedIn: 'root' })
export class UserHabitService {
  readonly #storage = inject(StorageService);
  #enteredAt = -Infinity;

  constructor() {
    inject(Router).events.subscribe(event => {
      if (event instanceof NavigationEnd) this.#enteredAt = Date.now();
    });
  }

  /** A page was entered within the last minute. */
  get pageEnter(): boolean {
    return Date.now() - this.#enteredAt < PAGE_ENTER_MS;
  }

  get isBk(): boolean {
    return this.getDefaultTab(HabitType.raceType) === '2';
  }
  get isFt(): boolean {
    return this.getDefaultTab(HabitType.raceType) === '1';
  }

  getDefaultTab(habitType: HabitType): string {
    return this.#storage.get(defaultKey(habitType));
  }

  /**
   * Counts a choice made soon after entering a page. Three within an hour, with no other choice of the same kind
   * between them, make it the default.
   */
  clickTab(habitType: HabitType, value: Choice): void {
    if (!habitType || value === undefined || value === null || !this.pageEnter) return;
    setTimeout(() => {
      const now = Date.now();
      const key = `${USER_HABIT_CACHE_KEY}_${habitType}`;
      const known = this.#storage.getObject<Record<string, number[] | undefined>>(key)?.[value] ?? [];
      const times = [...known, now].filter(time => now - time < MEMORY_MS);
      if (times.length >= CLICKS_TO_LEARN) this.#storage.set(defaultKey(habitType), value);
      this.#storage.setObject(key, { [value]: times });
    }, CLICK_DELAY_MS);
  }

  /** Makes an explicit choice the default at once. */
  clickTabSingle(habitType: HabitType, value: Choice): void {
    if (!habitType || value === undefined || value === null) return;
    setTimeout(() => this.#storage.set(defaultKey(habitType), value), CLICK_DELAY_MS);
  }
}

const defaultKey = (habitType: HabitType): string => `${USER_HABIT_CACHE_KEY}_default_tab_${habitType}`;
