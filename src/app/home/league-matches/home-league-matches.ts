import { Component, effect, inject, input, signal, untracked } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { MatchRow } from '@app/matches';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { EmbeddedMatchList } from './embedded-match-list';

/** The matches of a league that matter now. */
@Component({
  selector: 'home-league-matches',
  imports: [EmbeddedMatchList, EmptyBlock],
  template: `
    <h2 class="k-sec">今日赛事</h2>
    @if (matchList().length) {
      <embedded-match-list [matchList]="matchList()" [raceType]="raceType() === 2 ? 2 : 1" [shown]="shown()" />
    } @else {
      <k-empty-block empty="暂无数据哦" waiting="暂无数据哦" [loading]="loading()" />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--k-2);
      background: var(--k-surface);
    }
    .k-sec {
      padding: var(--k-3) var(--k-gutter) var(--k-1);
    }
  `,
})
export class HomeLeagueMatchesComponent {
  readonly #data = inject(BtDataService);

  readonly leagueId = input.required<number>();
  readonly season = input.required<string>();
  /** 1 football, 2 basketball. */
  readonly raceType = input.required<number>();
  readonly shown = input.required<boolean>();

  protected readonly matchList = signal<readonly MatchRow[]>([]);
  protected readonly loading = signal(false);
  #run = 0;

  constructor() {
    effect(() => {
      const [leagueId, season, raceType] = [this.leagueId(), this.season(), this.raceType()];
      untracked(() => void this.#load(leagueId, season, raceType));
    });
  }

  async #load(leagueId: number, season: string, raceType: number): Promise<void> {
    const run = ++this.#run;
    this.matchList.set([]);
    if (raceType !== 1 && raceType !== 2) return;
    this.loading.set(true);
    try {
      type Answer = SportsAnswer & { matchList?: MatchRow[] };
      const answer: Answer = await (raceType === 1
        ? this.#data.getFtLeagueHotMatchList<Answer>(leagueId, season)
        : this.#data.getBkLeagueHotMatchList<Answer>(leagueId, season));
      if (run === this.#run && sportsOutcome(answer) === 'ok') this.matchList.set(answer.matchList ?? []);
    } catch (error) {
      console.error(error);
    } finally {
      if (run === this.#run) this.loading.set(false);
    }
  }
}
