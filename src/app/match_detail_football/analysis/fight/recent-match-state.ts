/*
 * Loads the recent matches of both teams with one request and sets their figures against each
 * other. getFightInfo splits the answer into a home and an away part, either of which may be
 * missing. Teams, rates and averages are all computed from that one signal, so both teams change
 * together.
 */
import { Component, computed, input, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { buildFightInfo } from '@app/core/sports/fight-info';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { FormSummary } from '@app/ui/match/analysis/form-summary';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { AiHint } from '../ai-hint';
import { MatchFightListComponent, type PastMatchRow } from './match-fight-list';
import { type GoalsInfo, PastMatchesBase, ratesOf } from './past-matches-base';

/**
 * Types other than these two get the title 近期盘路.
 */
const TITLES: Partial<Record<number, string>> = { 4: '近期状态', 1: '近期胜率' };

/** The last matches of both teams, set against each other. */
@Component({
  selector: 'recent-match-state',
  imports: [AnalysisFilterRow, AiHint, FightState, FormSummary, MatchFightListComponent, TeamLogo],
  templateUrl: './recent-match-state.html',
  styles: `
    .k-team {
      margin-top: var(--k-3);
    }
  `,
  host: { class: 'k-card' },
})
export class RecentMatchStateComponent extends PastMatchesBase {
  /** Which title the block has. */
  readonly type = input(1);

  protected readonly fightInfo = signal<{ home?: GoalsInfo; away?: GoalsInfo }>({});
  protected readonly title = computed(() => TITLES[this.type()] ?? '近期盘路');
  protected readonly teams = computed(() => {
    const match = this.match();
    const { home, away } = this.fightInfo();
    return [
      { id: match.homeTeamId, name: match.homeTeamName, logo: match.homeTeamLogo, info: home },
      { id: match.awayTeamId, name: match.awayTeamName, logo: match.awayTeamLogo, info: away },
    ];
  });
  /**
   * One team with matches is enough.
   */
  protected readonly hasMatches = computed(() => this.teams().some(({ info }) => info?.list?.length));
  protected readonly rates = computed(() => {
    const { home = {}, away = {} } = this.fightInfo();
    // Without home matches there is nothing to compare with, so the home list of rates becomes
    // empty and no versus row is drawn. Otherwise showWaiwei decides between all three rates and
    // the win rate alone. The away list is not cut.
    const shown = !home.fightNum ? 0 : this.appConfig.showWaiwei ? 3 : 1;
    return [ratesOf(home).slice(0, shown), ratesOf(away)] as const;
  });
  protected readonly averages = computed(() => {
    // Missing values and 0 both become a dash, so 1.5 and 0 give "1.5/-".
    const pair = (name: string, one?: number, other?: number) => ({ name, value: `${one || '-'}/${other || '-'}` });
    const ofTeam = (info?: GoalsInfo) => [
      pair('场均', info?.avgGoals, info?.avgLoseGoals),
      pair('进球/失球', info?.goals, info?.loseGoals),
    ];
    const { home, away } = this.fightInfo();
    // The away pairs are reversed to mirror the home ones: average, goals, goals, average.
    return [...ofTeam(home), ...ofTeam(away).reverse()];
  });

  override async getFightInfo(): Promise<void> {
    try {
      const answer = await this.latest(this.data.queryTeamNearStatus<PastMatchRow>(this.match().leagueMatchId, this.filter()));
      // An overtaken answer must not touch the figures of the newer filter.
      if (!answer) return;
      // Figures of another filter must not stand under this one.
      const { homeNearStatus: home, awayNearStatus: away } = sportsOutcome(answer) === 'ok' ? answer : {};
      // Both parts are replaced at once, so an answer that is not a success clears the two teams.
      // A missing part stays undefined and never reaches buildFightInfo.
      this.fightInfo.set({ home: home && buildFightInfo(home), away: away && buildFightInfo(away) });
    } catch (error) {
      console.warn('recent form', error);
    }
  }
}
