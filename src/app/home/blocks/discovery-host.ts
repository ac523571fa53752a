import type { Signal } from '@angular/core';

import type { Loaded } from '@app/core/lists/latest-answer';

import type { HomeModule, HomeModuleConfig, ShownLeague } from '../records';

/** What the blocks need of the page that holds them. */
export interface DiscoveryHost {
  readonly homeModel: Signal<readonly HomeModule[] | undefined>;
  readonly shown: Signal<boolean>;
  readonly refreshes: Signal<number>;
  readonly league: Signal<ShownLeague | undefined>;
  /** The parts of the euro cup's block, which shows the interpretations itself. */
  readonly euroCup: Signal<string>;
  /** The league's current season; missing until the league's head is there. */
  readonly season: Signal<Loaded<string> | undefined>;
  readonly jdRaceTypeTab: Signal<HomeModuleConfig | undefined>;
  readonly planRaceTypeTab: Signal<HomeModuleConfig | undefined>;

  queryChildModuleData(id: number, tab: number): Promise<void>;
  queryHomePlanData(id: number, gameId: number, sortType?: number): Promise<void>;
  queryHomeInterpretationData(id: number, raceType?: number, sortType?: number): Promise<void>;
  changeTabClick(tab: number): void;
  toPlanList(): void;
  toJdList(): void;
}
