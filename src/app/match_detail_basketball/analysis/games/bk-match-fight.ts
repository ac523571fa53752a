import { Component, computed, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';

import { type BkFightInfo, type BkFightShares, buildFightInfo, dealBackToBack } from '../../data/past-games';
import { BkFightListComponent } from './bk-fight-list';
import { BkFilterBase } from './bk-filter-base';
import { countsText } from './counts-text';

/** 历史交锋: the games of the two teams against each other, as the home team sees them. */
@Component({
  selector: 'bk-match-fight',
  imports: [AnalysisFilterRow, FightState, BkFightListComponent],
  templateUrl: './bk-match-fight.html',
  styleUrl: '../../../ui/match/analysis/fight-summary.css',
  host: { class: 'k-card' },
})
export class BkMatchFightComponent extends BkFilterBase {
  protected readonly info = signal<BkFightInfo & Partial<BkFightShares>>({});
  protected readonly ends = computed(() => {
    const { per2 = '0', per3 = '0', letResultStat, bigsmallResultStat, scoreStat = [] } = this.info();
    return [
      { name: '让分赢率', value: `${per2}%`, note: countsText(letResultStat, '赢走输') },
      { name: '总分大率', value: `${per3}%`, note: countsText(bigsmallResultStat, '大走小') },
      { name: '场均得分/失分', value: `${scoreStat[0] ?? '-'}/${scoreStat[1] ?? '-'}`, note: `场均总分 ${scoreStat[2] ?? '-'}` },
    ];
  });

  override async doRefresh(): Promise<void> {
    try {
      const answer = await this.latest(this.service.getBkTeamBoutMatch(...this.gamesFilter()));
      if (!answer) return;
      const info = sportsOutcome(answer) === 'ok' ? buildFightInfo(answer) : {};
      this.info.set({ ...info, matchVos: dealBackToBack(info.matchVos ?? [], this.match()) });
    } catch (error) {
      this.tell(error);
    }
  }
}
