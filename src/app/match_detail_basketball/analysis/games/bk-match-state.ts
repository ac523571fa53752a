/*
 * Loads the recent games of both teams in one request and prepares them for two lists and a
 * summary that compares them. doRefresh writes both teams into one private signal, and the
 * computed values for the template derive from it. The away team comes first throughout, as it
 * does in the tables of games.
 */
import { Component, computed, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { FormSummary } from '@app/ui/match/analysis/form-summary';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { type BkFightInfo, buildFightInfo, dealBackToBack } from '../../data/past-games';
import { BkFightListComponent } from './bk-fight-list';
import { BkFilterBase } from './bk-filter-base';
import { type GamesInfo, ratesOf } from './game-rates';

/** 近期状态: the last games of both teams, set against each other. */
@Component({
  selector: 'bk-match-state',
  imports: [AnalysisFilterRow, FightState, FormSummary, TeamLogo, BkFightListComponent],
  templateUrl: './bk-match-state.html',
  styles: `
    .k-team {
      margin-top: var(--k-3);
    }
  `,
  host: { class: 'k-card' },
})
export class BkMatchStateComponent extends BkFilterBase {
  /**
   * Both teams share a signal so that they change together and the comparison never mixes two
   * answers.
   */
  readonly #info = signal<{ away: GamesInfo; home: GamesInfo }>({ away: {}, home: {} });
  protected readonly home = computed(() => this.#info().home);
  protected readonly teams = computed(() => {
    const { awayId, awayName, awayLogo, homeId, homeName, homeLogo } = this.match();
    const { away, home } = this.#info();
    return [
      { id: awayId, name: awayName, logo: awayLogo, info: away },
      { id: homeId, name: homeName, logo: homeLogo, info: home },
    ];
  });
  /**
   * One team with games is enough; an absent list and an empty one both count as none.
   */
  protected readonly hasGames = computed(() => this.teams().some(({ info }) => info.matchVos?.length));
  /**
   * Only the away list is cut; the home list stays whole. The number depends on the home team:
   * none without its fightNum, otherwise three with showWaiwei on and just the win rate with it
   * off.
   */
  protected readonly rates = computed(() => {
    const { away, home } = this.#info();
    const shown = !home.fightNum ? 0 : this.appConfig.showWaiwei ? 3 : 1;
    return [ratesOf(away).slice(0, shown), ratesOf(home)] as const;
  });
  /**
   * The home half is reversed so that the row is symmetrical: scored and conceded, total, total,
   * scored and conceded. Absent figures become '-'.
   */
  protected readonly averages = computed(() => {
    const ofTeam = ({ scoreStat: [scored = '-', conceded = '-', both = '-'] = [] }: GamesInfo) => [
      { name: '均得/均失', value: `${scored}/${conceded}` },
      { name: '场均总分', value: both },
    ];
    const { away, home } = this.#info();
    return [...ofTeam(away), ...ofTeam(home).reverse()];
  });

  override async doRefresh(): Promise<void> {
    try {
      const answer = await this.latest(this.service.getBkTeamRecentMatch(...this.gamesFilter()));
      if (!answer) return;
      // When the answer is not ok, both teams become empty objects, so the earlier games are
      // cleared.
      const { awayRecent = {}, homeRecent = {} } = sportsOutcome(answer) === 'ok' ? answer : {};
      // The marked list must come after the spread, or the one from buildFightInfo would replace
      // it.
      const marked = (info: BkFightInfo): GamesInfo => ({
        ...buildFightInfo(info),
        matchVos: dealBackToBack(info.matchVos ?? [], this.match()),
      });
      this.#info.set({ away: marked(awayRecent), home: marked(homeRecent) });
    } catch (error) {
      this.tell(error);
    }
  }
}
