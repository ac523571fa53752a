/*
 * Loads the figures for the comparison of both teams and keeps each answer in a signal of its own.
 * Four requests start side by side on init, while a refresh repeats only those for the radar and
 * the standings. The blocks and the goals are computed from the standings. The filter options come
 * from the base class and go into the request for the standings only.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { sportsData } from '@app/core/http/answers';
import { withTypes } from '@app/core/http/typed-fields';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { AnalysisFilterBase } from '@app/ui/match/analysis/analysis-filter-base';
import { AnalysisFilterRow } from '@app/ui/match/analysis/analysis-filter-row';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { VersusRow } from '@app/ui/match/analysis/versus-row';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { FtMatchDetail } from '../../ft-match-detail';
import { AiHint, type AiTidianRecord, queryMatchAiTidian } from '../ai-hint';
import { type AnalysisNumbers, comparisonBlocks, NUMBER_TYPES } from './analysis-numbers';
import { GoalTimes, type ScorePointTime } from './goal-times';
import { type AnalysisAbility, StrengthRadar } from './strength-radar';

/** 技术对比: what both teams did in their last matches, side by side. One filter serves all blocks. */
@Component({
  selector: 'technical-comparison',
  imports: [
    IonContent,
    IonRefresher,
    VmoxRefresherContentComponent,
    AnalysisFilterRow,
    VersusRow,
    AiHint,
    FightState,
    GoalTimes,
    StrengthRadar,
  ],
  templateUrl: './technical-comparison.html',
  styleUrl: './technical-comparison.css',
})
export class TechnicalComparisonComponent extends AnalysisFilterBase implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);

  /** Absent while the service has none. */
  protected readonly pieData = signal<AnalysisAbility | undefined>(undefined);
  /**
   * Undefined means that no answer has come yet; an answer without data is stored as an empty
   * object.
   */
  protected readonly standing = signal<AnalysisNumbers | undefined>(undefined);
  protected readonly scorePointTimeData = signal<ScorePointTime | undefined>(undefined);
  protected readonly matchAiTidian = signal<AiTidianRecord | undefined>(undefined);
  protected readonly blocks = computed(() => comparisonBlocks(this.standing() ?? {}));
  /**
   * A missing team or score counts as 0. With 12 against 9 the lead is 3 and the home team is
   * ahead; with equal scores neither is.
   */
  protected readonly goals = computed(() => {
    const { homeStanding: home = {}, awayStanding: away = {} } = this.standing() ?? {};
    const lead = (home.score ?? 0) - (away.score ?? 0);
    return { home: { ...home, isAhead: lead > 0 }, away: { ...away, isAhead: lead < 0 } };
  });

  ngOnInit(): void {
    void this.doRefresh();
    void this.getTeamScorePointTime();
    // Only the hint under 5 is kept, and without one the signal stays undefined.
    void queryMatchAiTidian(this.#data, this.matchId()).then(hints => this.matchAiTidian.set(hints[5]));
  }

  /** Goal times and hint stay. */
  override async doRefresh(refresher?: EventTarget | null): Promise<void> {
    // The radar is not awaited, so the refresher closes as soon as the standings are done.
    void this.queryPieData();
    await this.queryStanding();
    // A failed request is caught in queryStanding, so the refresher closes then too. The call from
    // ngOnInit passes no refresher and ends here without effect.
    await (refresher as HTMLIonRefresherElement | null | undefined)?.complete();
  }

  async queryPieData(): Promise<void> {
    try {
      // The result is stored even when it is undefined, so an answer without data removes an
      // earlier radar. A failed request leaves it standing.
      this.pieData.set(sportsData(await this.#data.getMatchAnalysisAbility<AnalysisAbility>(this.matchId())));
    } catch (error) {
      console.warn('strength', error);
    }
  }

  async queryStanding(): Promise<void> {
    const { host, league, number } = this.opt();
    // The switches go out as 1 or 0, and a number of null is turned into undefined.
    const asked = this.#data.getMatchAnalysisNumber<AnalysisNumbers>(host ? 1 : 0, league ? 1 : 0, this.matchId(), number ?? undefined);
    try {
      // When the filter changes quickly, several requests overlap. Waiting through latest keeps an
      // overtaken answer from replacing the figures of the newer filter.
      const answer = await this.latest(asked);
      if (answer) this.standing.set(withTypes(sportsData(answer) ?? {}, NUMBER_TYPES));
    } catch (error) {
      console.warn('numbers', error);
    }
  }

  async getTeamScorePointTime(): Promise<void> {
    try {
      const times = sportsData(await this.#data.getTeamScorePointTime<ScorePointTime>(this.matchId()));
      // Unlike the radar, goal times are stored only when there are some.
      if (times) this.scorePointTimeData.set(times);
    } catch (error) {
      console.warn('goal times', error);
    }
  }
}
