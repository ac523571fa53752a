import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { sportsOutcome } from '@app/core/http/answers';
import { buildFightInfo } from '@app/core/sports/fight-info';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { AnalysisFilterBase } from '@app/ui/match/analysis/analysis-filter-base';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { VersusRow } from '@app/ui/match/analysis/versus-row';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { FtMatchDetail } from '../../ft-match-detail';
import { AiHint, type AiTidianRecord } from '../ai-hint';
import type { GoalsInfo } from './match-fight';
import { MatchFightListComponent, type PastMatchRow } from './match-fight-list';

const TITLES: Partial<Record<number, string>> = { 4: '近期状态', 1: '近期胜率' };

/** The last matches of both teams, set against each other. */
@Component({
  selector: 'recent-match-state',
  imports: [AnalysisFilterRow, AiHint, FightState, MatchFightListComponent, TeamLogo, VersusRow],
  templateUrl: './recent-match-state.html',
  styleUrl: '../../../ui/match/analysis/form-summary.css',
  host: { class: 'k-card' },
})
export class RecentMatchStateComponent extends AnalysisFilterBase implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly #config = inject(AppConfig);
  readonly match = input.required<FtMatchDetail>();
  /** Which title the block has. */
  readonly type = input(1);
  readonly matchAiTidian = input<AiTidianRecord>();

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
  protected readonly hasMatches = computed(() => this.teams().some(({ info }) => info?.list?.length));
  protected readonly rates = computed(() => {
    const { home = {}, away = {} } = this.fightInfo();
    if (!home.fightNum) return [];
    const rate = (name: string, field: 'per1' | 'per2' | 'per3', note: (info: GoalsInfo) => string) => ({
      name,
      left: `${home[field] ?? 0}%`,
      right: `${away[field] ?? 0}%`,
      notes: [note(home), note(away)] as const,
    });
    const wins = rate('胜率', 'per1', info => `${info.winNumber ?? 0}胜${info.drawNumber ?? 0}平${info.loseNumber ?? 0}负`);
    if (!this.#config.showWaiwei) return [wins];
    return [
      wins,
      rate('让球赢率', 'per2', info => `${info.winPlateNum ?? 0}赢${info.goPlateNum ?? 0}走${info.losePlateNum ?? 0}输`),
      rate('大球率', 'per3', info => `${info.bigBallNum ?? 0}大${info.goBigSmallNum ?? 0}走${info.smallBallNum ?? 0}小`),
    ];
  });

  constructor() {
    super();
    this.opt.update(opt => ({ ...opt, type: 3 }));
  }

  ngOnInit(): void {
    void this.doRefresh();
  }

  override doRefresh(): Promise<void> {
    return this.getFightInfo();
  }

  async getFightInfo(): Promise<void> {
    const { number, host, league } = this.opt();
    const filter = { number: number ?? undefined, isHomeAway: host, leagueId: league ?? undefined };
    try {
      const answer = await this.latest(this.#data.queryTeamNearStatus<PastMatchRow>(this.match().leagueMatchId, filter));
      if (!answer) return;
      // Figures of another filter must not stand under this one.
      const { homeNearStatus: home, awayNearStatus: away } = sportsOutcome(answer) === 'ok' ? answer : {};
      this.fightInfo.set({ home: home && buildFightInfo(home), away: away && buildFightInfo(away) });
    } catch (error) {
      console.warn('recent form', error);
    }
  }
}
