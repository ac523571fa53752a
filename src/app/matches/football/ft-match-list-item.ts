/*
 * Ties the shared row template and base class to football: the record and the options come from
 * the base, and a computed view turns them into what the row shows.
 */
import { Component, computed, inject } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import type { RaceType } from '@app/core/sports/sport';

import type { MatchRow } from '../data/match-records';
import { MatchRowBase } from '../row/match-row-base';
import type { FtListSetting } from '../settings/setting-service';
import { ftMatchView } from './ft-match-view';

/** A football match in a list. */
@Component({ selector: 'ft-match-list-item-component', templateUrl: '../row/match-row.html' })
export class FtMatchListItemComponent extends MatchRowBase<MatchRow, FtListSetting> {
  readonly #config = inject(AppConfig);

  protected readonly raceType: RaceType = 1;
  /**
   * The argument is true when iosSwitchOff is set and isOppo is not.
   */
  protected readonly view = computed(() => ftMatchView(this.item(), this.viewOptions(this.#config.iosSwitchOff && !this.#config.isOppo)));
}
