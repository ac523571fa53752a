/*
 * Turns the inputs of the page into what its template shows: a title, the kind of streak and
 * whether there is help. These are computed, so they follow when an input changes. The head's
 * match is kept in a signal that starts undefined. VipStreaks takes a match of that type and lists
 * no samples until it has one.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { ShownPage } from '@app/core/screens/shown-page';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { codeText } from '@app/ui/pipes/code-text-pipe';

import { type HeadMatch, SpecialDetailHeadComponent } from '../../detail/special-detail-head';
import { EXCHANGE, INJURIES, STREAKS, VIP_MODELS } from '../catalog/vip-model-types';
import { VipDispersion } from './vip-dispersion';
import { VipExchange } from './vip-exchange';
import { VipInjuries } from './vip-injuries';
import { VipKelly } from './vip-kelly';
import { VipSameOdds } from './vip-same-odds';
import { streakKind, VipStreaks } from './vip-streaks';

/**
 * Titles that differ from the model's name in `VIP_MODELS`. The keys 2 and 3 are the values of
 * `KELLY` and `DISPERSION`. A model without an entry here is titled by its name.
 */
const TITLES: Record<number, string | undefined> = {
  2: `${codeText('K1L1')}指数`,
  3: `${codeText('L2S1')}指数`,
  [INJURIES]: '伤停身价详情',
};

/** What a members' model knows of one match. The route names the model. */
@Component({
  selector: 'page-vip-detail',
  imports: [
    EmptyBlock,
    Icon,
    IonContent,
    IonHeader,
    NavPushDirective,
    PageBar,
    ScrollToTopDirective,
    SpecialDetailHeadComponent,
    VipDispersion,
    VipExchange,
    VipInjuries,
    VipKelly,
    VipSameOdds,
    VipStreaks,
  ],
  templateUrl: './vip-detail-page.html',
})
export class VipDetailPage extends ShownPage {
  readonly type = input.required<number>();
  readonly matchId = input('');
  /** The exchange's id of the match. */
  readonly qtId = input('');
  readonly oddsType = input<string>();
  readonly queryType = input<string>();

  /**
   * A missing, empty or non-numeric `queryType` gives NaN or 0, and both fall back to 7, the
   * win-draw-loss streak. The text "8" gives 8.
   */
  protected readonly kind = computed(() => Number(this.queryType()) || 7);
  protected readonly title = computed(() => {
    const name = VIP_MODELS[this.type()]?.name ?? '';
    // Only streaks carry their kind in the title: type 5 with kind 8 reads "极限战绩-让球". A type found
    // in neither table gets an empty title.
    return this.type() === STREAKS ? `${name}-${streakKind(this.kind())}` : (TITLES[this.type()] ?? name);
  });
  /**
   * Relies on the numeric order of the model constants: 1 to 4 have help, while `STREAKS` (5) and
   * the higher ones don't.
   */
  protected readonly hasHelp = computed(() => this.type() <= EXCHANGE);
  protected readonly match = signal<HeadMatch | undefined>(undefined);
}
