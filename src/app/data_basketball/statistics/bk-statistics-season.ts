import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { BtDataService } from '@app/core/sports/bt-data-service';

import { bkLeagueInfo } from '../league-info';
import type { BkLeagueInfo } from '../records';

const PICKED_SEASONS = 10;

/** The league of a statistics page and its chosen season. One for each page. */
@Injectable()
export class BkStatisticsSeason {
  readonly #data = inject(BtDataService);
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;

  readonly leagueId = this.#params.get('leagueId') ?? '';
  readonly name = signal(nameOf(this.#params.get('seasonName')));
  readonly #league = signal<BkLeagueInfo | undefined>(undefined);
  readonly hasConferences = computed(() => !!this.#league()?.part);
  readonly options = computed(() => (this.#league()?.seasonList ?? []).slice(0, PICKED_SEASONS).map(({ name }) => ({ label: name })));
  readonly place = computed(() => this.options().findIndex(({ label }) => label === this.name()));

  /** Without a season in the address the newest is taken. */
  async load(): Promise<void> {
    const league = await bkLeagueInfo(this.#data, this.leagueId);
    if (!league) return;
    this.#league.set(league);
    if (this.name()) return;
    const [newest] = this.options();
    if (newest) this.name.set(newest.label);
    else console.error('获取赛季数据失败');
  }

  choose(place: number): void {
    this.name.set(this.options()[place]?.label ?? this.name());
  }
}

const nameOf = (param: string | null): string => (param === 'null' ? '' : (param ?? ''));
