/*
 * Loads the standings of a match and shows a league table, a cup table or, for a cup, either of
 * them behind tabs. At init doRefresh asks for both teams' leagues and, by leagueType, for the
 * bands or the cup table; each answer fills its own signal, and the tabs and the visible child
 * follow from these. An empty cup answer turns the tab to the leagues. The requests pass through
 * #ask, which makes undefined of a failure, so what was loaded before stays.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { withTypes } from '@app/core/http/typed-fields';
import { NavService } from '@app/core/navigation/nav-service';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';

import type { FtMatchDetail } from '../../ft-match-detail';
import { AiHint, type AiTidianRecord } from '../ai-hint';
import { CupRank, type CupRankData } from './cup-rank';
import { LeagueRank } from './league-rank';
import { type CupAnswerRow, type MatchRankBands, STANDINGS_FIELDS, type TeamLeaguePointRank, withPlaces } from './records';

const LEAGUE = 1;
const CUP = 2;

/** 积分排名: where both teams stand. Absent without any standings. */
@Component({
  selector: 'match-standings',
  imports: [AiHint, CupRank, LeagueRank],
  template: `
    @if (leaguePointRank() || cup().list.length) {
      <section class="k-card">
        <h2 class="k-sec">
          积分排名
          @if (leagueType() === 2) {
            <div class="k-seg" role="tablist" [class.is-none]="tabIndex() < 0" [style.--n]="tabs().length" [style.--i]="tabIndex()">
              @for (tab of tabs(); track tab.id) {
                @let isOn = tab.id === rankTab();
                <button class="k-seg-item" role="tab" [class.is-on]="isOn" [attr.aria-selected]="isOn" (click)="changeRankTabs(tab.id)">
                  {{ tab.name }}
                </button>
              }
            </div>
          }
        </h2>
        @if (leagueType() === 2 && rankTab() === 'cup') {
          <cup-rank [match]="match()" [cup]="cup()" [loading]="loading()" (league)="pushLeagueRank($event)" />
        } @else if (leagueType() === 1 || leagueType() === 2) {
          <league-rank [match]="match()" [leaguePointRank]="leaguePointRank()" [rankData]="rankData()" (league)="pushLeagueRank($event)" />
        }
        @if (matchAiTidian(); as hint) {
          <ai-hint click="zqAi-rank" [hint]="hint" [matchId]="match().leagueMatchId" [(showMore)]="showAiTidianMore" />
        }
      </section>
    }
  `,
  styles: `
    .k-seg {
      margin: -10px 0;
    }
    .k-seg-item {
      min-width: 76px;
      padding: 0 var(--k-2);
      white-space: nowrap;
    }
    .is-none::after {
      opacity: 0;
    }
  `,
})
export class MatchStandings implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly #nav = inject(NavService);
  readonly match = input.required<FtMatchDetail>();
  readonly matchAiTidian = input<AiTidianRecord>();

  /** Null when neither team has a place in a league. */
  protected readonly leaguePointRank = signal<TeamLeaguePointRank | null | undefined>(undefined);
  protected readonly rankData = signal<MatchRankBands | undefined>(undefined);
  protected readonly cup = signal<CupRankData>({ list: [] });
  /**
   * Matters only for leagueType 2; a match of type 1 shows league-rank whatever stands here.
   */
  protected readonly rankTab = signal<'cup' | 'league'>('cup');
  protected readonly loading = signal(false);
  protected readonly showAiTidianMore = signal(false);
  protected readonly leagueType = computed(() => Number(this.match().leagueType));
  /**
   * A tab exists only while its table has data. The cup's name is cut to five characters: 亚冠精英联赛杯
   * becomes 亚冠精英联.
   */
  protected readonly tabs = computed(() => [
    ...(this.cup().list.length ? [{ id: 'cup' as const, name: (this.match().leagueName ?? '').slice(0, 5) }] : []),
    ...(this.leaguePointRank() ? [{ id: 'league' as const, name: '联赛' }] : []),
  ]);
  /**
   * It is -1 when the open table has no tab, as with a cup opened without rows; the template then
   * sets is-none, which hides the marker.
   */
  protected readonly tabIndex = computed(() => this.tabs().findIndex(({ id }) => id === this.rankTab()));

  ngOnInit(): void {
    void this.doRefresh();
  }

  /** Settles with the request of the match's own competition. */
  async doRefresh(): Promise<void> {
    // Started first and not awaited for types 1 and 2, so the leagues load beside the match's own
    // request instead of delaying it.
    const leagues = this.getLeagueRankNew();
    if (this.leagueType() === LEAGUE) await this.getLeagueRank();
    else if (this.leagueType() === CUP) await this.getCupRank();
    else await leagues;
  }

  /**
   * Choosing the open tab asks for nothing. Any other choice loads its table anew, and the false
   * keeps an empty cup from sending the user straight back to the leagues.
   */
  changeRankTabs(tab: 'cup' | 'league'): void {
    if (tab === this.rankTab()) return;
    this.rankTab.set(tab);
    void (tab === 'cup' ? this.getCupRank(false) : this.getLeagueRankNew());
  }

  /**
   * cup-rank emits undefined, which makes the default apply, so its link opens the match's own
   * league; league-rank passes the id of a team's league.
   */
  pushLeagueRank(leagueId: Id = this.match().leagueId ?? ''): void {
    void this.#nav.push('LeagueDataPage', { tab: 3, leagueId }).catch(console.error);
  }

  /**
   * An answer without any league id is ignored and the old one stays. One with ids but no places
   * sets null, which hides the card unless the cup has rows.
   */
  async getLeagueRankNew(): Promise<void> {
    const answer = await this.#ask(this.#data.getTeamLeaguePointRank<TeamLeaguePointRank>(this.match().leagueMatchId));
    if (answer && sportsOutcome(answer) === 'ok' && (answer.homeTeamLeagueId || answer.awayTeamLeagueId)) {
      this.leaguePointRank.set(withPlaces(answer));
    }
  }

  async getLeagueRank(): Promise<void> {
    this.loading.set(true);
    const answer = await this.#ask(this.#data.queryMatchPointRank<MatchRankBands>(this.match().leagueMatchId));
    const bands = answer && sportsOutcome(answer) === 'ok' ? answer.leagueMatchTeamRankVO : undefined;
    // The bands count only when both teams have a position; otherwise rankData keeps its value,
    // and without one LeagueRank shows no comparison.
    if (bands?.homeTeamRank && bands.awayTeamRank) this.rankData.set(bands);
    this.loading.set(false);
  }

  /** A cup without a table turns to the teams' leagues, unless the user has asked for the cup himself. */
  async getCupRank(mayTurn = true): Promise<void> {
    this.loading.set(true);
    const answer = await this.#ask(this.#data.getMatchPointRankNew<CupAnswerRow>(this.match().leagueMatchId));
    // A failed request leaves this undefined and matches no branch below, so the table stays. A
    // refusal clears the rows, while an empty answer leaves them and may turn the tab.
    const outcome = answer && sportsOutcome(answer);
    if (answer && outcome === 'ok') {
      const { list = [], stageName, groupName } = answer;
      // The defaults fill only undefined fields, after #ask has converted the types. CupRank adds
      // and subtracts these counts, so a gap would show as NaN.
      const rows = list.map(({ win = 0, draw = 0, lose = 0, goalsFor = 0, goalsAgainst = 0, point = 0, ...row }) => ({
        ...{ ...row, win, draw, lose, goalsFor, goalsAgainst, point },
      }));
      // Stage and group are replaced together, and only when a stage name came, so a new stage
      // does not stand beside the group of an old one.
      this.cup.update(before => ({ ...before, list: rows, ...(stageName && { stageName, groupName }) }));
    } else if (outcome === 'refused') this.cup.update(before => ({ ...before, list: [] }));
    else if (outcome === 'empty' && mayTurn) this.changeRankTabs('league');
    this.loading.set(false);
  }

  /** A card keeps what it has when a request fails. */
  async #ask<T extends SportsAnswer>(request: Promise<T>): Promise<T | undefined> {
    // The conversion is inside the try as well, so an answer it throws on ends like a failed
    // request, and callers can lower their loading flag without a finally.
    try {
      return withTypes(await request, STANDINGS_FIELDS);
    } catch (error) {
      console.warn('standings', error);
      return undefined;
    }
  }
}
