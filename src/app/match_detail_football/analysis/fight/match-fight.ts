import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { sportsOutcome } from '@app/core/http/answers';
import { buildFightInfo, type FightInfo, type FightShares } from '@app/core/sports/fight-info';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { AnalysisFilterBase } from '@app/ui/match/analysis/analysis-filter-base';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';

import type { FtMatchDetail } from '../../ft-match-detail';
import { AiHint, type AiTidianRecord } from '../ai-hint';
import { MatchFightListComponent, type PastMatchRow } from './match-fight-list';

/** Past matches with the goals in them. */
export interface GoalsInfo extends FightInfo<PastMatchRow>, Partial<FightShares> {
  avgGoals?: number;
  avgLoseGoals?: number;
  goals?: number;
  loseGoals?: number;
}

/** 历史交锋: the matches of the two teams against each other, as the home team sees them. */
@Component({
  selector: 'match-fight',
  imports: [AnalysisFilterRow, AiHint, FightState, MatchFightListComponent],
  templateUrl: './match-fight.html',
  styleUrl: '../../../ui/match/analysis/fight-summary.css',
  host: { class: 'k-card' },
})
export class MatchFightComponent extends AnalysisFilterBase implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly match = input.required<FtMatchDetail>();
  readonly matchAiTidian = input<AiTidianRecord>();

  protected readonly appConfig = inject(AppConfig);
  protected readonly fightInfo = signal<GoalsInfo>({});
  protected readonly ends = computed(() => {
    const info = this.fightInfo();
    return [
      {
        name: '让球赢率',
        value: `${info.per2 ?? 0}%`,
        note: `${info.winPlateNum ?? 0}赢${info.goPlateNum ?? 0}走${info.losePlateNum ?? 0}输`,
      },
      {
        name: '大球率',
        value: `${info.per3 ?? 0}%`,
        note: `${info.bigBallNum ?? 0}大${info.goBigSmallNum ?? 0}走${info.smallBallNum ?? 0}小`,
      },
      { name: '两队场均进球', value: info.avgGoals || '-', note: `主队进${info.goals || '-'}失${info.loseGoals || '-'}` },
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
      const answer = await this.latest(this.#data.queryTeamFightInfo<PastMatchRow>(this.match().leagueMatchId, filter));
      if (!answer) return;
      const outcome = sportsOutcome(answer);
      if (outcome === 'ok') this.fightInfo.set(buildFightInfo(answer));
      else if (outcome === 'empty') this.fightInfo.set({});
    } catch (error) {
      console.warn('head-to-head', error);
    }
  }
}
