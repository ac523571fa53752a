/*
 * Holds the state of a page that shows one model's prediction for one match. The route's id and
 * type lead to `loaded`, which keeps the prediction together with the key to its data. `match`
 * lays the newer exchange figures over that prediction whenever both exist. The class never sets
 * `now`, `traded`, `verdict` or `locked` itself; that is left to the template and the components
 * in it. Once `locked` is true and the page is on screen, it closes.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { ShownPage } from '@app/core/screens/shown-page';
import { FINISHED } from '@app/core/sports/sport';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';

import type { ExchangeMatch } from '../catalog/detail-records';
import type { ModelPrediction, Verdict } from '../catalog/model-records';
import { modelName } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import { DifferenceTrack } from './difference-track';
import { DispersionTable } from './dispersion-table';
import { ExchangeTradesComponent } from './exchange-trades';
import { CompassTable, DeviationTable, MarketChange } from './figure-tables';
import { KellyTable } from './kelly-table';
import { PoissonScores } from './poisson-scores';
import { RadarCard } from './radar-card';
import { renewPaid } from './renew-paid';
import { SameOddsSamples } from './same-odds-samples';
import { SpecialDetailResultComponent } from './special-detail-result';
import { type HeadMatch, SpecialDetailHeadComponent } from './special-detail-head';
import { TrendTrack } from './trend-track';
import { UpsetChange } from './upset-change';

/** What one model says of one match, and the data behind it. The route names the model. */
@Component({
  selector: 'page-special-detail',
  imports: [
    CompassTable,
    DeviationTable,
    DifferenceTrack,
    DispersionTable,
    EmptyBlock,
    ExchangeTradesComponent,
    Icon,
    IonContent,
    IonHeader,
    KellyTable,
    MarketChange,
    NavPushDirective,
    PageBar,
    PoissonScores,
    RadarCard,
    SameOddsSamples,
    ScrollToTopDirective,
    SpecialDetailHeadComponent,
    SpecialDetailResultComponent,
    TrendTrack,
    UpsetChange,
  ],
  templateUrl: './special-detail-page.html',
})
export class SpecialDetailPage extends ShownPage {
  readonly #special = inject(SpecialService);
  readonly #nav = inject(NavService);

  readonly type = input.required<number>();
  readonly matchId = input('');
  /** Which samples a model shows first. */
  readonly leagueType = input<string>();
  readonly num = input<string>();
  protected readonly name = computed(() => modelName(this.type()));
  /** The prediction, and the key to the data behind it. */
  protected readonly loaded = new LatestAnswer(
    () => ({ id: this.matchId(), type: this.type() }),
    async ({ id, type }) => {
      // Prediction and key are kept as one value, so a key is not paired with the prediction of
      // another match or type.
      const { match, key } = await this.#special.getMatchPredictionByMatchId(id, type);
      // Without a prediction the key is dropped too, and the whole value counts as empty.
      return match && { match, key };
    },
  );
  /** The match as it stands now. */
  protected readonly now = signal<HeadMatch | undefined>(undefined);
  /**
   * False as long as no match is set in `now`.
   */
  protected readonly isOver = computed(() => this.now()?.matchStatus === FINISHED);
  /** What the exchange says now. */
  protected readonly traded = signal<ExchangeMatch | undefined>(undefined);
  protected readonly match = computed((): ModelPrediction | undefined => {
    const [match, now] = [this.loaded.value()?.match, this.traded()];
    const before = match?.data?.predictionBfJsonDo;
    // The loaded prediction passes through as the same object when there is nothing to lay over
    // it: no exchange record in it, or no newer figures.
    if (!match || !before || !now) return match;
    // Defaults step in for undefined only. If the newer figures bring a `homeIndex` of 55 but no
    // `drawIndex`, the home value becomes 55 and the draw value stays as predicted.
    const { homeIndex = before.homeIndex, drawIndex = before.drawIndex, awayIndex = before.awayIndex } = now;
    // Each level is copied, so the answer held in `loaded` stays as it came. Odds and amounts are
    // still those of the prediction; only the three index values are replaced.
    return { ...match, data: { ...match.data, predictionBfJsonDo: { ...before, homeIndex, drawIndex, awayIndex } } };
  });
  protected readonly verdict = signal<Verdict | undefined>(undefined);
  protected readonly locked = signal(false);

  constructor() {
    super();
    // The key comes in the same answer as the prediction, so one refresh renews both.
    renewPaid(() => this.loaded.refresh());
    // Closes this page, not one that was opened above it meanwhile.
    effect(() => {
      // `shown` is part of the condition the effect follows, so a lock that arrives while the page
      // is covered takes effect when it is back on screen. `untracked` keeps signals read during
      // the navigation from running the effect again.
      if (this.locked() && this.shown()) untracked(() => void this.#nav.pop());
    });
  }
}
