/*
 * Recommends one more model for the match of an interpretation and either sells its verdict or
 * shows it in place. The provider's match id goes to #find, which asks in turn for the user's
 * subscriptions, the match, the ranked models and the chosen model's prediction. The result lands
 * in `reco`, from which the whole card is drawn. A change of user, a return from the model's page
 * and a payment made here each run that chain again. While model.unlock is falsy the template
 * shows the record and the lock, so the refresh after a payment is what swaps the lock for the
 * verdict.
 */
import { Component, inject, input } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { whileShown } from '@app/core/screens/shown-page';
import { untilShown } from '@app/core/screens/until-shown';
import { wholePercent } from '@app/core/texts/whole-percent';
import { MatchScoreService } from '@app/matches';
import { Icon } from '@app/ui/icon/icon';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import type { BestModel, ModelPrediction } from '../catalog/model-records';
import { modelName } from '../catalog/model-types';
import { recentHits } from '../catalog/model-record';
import { SpecialService } from '../catalog/special-service';
import { JieduModelShowLockComponent } from './jiedu-model-show-lock';
import { JieduModelViewComponent } from './jiedu-model-view';
import { ENOUGH_MODELS, recommendedModel } from './recommended-model';

/**
 * Shorter winning runs are not mentioned: a count of 2 or a missing one shows nothing, 3 shows
 * "3连红".
 */
const STREAK = 3;

/**
 * `match` is absent when the prediction could not be had; the card then shows the model without
 * lock or verdict.
 */
interface Reco {
  model: BestModel;
  match?: ModelPrediction;
}

/** Under an interpretation: a data model that also speaks of its match. */
@Component({
  selector: 'jiedu-model-reco',
  imports: [NavPushDirective, Icon, SpecialModelIconComponent, JieduModelShowLockComponent, JieduModelViewComponent],
  template: `
    @if (reco.value(); as reco) {
      @let model = reco.model;
      <section class="k-card">
        <h2 class="k-sec">智能模型也推荐了这场比赛</h2>
        <button class="model" navPush="SpecialV3ListPage" [navPushParam]="{ type: model.modelType }" (click)="mayBuyThere = true">
          <special-model-icon [dataType]="model.modelType" /><b>{{ modelName(model.modelType) }}</b
          ><k-icon name="chevron-forward" />
        </button>
        @if (!model.unlock) {
          <div class="record">
            <p>
              <b>{{ recentHits(model.record) }}</b>近期战绩
            </p>
            <p>
              <b>{{ percent(model.bestWinRatio) }}</b>命中率
            </p>
            @if ((model.lhCount ?? 0) >= streak) {
              <p>
                <b>{{ model.lhCount }}连红</b>当前连红
              </p>
            }
          </div>
        }
        @if (reco.match; as match) {
          @if (model.unlock) {
            <jiedu-model-view [modelMatch]="match" />
          } @else {
            <jiedu-model-show-lock [modelItem]="match" [matchStatus]="0" [from]="3" [fromId]="targetId()" (unlockSuccess)="unlocked()" />
          }
        }
      </section>
    }
  `,
  styles: `
    .model {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      width: 100%;
      padding: var(--k-2) 0;
      background: none;
      font: inherit;
      color: inherit;
    }

    .record {
      display: flex;
      justify-content: space-around;
      padding: var(--k-1) 0 var(--k-3);
    }

    p {
      font-size: var(--k-fs-meta);
      text-align: center;
      color: var(--k-text-3);
    }

    p b {
      display: block;
      font-size: var(--k-fs-title);
      color: var(--k-win);
    }
  `,
})
export class JieduModelRecoComponent {
  readonly #special = inject(SpecialService);
  readonly #matches = inject(MatchScoreService);
  readonly #login = inject(LoginCache);

  /** The provider's id of the match. */
  readonly qtMatchId = input.required<number>();
  /** Of the interpretation. */
  readonly targetId = input.required<number>();
  /** The page is on screen. */
  readonly shown = input(true);

  /**
   * When #find gives undefined there is no value, and the template draws no card at all.
   */
  protected readonly reco = new LatestAnswer(
    this.qtMatchId,
    id => this.#find(id),
    () => void this.#load(),
  );
  protected readonly modelName = modelName;
  protected readonly recentHits = recentHits;
  protected readonly streak = STREAK;
  /** The user has gone on to the model's own page. */
  protected mayBuyThere = false;

  constructor() {
    // Subscriptions and unlocks belong to one user, so the answer is cleared when that user is
    // forgotten and asked for again for the next.
    forEachUser(() => this.#load(), { forget: () => this.reco.clear() });
    // On the model's page the user may subscribe or unlock, which changes what belongs here. The
    // flag set by the tap limits the reload to such a return; other showings of the page ask for
    // nothing. It is reset at once, so one visit causes one reload.
    whileShown(this.shown, () => {
      if (this.mayBuyThere) void this.#load();
      this.mayBuyThere = false;
      return () => undefined;
    });
  }

  /**
   * An unknown ratio gives empty text, while 0 still counts as a figure and gets its percent sign.
   */
  protected percent(ratio: number | undefined): string {
    return ratio === undefined ? '' : `${wholePercent(ratio)}%`;
  }

  /** Asked for again and again after a payment: on a slow line each start would drop the answer of the one before. */
  protected readonly unlocked = oneAtATime(() => this.reco.refresh().catch((error: unknown) => console.error(error)));

  /** What he has unlocked here must come back, though it takes several answers. */
  #load(): Promise<void> {
    return untilShown(() => this.reco.refresh());
  }

  async #find(qtMatchId: number): Promise<Reco | undefined> {
    // Without a login it would ask for one.
    const owned = this.#login.isLogin() ? await this.#special.getUserAllModelVip() : undefined;
    // Logged out, or with a failed answer, the user counts as having no subscriptions and the
    // search goes on. A successful answer without a list ends it on the next line, as do 8 or more
    // subscriptions.
    const subscribed = owned?.isSuccess ? owned.list : [];
    if (!subscribed || subscribed.length >= ENOUGH_MODELS) return undefined;
    // The models are asked by leagueMatchId, so the provider's id has to be translated first.
    const found = await this.#matches.queryMatchInfoById<{ leagueMatchVO?: { leagueMatchId: number } }>(1, undefined, qtMatchId);
    // Number() lets the code be 1 or "1". Another code leaves no id and leads to the throw below,
    // not to an empty answer.
    const id = Number(found.code) === 1 ? found.leagueMatchVO?.leagueMatchId : undefined;
    // What is shown stays: it may be paid.
    if (!id) throw found;
    const best = await this.#special.queryBestModelListByMatchId(id);
    // A failed ranking counts as an empty one and so yields no model. The interpretation's id goes
    // along as the place, so that a model unlocked under this very interpretation wins over one
    // that ranks higher by now.
    const model = recommendedModel(best.isSuccess ? (best.list ?? []) : [], subscribed, this.targetId());
    if (!model) return undefined;
    // This comes last because it needs both the translated match id and the type of the chosen
    // model.
    const { isSuccess, match } = await this.#special.getMatchPredictionByMatchId(id, model.modelType);
    return { model, match: isSuccess ? match : undefined };
  }
}
