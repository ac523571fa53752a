/*
 * Draws one basketball match by handing its record and the list's view options to bkMatchView and
 * rendering the result with the row template. The view is a computed signal, so it is made again
 * only after a signal it reads has changed.
 */
import { Component, computed, inject } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import type { RaceType } from '@app/core/sports/sport';

import type { MatchRow } from '../data/match-records';
import { MatchRowBase } from '../row/match-row-base';
import type { BkListSetting } from '../settings/setting-service';
import { bkMatchView } from './bk-match-view';

/** A basketball match in a list. */
@Component({ selector: 'bk-match-list-item-component', templateUrl: '../row/match-row.html', host: { class: 'is-basketball' } })
export class BkMatchListItemComponent extends MatchRowBase<MatchRow, BkListSetting> {
  readonly #config = inject(AppConfig);

  protected readonly raceType: RaceType = 2;
  protected readonly view = computed(() => bkMatchView(this.item(), this.viewOptions(this.#config.iosSwitchOff)));
}
