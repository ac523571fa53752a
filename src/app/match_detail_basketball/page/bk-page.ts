/*
 * Chooses which parts the current tab of a basketball match offers and brings in the components
 * its template shows for them. The choice derives from the tab signal of DetailTabHost and from
 * the app's configuration, so a change of tab gives a new list of parts. The labels and click keys
 * stand in one table, keyed by tab.
 */
import { Component, computed, inject } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { ChatTab, DetailTab, DetailTabHost } from '@app/match_detail_football';
import { Segment } from '@app/ui/strips/segment';
import type { Tab } from '@app/ui/strips/tabs';

import { BkAnalyzeBaseComponent } from '../analysis/bk-analyze-base';
import { BkAnalyzeTechnicalComponent } from '../analysis/comparison/bk-analyze-technical';
import type { BkMatchDetail } from '../data/bk-match-detail';
import { BkRecommendComponent } from '../experts/bk-recommend';
import { BkInformationComponent } from '../intelligence/bk-information';
import { BkLiveComponent } from '../live-events/bk-live';
import { BkAsianHandicapComponent } from '../odds/bk-asian-handicap';
import { BkBigSmallComponent } from '../odds/bk-big-small';
import { BkEuropeOddsComponent } from '../odds/bk-europe-odds';

/** The parts of the tabs that have several. */
const PARTS: Partial<Record<number, Tab[]>> = {
  [DetailTab.analyze]: [
    { label: '基本面', click: 'lqbs-fenxi-jibenmian' },
    { label: '技术对比', click: 'lqbs-fenxi-jishumian' },
  ],
  [DetailTab.data]: [
    { label: '让分', click: 'lqbs-shuju-rf' },
    { label: '总分', click: 'lqbs-shuju-zf' },
    { label: '胜负', click: 'lqbs-shuju-sf' },
  ],
};

/** What the tabs of a basketball match show. */
@Component({
  selector: 'bk-page-component',
  imports: [
    Segment,
    BkAnalyzeBaseComponent,
    BkAnalyzeTechnicalComponent,
    BkAsianHandicapComponent,
    BkBigSmallComponent,
    BkEuropeOddsComponent,
    BkInformationComponent,
    BkRecommendComponent,
    ChatTab,
    BkLiveComponent,
  ],
  templateUrl: './bk-page.html',
  styles: `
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

  /**
   * A template reaches only members of its class, so the imported DetailTab is handed on as a
   * field.
   */
  protected readonly DetailTab = DetailTab;
  /**
   * A tab without an entry in PARTS gets an empty list, and no tab at all is looked up as -1. The
   * data tab has its three parts only while iosSwitchOff is set; otherwise its list is empty too,
   * whatever PARTS holds.
   */
  protected override readonly parts = computed(() =>
    this.tab() === DetailTab.data && !this.#config.iosSwitchOff ? [] : (PARTS[this.tab() ?? -1] ?? []),
  );
}
