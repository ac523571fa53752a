/*
 * Supplies the football side of the tabbed match page: which parts each tab has, whether the user
 * may switch between them, and where the entry to the models stands. The base class combines parts
 * with childTab into body, which is the label of the current part, or the tab itself if it has
 * none. On tab 1 with childTab 1, body is '让球'; on the chat tab it is 5. A label is thus both the
 * visible text and the value that body gives the template, so changing one affects both.
 */
import { Component, computed, inject, input } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { VipModelEntryBarComponent } from '@app/models';
import { Segment } from '@app/ui/strips/segment';
import type { Tab } from '@app/ui/strips/tabs';

import { DetailTab } from './detail-tab';
import { DetailTabHost } from './detail-tab-host';
import { ChatTab } from './chat-tab';
import { AnalysisBasicsComponent } from '../analysis/analysis-basics';
import { TechnicalComparisonComponent } from '../analysis/comparison/technical-comparison';
import { MatchDetailFootballTjComponent } from '../experts/match-detail-football-tj';
import type { FtMatchDetail } from '../ft-match-detail';
import { MatchDetailFootballInfoComponent } from '../intelligence/match-detail-football-info';
import { LineupHostComponent } from '../line-up/lineup-host';
import { MatchDetailFootballLiveEventComponent } from '../live-events/match-detail-football-live-event';
import { MatchDetailFootballDxqOddComponent } from '../odds/match-detail-football-dxq-odd';
import { MatchDetailFootballEuropeOddComponent } from '../odds/match-detail-football-europe-odd';
import { MatchDetailFootballYpOddComponent } from '../odds/match-detail-football-yp-odd';

/** The parts of the tabs that have several. */
const PARTS: Partial<Record<number, Tab[]>> = {
  [DetailTab.analyze]: [
    { label: '基本面', click: 'zqbs-fenxi-jibenmian' },
    { label: '技术对比', click: 'zqbs-fenxi-jishumian' },
  ],
  [DetailTab.data]: [
    { label: '欧指', click: 'zqbs-shuju-oz' },
    { label: '让球', click: 'zqbs-shuju-rq' },
    { label: '进球数', click: 'zqbs-shuju-jqs' },
  ],
  [DetailTab.information]: [
    { label: '实时情报', click: 'zqbs-qingbao-ssqb' },
    { label: '首发阵容', click: 'zqbs-qingbao-sfzr' },
  ],
};

/** What the tabs of a football match show. */
@Component({
  selector: 'ft-page-component',
  imports: [
    Segment,
    AnalysisBasicsComponent,
    TechnicalComparisonComponent,
    MatchDetailFootballEuropeOddComponent,
    MatchDetailFootballYpOddComponent,
    MatchDetailFootballDxqOddComponent,
    MatchDetailFootballInfoComponent,
    LineupHostComponent,
    MatchDetailFootballTjComponent,
    ChatTab,
    MatchDetailFootballLiveEventComponent,
    VipModelEntryBarComponent,
  ],
  templateUrl: './ft-page.html',
  styles: `
    /* Each part fills what the page leaves it, and scrolls inside. */
    :host > :not(.k-seg-row, vip-model-entry-bar) {
      display: block;
      flex: 1;
      min-height: 0;
    }
  `,
})
export class FtPageComponent extends DetailTabHost<FtMatchDetail> {
  /**
   * Two of its switches matter here: showWaiwei for the choice of odds and the entry bar, showVip
   * for the bar alone.
   */
  readonly #config = inject(AppConfig);
  /** The highlight that the link to the page names. */
  readonly gif = input<string>();

  /**
   * Templates reach only members of their class, so the imported constant is exposed under its own
   * name.
   */
  protected readonly DetailTab = DetailTab;
  /**
   * An absent tab is looked up as -1, which has no entry, and so gives an empty list just as the
   * article, chat and event tabs do. The base class then falls back to the tab for its body.
   */
  protected override readonly parts = computed(() => PARTS[this.tab() ?? -1] ?? []);
  /** Some channels must not offer other odds than the ones they open with. */
  protected readonly canChoose = computed(() => this.parts().length > 0 && (this.tab() !== DetailTab.data || this.#config.showWaiwei));

  /** Where the way to the members' models stands: below the analysis (1) and the odds (2). */
  protected readonly entriesFrom = computed(() => {
    // Either switch being off removes the entry from both tabs, the analysis included.
    if (!this.#config.showVip || !this.#config.showWaiwei) return 0;
    // The results are positions, not tab numbers: the analysis tab is 0 but gives 1, the odds tab
    // is 1 but gives 2, and 0 means that no entry is shown.
    return this.tab() === DetailTab.analyze ? 1 : this.tab() === DetailTab.data ? 2 : 0;
  });
}
