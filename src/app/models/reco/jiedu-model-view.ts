/*
 * Draws the heading of a match and what one model says of it. The verdict is asked for by match id
 * and model type, not read from the record passed in, and appears only if the answer itself marks
 * it as unlocked. Without one, an empty block is given the answer to show, unless its state is
 * 'rows'. A tap on the verdict leads to the figures behind it, in a popup or on the model's detail
 * page.
 */
import { Component, computed, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import type { ModelPrediction } from '../catalog/model-records';
import { MODEL_TYPES } from '../catalog/model-types';
import { ModelVerdict } from '../catalog/model-verdict';
import { SpecialService } from '../catalog/special-service';
import { openModelData } from './model-data-confirm';

/** The models whose figures fit a popup. */
const IN_POPUP = [1, 2, 3];

/** What a model says of the match, once it is unlocked. */
@Component({
  selector: 'jiedu-model-view',
  imports: [DateFormatPipe, EmptyBlock, TeamNamePipe, Icon, ModelVerdict],
  template: `
    @let match = modelMatch();
    <p class="match">
      {{ match.matchNo }} {{ match.leagueName }} {{ match.matchTime | dateFormat: 'MM-dd HH:mm' }}
      <b>{{ match.homeTeamName | teamName }} vs {{ match.awayTeamName | teamName }}</b>
    </p>
    @if (verdict(); as verdict) {
      <button (click)="toDetailPage()">
        <span class="k-sec"
          >模型观点
          @if (match.data) {
            <k-icon name="chevron-forward" />
          }
        </span>
        <model-verdict [dataType]="match.modelType" [result]="verdict.result" [status]="match.status" />
      </button>
      <p class="match">声明：观点通过数据采集和模型运算得出，仅供娱乐参考。</p>
    } @else if (verdicts.state() !== 'rows') {
      <k-empty-block [answer]="verdicts" />
    }
  `,
  styles: `
    .match {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }

    .match b {
      display: block;
      font-size: var(--k-fs-body);
      color: var(--k-text);
    }

    button {
      width: 100%;
      margin: var(--k-2) 0;
      padding: var(--k-2) var(--k-3);
      border-radius: var(--k-r-m);
      background: var(--k-well);
      font: inherit;
      color: inherit;
    }
  `,
})
export class JieduModelViewComponent {
  readonly #special = inject(SpecialService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly modelMatch = input.required<ModelPrediction>();
  /**
   * An answer without data becomes an empty record, in which the lookup by match id finds nothing.
   */
  protected readonly verdicts = new LatestAnswer(this.modelMatch, async ({ matchId, modelType }) => {
    return (await this.#special.getPredictionByMatchIds([matchId], modelType)).data ?? {};
  });
  /**
   * The answer is keyed by match id. An entry that is present but still locked counts as none, so
   * the template can draw whatever it gets from here.
   */
  protected readonly verdict = computed(() => {
    const found = this.verdicts.value()?.[this.modelMatch().matchId];
    return found?.unlock ? found : undefined;
  });

  /**
   * Without match.data a tap does nothing; the arrow beside the heading is hidden under the same
   * condition, so keep the two in step.
   */
  protected async toDetailPage(): Promise<void> {
    const match = this.modelMatch();
    if (!match.data) return;
    const page = MODEL_TYPES[match.modelType]?.detailPage;
    // The popup is tested first: types 1, 2 and 3 open there even if a detail page is set for
    // them. Another type needs a detailPage, or the tap has no effect.
    if (IN_POPUP.includes(match.modelType)) await openModelData(this.#alert, match);
    else if (page) await this.#nav.push(page, { matchId: match.matchId });
  }
}
