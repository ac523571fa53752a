/*
 * Loads the matches of one league and season and hands them to `embedded-match-list`, or shows an
 * empty block when there are none. An effect follows the league, season, sport and refresh count,
 * and either starts a load or clears the list. The season is itself the result of another load, so
 * `answer` joins both for the empty block.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { inOrder, type Loaded } from '@app/core/lists/latest-answer';
import { PagedList } from '@app/core/lists/paged-list';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import type { MatchRow } from '@app/matches';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { EmbeddedMatchList } from './embedded-match-list';

/**
 * What one load is for, handed over whole, so that the loader reads no inputs that might have
 * changed.
 */
interface Choice {
  leagueId: number;
  season: string;
  raceType: number;
}

/** The matches of a league that matter now. */
@Component({
  selector: 'home-league-matches',
  imports: [EmbeddedMatchList, EmptyBlock],
  template: `
    <h2 class="k-sec">今日赛事</h2>
    @if (matches.rows().length) {
      <embedded-match-list [matchList]="matches.rows()" [raceType]="raceType() === 2 ? 2 : 1" [shown]="shown()" />
    } @else {
      <k-empty-block empty="暂无数据哦" [answer]="answer()" />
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
  readonly season = input.required<Loaded<string> | undefined>();
  /** 1 football, 2 basketball. */
  readonly raceType = input.required<number>();
  readonly shown = input.required<boolean>();
  /** Counts the page's refreshes. */
  readonly refreshes = input.required<number>();

  protected readonly matches = new PagedList<MatchRow, Choice>(
    async (_, { leagueId, season, raceType }) => {
      type Answer = SportsAnswer & { matchList?: MatchRow[] };
      // The input admits any number, and the choice below would take whatever is not football for
      // basketball. Other sports therefore end here with no rows and no request.
      if (raceType !== FOOTBALL && raceType !== BASKETBALL) return { rows: [], hasNext: false };
      const answer =
        raceType === FOOTBALL
          ? await this.#data.getFtLeagueHotMatchList<Answer>(leagueId, season)
          : await this.#data.getBkLeagueHotMatchList<Answer>(leagueId, season);
      return { rows: sportsData(answer)?.matchList ?? [], hasNext: false };
    },
    { empties: true },
  );
  /**
   * While there is no season yet, the matches stand in both places.
   */
  protected readonly answer = computed(() => inOrder(this.season() ?? this.matches, this.matches));

  constructor() {
    effect(() => {
      // Read only to be tracked: a new count loads again though league, season and sport are the
      // same.
      this.refreshes();
      const [leagueId, season, raceType] = [this.leagueId(), this.season()?.value(), this.raceType()];
      // Signals that the list reads while it loads or clears must not start the effect again.
      untracked(() => {
        if (season !== undefined) void this.matches.first({ leagueId, season, raceType }).catch(console.warn);
        // Those on screen are another league's.
        else this.matches.clear();
      });
    });
  }
}
