/*
 * Loads the games that the two teams played against each other and keeps them, with their
 * statistics, in the `info` signal. The rates and figures are computed from it, so a load has one
 * thing to set. The first load comes from the base class.
 */
import { Component, computed, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { FightSummary } from '@app/ui/match/analysis/fight-summary';

import { buildFightInfo, dealBackToBack } from '../../data/past-games';
import { BkFightListComponent } from './bk-fight-list';
import { BkFilterBase } from './bk-filter-base';
import { type GamesInfo, ratesOf } from './game-rates';

/** 历史交锋: the games of the two teams against each other, as the home team sees them. */
@Component({
  selector: 'bk-match-fight',
  imports: [AnalysisFilterRow, FightState, FightSummary, BkFightListComponent],
  templateUrl: './bk-match-fight.html',
  styles: `
    span > b {
      font-weight: var(--k-strong);
    }
  `,
  host: { class: 'k-card' },
})
export class BkMatchFightComponent extends BkFilterBase {
  /**
   * The empty object stands for no games; ratesOf turns it into rates of 0%.
   */
  protected readonly info = signal<GamesInfo>({});
  protected readonly rates = computed(() => ratesOf(this.info()));
  /**
   * Empty unless showWaiwei is on. The win rate, first in the list, is left out, and the average
   * score follows the other two. A scoreStat of 110, 105 and 215 gives '110/105' with 215 in the
   * note; absent figures become '-'.
   */
  protected readonly figures = computed(() => {
    if (!this.appConfig.showWaiwei) return [];
    const [scored = '-', conceded = '-', both = '-'] = this.info().scoreStat ?? [];
    return [...this.rates().slice(1), { name: '场均得分/失分', value: `${scored}/${conceded}`, note: `场均总分 ${both}` }];
  });

  override async doRefresh(): Promise<void> {
    try {
      const answer = await this.latest(this.service.getBkTeamBoutMatch(...this.gamesFilter()));
      if (!answer) return;
      // An answer that is not ok empties the block, whereas a thrown error is told to the user and
      // leaves the earlier games in place.
      const info = sportsOutcome(answer) === 'ok' ? buildFightInfo(answer) : {};
      // `matchVos` stands after the spread so that the list from dealBackToBack replaces the one
      // in `info`.
      this.info.set({ ...info, matchVos: dealBackToBack(info.matchVos ?? [], this.match()) });
    } catch (error) {
      this.tell(error);
    }
  }
}
