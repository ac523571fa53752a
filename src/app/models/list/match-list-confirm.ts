/*
 * Opens a sheet on one match of a model and shows the model's verdict or a way to buy it. Two
 * answers are read for the request: the match with its figures, and the verdicts by match id. A
 * price query decides between buying this match and subscribing to the model. After an unlock both
 * answers are read again and the caller is told through `bought`. A tap on the verdict closes the
 * sheet and goes on to the model's detail page.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { FINISHED } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import type { ModelPrediction } from '../catalog/model-records';
import { MODEL_TYPES } from '../catalog/model-types';
import { ModelVerdict } from '../catalog/model-verdict';
import { SpecialService } from '../catalog/special-service';
import { SpecialCardShowLockComponent } from '../purchase/special-card-show-lock';
import { SpecialCardShowLockVipComponent } from '../purchase/special-card-show-lock-vip';
import { SpecialMatchCardComponent } from './special-match-card';

/**
 * What the caller hands over for one sheet. `bought` is called when the new reading has started,
 * not when it is done.
 */
export interface MatchListRequest {
  dataType: number | string;
  match: ModelPrediction;
  /** Something was bought: this match, or the whole model. */
  bought: (what: 'match' | 'model') => void;
}

/** What a model says of one match, or the way to buy it. */
@Component({
  selector: 'special-match-list-confirm',
  imports: [
    EmptyBlock,
    Sheet,
    Icon,
    SpecialMatchCardComponent,
    SpecialCardShowLockComponent,
    SpecialCardShowLockVipComponent,
    ModelVerdict,
  ],
  template: `
    @let row = match();
    @let type = request().dataType;
    <k-sheet heading="数据详情" (dismiss)="close()">
      <special-match-card [modelItem]="row" [from]="3" />
      @if (verdict(); as seen) {
        <button class="verdict" (click)="toDetailPage()">
          <span class="k-sec"
            >模型观点 <i class="k-sec-note">更多<k-icon name="chevron-forward" /></i
          ></span>
          <model-verdict [dataType]="type" [result]="seen.result" [status]="seen.status ?? row.status" />
        </button>
        <p class="note">声明：观点通过数据采集和模型运算得出，仅供娱乐参考。</p>
      } @else if (verdicts.state() !== 'rows' && (row.data || row.matchStatus === finished)) {
        <k-empty-block [answer]="verdicts" />
      } @else if (single()) {
        <special-card-show-lock [modelItem]="row" [matchStatus]="row.matchStatus" (unlockSuccess)="refresh('match')" />
      } @else if (single() === undefined) {
        <k-empty-block [loading]="true" />
      } @else {
        <special-card-show-lock-vip [dataType]="type" [matchStatus]="row.matchStatus" (unlockSuccess)="refresh('model')" />
      }
    </k-sheet>
  `,
  styles: `
    .verdict {
      width: 100%;
      padding: var(--k-3) var(--k-4);
      border-radius: var(--k-r-m);
      background: var(--k-well);
      font: inherit;
      color: inherit;
    }

    .note {
      padding: var(--k-3) 0;
      font-size: var(--k-fs-meta);
      text-align: center;
      color: var(--k-text-3);
    }
  `,
})
class SpecialMatchListConfirmComponent implements OnInit {
  readonly #special = inject(SpecialService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly request = input.required<MatchListRequest>();
  readonly modalId = input('');
  protected readonly finished = FINISHED;
  /** Carries the model's figures once they are paid, or free since the end: the list may have read it before. */
  readonly #reloaded = new LatestAnswer(this.request, async ({ match, dataType }) => {
    // May be undefined; `match` then stays with the row from the request.
    return (await this.#special.getMatchPredictionByMatchId(match.matchId, dataType)).match;
  });
  /**
   * Asks for a list of one id and gets a map by match id. A missing map becomes an empty one,
   * which means answered but without a verdict.
   */
  protected readonly verdicts = new LatestAnswer(this.request, async ({ match, dataType }) => {
    return (await this.#special.getPredictionByMatchIds([match.matchId], dataType)).data ?? {};
  });
  /** Matches of this model are sold one by one. Unknown until its price has told. */
  protected readonly single = signal<boolean | undefined>(undefined);
  /**
   * The request's own row fills the sheet until the reloaded one is there, and stays if the reload
   * fails on first reading.
   */
  protected readonly match = computed(() => this.#reloaded.value() ?? this.request().match);
  /**
   * An entry that is not unlocked counts as no verdict, so the template goes on to its waiting and
   * buying branches.
   */
  protected readonly verdict = computed(() => {
    const found = this.verdicts.value()?.[this.match().matchId];
    return found?.unlock ? found : undefined;
  });

  constructor() {
    forEachUser(() => this.#load());
  }

  /**
   * The price needs `request`, and Angular throws when a required input is read in the
   * constructor.
   */
  ngOnInit(): void {
    // `open` means sold one by one. A failed query counts as false, so the sheet offers the whole
    // model instead of showing the loading block for good.
    this.#special.queryModelVipPrice(this.request().dataType).then(
      ({ open }) => this.single.set(!!open),
      () => this.single.set(false),
    );
  }

  /**
   * The card for a single match calls this with 'match', the subscription card with 'model'.
   * Neither the reload nor its success is waited for before the caller hears of it.
   */
  protected refresh(what: 'match' | 'model'): void {
    this.#load();
    this.request().bought(what);
  }

  /**
   * The detail page is opened for a match whose `data` is there. If it is missing, the match is
   * read once more; if it is still missing, a message appears and the sheet stays open.
   */
  protected async toDetailPage(): Promise<void> {
    // It may have got lost after the payment.
    if (!this.match().data) await this.#reloaded.refresh().catch((error: unknown) => console.error(error));
    // `match` is computed from the reloaded answer, so this second look sees what the refresh has
    // just brought.
    if (!this.match().data) {
      void this.#alert.msg('订购模型后方可查看数据!');
      return;
    }
    // The page is pushed after the closing has finished, so the two do not overlap.
    await this.close();
    const page = MODEL_TYPES[this.request().dataType]?.detailPage;
    // A model without a detailPage in MODEL_TYPES ends here, with the sheet closed.
    if (page) await this.#nav.push(page, { matchId: this.match().matchId });
  }

  /**
   * Serves both the sheet's own dismissal and the way to the detail page.
   */
  protected async close(): Promise<void> {
    await this.#alert.closeDialog(this.modalId());
  }

  /**
   * Both readings start at once and each has its own catch, so a failure of one is logged and
   * leaves the other alone.
   */
  #load(): void {
    for (const answer of [this.#reloaded, this.verdicts]) answer.refresh().catch((error: unknown) => console.error(error));
  }
}

/**
 * The component is not exported, so this function is the way to it. The key `request` has to match
 * the name of the component's input. Purchases are reported through `request.bought`, not through
 * the returned promise.
 */
export async function openModelMatch(alertService: AlertService, request: MatchListRequest): Promise<void> {
  await alertService.createModal(SpecialMatchListConfirmComponent, { request }, true, 'model-match');
}
