import { Component, computed, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { VersusRow } from '@app/ui/match/analysis/versus-row';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { type BkFightInfo, type BkFightShares, buildFightInfo, dealBackToBack } from '../../data/past-games';
import { BkFightListComponent } from './bk-fight-list';
import { BkFilterBase } from './bk-filter-base';
import { countsText } from './counts-text';

type Info = BkFightInfo & Partial<BkFightShares>;

/** 近期状态: the last games of both teams, set against each other. */
@Component({
  selector: 'bk-match-state',
  imports: [AnalysisFilterRow, FightState, VersusRow, TeamLogo, BkFightListComponent],
  templateUrl: './bk-match-state.html',
  styleUrl: '../../../ui/match/analysis/form-summary.css',
  host: { class: 'k-card' },
})
export class BkMatchStateComponent extends BkFilterBase {
  readonly #info = signal<{ away: Info; home: Info }>({ away: {}, home: {} });
  protected readonly home = computed(() => this.#info().home);
  protected readonly teams = computed(() => {
    const { awayId, awayName, awayLogo, homeId, homeName, homeLogo } = this.match();
    const { away, home } = this.#info();
    return [
      { id: awayId, name: awayName, logo: awayLogo, info: away },
      { id: homeId, name: homeName, logo: homeLogo, info: home },
    ];
  });
  protected readonly hasGames = computed(() => this.teams().some(({ info }) => info.matchVos?.length));
  protected readonly rates = computed(() => {
    const { away, home } = this.#info();
    if (!home.fightNum) return [];
    const rate = (name: string, field: 'per1' | 'per2' | 'per3', note: (info: Info) => string) => ({
      name,
      left: `${away[field] ?? 0}%`,
      right: `${home[field] ?? 0}%`,
      notes: [note(away), note(home)] as const,
    });
    const wins = rate('胜率', 'per1', info => countsText(info.resultStat, '胜负'));
    if (!this.appConfig.showWaiwei) return [wins];
    return [
      wins,
      rate('让分赢率', 'per2', info => countsText(info.letResultStat, '赢走输')),
      rate('总分大率', 'per3', info => countsText(info.bigsmallResultStat, '大走小')),
    ];
  });
  protected readonly averages = computed(() => {
    const { away, home } = this.#info();
    const points = ({ scoreStat = [] }: Info) => ({
      both: { name: '均得/均失', value: `${scoreStat[0] ?? '-'}/${scoreStat[1] ?? '-'}` },
      sum: { name: '场均总分', value: scoreStat[2] ?? '-' },
    });
    const [left, right] = [points(away), points(home)];
    return [left.both, left.sum, right.sum, right.both];
  });

  override async doRefresh(): Promise<void> {
    try {
      const answer = await this.latest(this.service.getBkTeamRecentMatch(...this.gamesFilter()));
      if (!answer) return;
      const { awayRecent = {}, homeRecent = {} } = sportsOutcome(answer) === 'ok' ? answer : {};
      const marked = (info: BkFightInfo): Info => ({
        ...buildFightInfo(info),
        matchVos: dealBackToBack(info.matchVos ?? [], this.match()),
      });
      this.#info.set({ away: marked(awayRecent), home: marked(homeRecent) });
    } catch (error) {
      this.tell(error);
    }
  }
}
