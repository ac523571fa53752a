import { Component, computed, inject, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { RfcDirective } from '@app/core/statistics/rfc';
import { DetailTab, DetailTabHost, type RoomsStrip } from '@app/match_detail_football';
import { ChatRoomComponent } from '@app/live';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { BkAnalyzeBaseComponent } from '../analysis/bk-analyze-base';
import { BkAnalyzeTechnicalComponent } from '../analysis/comparison/bk-analyze-technical';
import type { BkMatchDetail } from '../data/bk-match-detail';
import { BkRecommendComponent } from '../experts/bk-recommend';
import { BkInformationComponent } from '../intelligence/bk-information';
import { BkLiveComponent } from '../live-events/bk-live';
import { BkAsianHandicapComponent } from '../odds/bk-asian-handicap';
import { BkBigSmallComponent } from '../odds/bk-big-small';
import { BkEuropeOddsComponent } from '../odds/bk-europe-odds';

/** The parts of the tabs that have several, with what a tap on them reports. */
const PARTS: Partial<Record<number, readonly [name: string, click: string][]>> = {
  [DetailTab.analyze]: [
    ['基本面', 'lqbs-fenxi-jibenmian'],
    ['技术对比', 'lqbs-fenxi-jishumian'],
  ],
  [DetailTab.data]: [
    ['让分', 'lqbs-shuju-rf'],
    ['总分', 'lqbs-shuju-zf'],
    ['胜负', 'lqbs-shuju-sf'],
  ],
};

/**
 * The content under the tab bar. Each part loads when it is first opened, starts anew at every visit, and scrolls inside an
 * `ion-content` of its own; the page's header follows those drags by itself.
 */
@Component({
  selector: 'bk-page-component',
  imports: [
    EmptyBlock,
    RfcDirective,
    BkAnalyzeBaseComponent,
    BkAnalyzeTechnicalComponent,
    BkAsianHandicapComponent,
    BkBigSmallComponent,
    BkEuropeOddsComponent,
    BkInformationComponent,
    BkRecommendComponent,
    ChatRoomComponent,
    BkLiveComponent,
  ],
  templateUrl: './bk-page.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }
    /* Each part fills what the page leaves it, and scrolls inside. */
    :host > :not(.k-seg-row) {
      display: block;
      flex: 1;
      min-height: 0;
    }
  `,
})
export class BkPageComponent extends DetailTabHost<BkMatchDetail> {
  readonly #config = inject(AppConfig);
  override readonly chatPage = viewChild<RoomsStrip>('chatPage');

  protected readonly DetailTab = DetailTab;
  protected readonly parts = computed(() =>
    this.tab() === DetailTab.data && !this.#config.iosSwitchOff ? [] : (PARTS[this.tab() ?? -1] ?? []),
  );
  /** What is shown: the name of a part, or the tab. */
  protected readonly body = computed(() => this.parts()[this.childTab()]?.[0] ?? this.tab());
}
