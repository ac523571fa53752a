import { Component, computed, viewChild } from '@angular/core';

import { ChatRoomComponent, DetailTab, DetailTabHost, type RoomsStrip } from '@app/live';
import { Segment } from '@app/ui/strips/segment';

import { AnalysisBasicsComponent } from '../analysis/analysis-basics';
import { TechnicalComparisonComponent } from '../analysis/technical-comparison';
import { MatchDetailFootballTjComponent } from '../experts/match-detail-football-tj';
import type { FtMatchDetail } from '../ft-match-detail';
import { MatchDetailFootballInfoComponent } from '../intelligence/match-detail-football-info';
import { LineupHostComponent } from '../line-up/lineup-host';
import { MatchDetailFootballLiveEventComponent } from '../live-events/match-detail-football-live-event';
import { MatchDetailFootballDxqOddComponent } from '../odds/dxq-odd';
import { MatchDetailFootballEuropeOddComponent } from '../odds/europe-odd';
import { MatchDetailFootballYpOddComponent } from '../odds/yp-odd';

/** The parts of the tabs that have several. */
const PARTS: Partial<Record<number, readonly string[]>> = {
  [DetailTab.analyze]: ['基本面', '技术对比'],
  [DetailTab.data]: ['欧指', '让球', '进球数'],
  [DetailTab.information]: ['实时情报', '首发阵容'],
};
const WHOLE: Partial<Record<number, string>> = { [DetailTab.article]: '专家', [DetailTab.chat]: '聊球', [DetailTab.event]: '赛况' };

/**
 * The content under the tab bar. Each part loads when it is first opened, starts anew at every visit, and scrolls inside an
 * `ion-content` of its own; the page's header follows those drags by itself.
 */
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
    ChatRoomComponent,
    MatchDetailFootballLiveEventComponent,
  ],
  templateUrl: './ft-page.html',
  styleUrl: './ft-page.css',
})
export class FtPageComponent extends DetailTabHost<FtMatchDetail> {
  override readonly chatPage = viewChild<RoomsStrip>('chatPage');

  protected readonly parts = computed(() => PARTS[this.tab() ?? -1]);
  protected readonly body = computed(() => this.parts()?.[this.childTab()] ?? WHOLE[this.tab() ?? -1]);
}
