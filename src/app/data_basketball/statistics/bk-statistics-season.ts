import { computed, inject, linkedSignal, type WritableSignal } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

import { bkLeagueInfo } from '../league-info';
import type { BkLeagueInfo } from '../records';

const PICKED_SEASONS = 10;

/** The league of a statistics page and its chosen season. Create it with the page. */
export class BkStatisticsSeason {
  readonly #data = inject(BtDataService);
  readonly league: LatestAnswer<BkLeagueInfo, Id>;
  readonly hasConferences = computed(() => !!this.league.value()?.part);
  readonly options = computed(() => (this.league.value()?.seasonList ?? []).slice(0, PICKED_SEASONS).map(({ name }) => ({ label: name })));
  /** The one in the address, else the newest; empty until that is known, and for a league without any. */
  readonly name: WritableSignal<string>;
  readonly isKnown = computed(() => !!this.name() || !!this.league.value());
  readonly place = computed(() => this.options().findIndex(({ label }) => label === this.name()));

  constructor(leagueId: () => Id, opened: () => string | undefined) {
    this.league = new LatestAnswer(leagueId, id => bkLeagueInfo(this.#data, id));
    this.name = linkedSignal(() => nameOf(opened()) || (this.options()[0]?.label ?? ''));
  }

  choose(place: number): void {
    this.name.set(this.options()[place]?.label ?? this.name());
  }
}

const nameOf = (param = ''): string => (param === 'null' ? '' : param);
