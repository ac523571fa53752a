/*
 * Describes the contract between a page and the blocks inside it: signals carry state down for
 * reading, and the methods let a block ask the page to load data or navigate.
 */
import type { Signal } from '@angular/core';

import type { HomeModule } from '../records';

/** What the blocks need of the page that holds them. */
export interface TipsHost {
  readonly homeModel: Signal<readonly HomeModule[] | undefined>;
  readonly shown: Signal<boolean>;
  readonly qiuFlag: Signal<number>;
  readonly report: Signal<{ type: string }>;

  queryHomePlanData(id: number, gameId: number, sortType?: number): Promise<void>;
  queryHomeInterpretationData(id: number, raceType?: number, sortType?: number): Promise<void>;
  toPlanList(): void;
  toJdList(raceType?: number): void;
}
