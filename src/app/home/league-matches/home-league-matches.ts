import { Component, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import type { MatchRow } from '@app/matches';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { EmbeddedMatchList } from './embedded-match-list';

/** The matches of a league that matter now. */
@Component({
  selector: 'home-league-matches',
  imports: [EmbeddedMatchList, EmptyBlock],
  template: `
    <h2 class="k-sec">今日赛事</h2>
    @if (matches.value()?.length) {
      <embedded-match-list [matchList]="matches.value() ?? []" [raceType]="raceType() === 2 ? 2 : 1" [shown]="shown()" />
    } @else {
      <k-empty-block empty="暂无数据哦" [answer]="matches" />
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
  /** Nothing is asked for until it is known. */
  readonly season = input.required<string | undefined>();
  /** 1 football, 2 basketball. */
  readonly raceType = input.required<number>();
  readonly shown = input.required<boolean>();

  protected readonly matches = new LatestAnswer(
    () => {
      const season = this.season();
      return season === undefined ? undefined : { leagueId: this.leagueId(), season, raceType: this.raceType() };
    },
    async ({ leagueId, season, raceType }) => {
      type Answer = SportsAnswer & { matchList?: MatchRow[] };
      if (raceType === FOOTBALL) return sportsData(await this.#data.getFtLeagueHotMatchList<Answer>(leagueId, season))?.matchList;
      return raceType === BASKETBALL
        ? sportsData(await this.#data.getBkLeagueHotMatchList<Answer>(leagueId, season))?.matchList
        : undefined;
    },
  );
}
