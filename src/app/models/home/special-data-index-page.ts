/*
 * Shows the hot predictions as one card for each model and joins each card with its number of
 * buyers. The predictions and the counts are two separate answers, so cards can be drawn before
 * the counts are there. Coming back after an absence reads the predictions again. Scrolling moves
 * the heading from the content into the bar.
 */
import { Component, inject, signal, computed } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { afterAbsence } from '@app/core/screens/after-absence';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { SpecialService } from '../catalog/special-service';
import { HotModelCardComponent } from './hot-model-card';
import { hotModels } from './hot-models';

/** The front page of the data models. */
@Component({
  selector: 'page-special-data-index',
  imports: [EmptyBlock, HotModelCardComponent, IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head" [class.is-lined]="showTitle()"><page-bar [heading]="showTitle() ? '数据模型' : ''" /></ion-header>
    <ion-content [scrollEvents]="true" (ionScroll)="showTitle.set($event.detail.scrollTop > 50)">
      <header>
        <h1>数据模型</h1>
        指数与数据背后的比赛观点
      </header>
      <div class="models">
        @for (model of hotList.value(); track model.modelType) {
          <hot-model-card [hotMatch]="model" [buyers]="countMap()[model.modelType]" />
        } @empty {
          <k-empty-block [answer]="hotList" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    header {
      padding: 0 var(--k-gutter) var(--k-3);
      background: var(--k-surface);
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }

    header h1 {
      font-size: var(--k-fs-large);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }

    .models {
      padding: var(--k-2) 0;
    }
  `,
})
export class SpecialDataIndexPage {
  readonly #special = inject(SpecialService);
  /**
   * Grouping is part of the loading, so the value holds finished groups: rows of the types 1, 2, 1
   * become two cards with two matches and one. A missing `matchs` counts as no rows, because
   * `hotModels` has to iterate over something.
   */
  protected readonly hotList = new LatestAnswer(
    () => true,
    async () => hotModels((await this.#special.getAllMatchPredictionList()).matchs ?? []),
  );
  /**
   * At a scrollTop of 50 the bar is still without a title, at 51 it has the title and its line.
   */
  protected readonly showTitle = signal(false);
  /**
   * Kept apart from the list, so that a failure here does not take the cards away.
   */
  readonly #counts = new LatestAnswer(
    () => true,
    async () => (await this.#special.countAllModelBuy()).countMap,
  );
  /**
   * The empty map lets the template look up a modelType before the counts are there. The keys are
   * strings, and a numeric modelType is converted by the lookup.
   */
  protected readonly countMap = computed((): Partial<Record<string, number>> => this.#counts.value() ?? {});

  constructor() {
    // The matches on sale are others by then.
    afterAbsence(() => this.hotList.refresh().catch(console.error));
  }
}
