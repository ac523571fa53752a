import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { BtDataService } from '@app/core/sports/bt-data-service';

import { bkLeagueInfo } from '../league-info';
import { LatestAnswer } from '@app/core/lists/latest-answer';

const PICKED_SEASONS = 10;

/** The league of a statistics page and its chosen season. One for each page. */
@Injectable()
export class BkStatisticsSeason {
  readonly #data = inject(BtDataService);
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;

  readonly leagueId = this.#params.get('leagueId') ?? '';
  readonly league = new LatestAnswer(
    () => this.leagueId,
    leagueId => bkLeagueInfo(this.#data, leagueId),
  );
  readonly hasConferences = computed(() => !!this.league.value()?.part);
  readonly options = computed(() => (this.league.value()?.seasonList ?? []).slice(0, PICKED_SEASONS).map(({ name }) => ({ label: name })));
  /** The one in the address, else the newest; empty until that is known. */
  readonly name = linkedSignal(() => nameOf(this.#params.get('seasonName')) || (this.options()[0]?.label ?? ''));
  readonly place = computed(() => this.options().findIndex(({ label }) => label === this.name()));

  choose(place: number): void {
    this.name.set(this.options()[place]?.label ?? this.name());
  }
}

const nameOf = (param: string | null): string => (param === 'null' ? '' : (param ?? ''));
