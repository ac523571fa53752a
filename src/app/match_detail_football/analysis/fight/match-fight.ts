/*
 * Shows the earlier meetings of the two teams with their rates and average goals. The base class
 * starts the loading on init through getFightInfo, which puts the answer into fightInfo. The rates
 * are computed from that signal, and the figures from both.
 */
import { Component, computed, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { buildFightInfo } from '@app/core/sports/fight-info';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { type Figure, FightSummary } from '@app/ui/match/analysis/fight-summary';

import { AiHint } from '../ai-hint';
import { MatchFightListComponent, type PastMatchRow } from './match-fight-list';
import { type GoalsInfo, PastMatchesBase, ratesOf } from './past-matches-base';

/** 历史交锋: the matches of the two teams against each other, as the home team sees them. */
@Component({
  selector: 'match-fight',
  imports: [AnalysisFilterRow, AiHint, FightState, FightSummary, MatchFightListComponent],
  templateUrl: './match-fight.html',
  host: { class: 'k-card' },
})
export class MatchFightComponent extends PastMatchesBase {
  protected readonly fightInfo = signal<GoalsInfo>({});
  protected readonly rates = computed(() => ratesOf(this.fightInfo()));
  protected readonly figures = computed((): Figure[] => {
    if (!this.appConfig.showWaiwei) return [];
    const { avgGoals, goals, loseGoals } = this.fightInfo();
    // A count of 0 is shown as a dash, just like a missing one.
    const average = { name: '两队场均进球', value: `${avgGoals || '-'}`, note: `主队进${goals || '-'}失${loseGoals || '-'}` };
    // The win rate comes first in rates and is left out here, so two rates and the average make
    // three figures.
    return [...this.rates().slice(1), average];
  });

  override async getFightInfo(): Promise<void> {
    try {
      const answer = await this.latest(this.data.queryTeamFightInfo<PastMatchRow>(this.match().leagueMatchId, this.filter()));
      // An answer overtaken by a newer request ends here and changes nothing.
      if (!answer) return;
      const outcome = sportsOutcome(answer);
      // Success replaces the meetings and an empty answer clears them. Any other outcome leaves
      // those on the page as they are.
      if (outcome === 'ok') this.fightInfo.set(buildFightInfo(answer));
      else if (outcome === 'empty') this.fightInfo.set({});
    } catch (error) {
      console.warn('head-to-head', error);
    }
  }
}
