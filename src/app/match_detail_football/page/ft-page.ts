import { Component, computed, inject, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { DetailTab } from './detail-tab';
import { DetailTabHost, type RoomsStrip } from './detail-tab-host';
import { ChatRoomComponent } from '@app/live';
import { VipModelEntryBarComponent } from '@app/models';
import { Segment } from '@app/ui/strips/segment';
import { EmptyBlock } from '@app/ui/lists/empty-block';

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

/** The parts of the tabs that have several, each with its click key. */
const PARTS: Partial<Record<number, Readonly<Record<string, string>>>> = {
  [DetailTab.analyze]: { 基本面: 'zqbs-fenxi-jibenmian', 技术对比: 'zqbs-fenxi-jishumian' },
  [DetailTab.data]: { 欧指: 'zqbs-shuju-oz', 让球: 'zqbs-shuju-rq', 进球数: 'zqbs-shuju-jqs' },
  [DetailTab.information]: { 实时情报: 'zqbs-qingbao-ssqb', 首发阵容: 'zqbs-qingbao-sfzr' },
};
const WHOLE: Partial<Record<number, string>> = { [DetailTab.article]: '专家', [DetailTab.chat]: '聊球', [DetailTab.event]: '赛况' };

/**
 * The content under the tab bar. Each part loads when it is first opened, starts anew at every visit, and scrolls inside an
 * `ion-content` of its own; the page's header follows those drags by itself.
 */
@Component({
  selector: 'ft-page-component',
  imports: [
    EmptyBlock,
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
    VipModelEntryBarComponent,
  ],
  templateUrl: './ft-page.html',
  styleUrl: './ft-page.css',
})
export class FtPageComponent extends DetailTabHost<FtMatchDetail> {
  override readonly chatPage = viewChild<RoomsStrip>('chatPage');

  readonly #statistics = inject(StatisticsService);
  readonly #config = inject(AppConfig);

  protected readonly parts = computed(() => {
    const parts = PARTS[this.tab() ?? -1];
    return parts && Object.keys(parts);
  });
  /** Some channels must not offer other odds than the ones they open with. */
  protected readonly canChoose = computed(() => this.tab() !== DetailTab.data || this.#config.showWaiwei);
  protected readonly body = computed(() => this.parts()?.[this.childTab()] ?? WHOLE[this.tab() ?? -1]);

  /** Where the way to the members' models stands: below the analysis (1) and the odds (2). */
  protected readonly entriesFrom = computed(() => {
    if (!this.#config.showVip || !this.#config.showWaiwei) return 0;
    return this.tab() === DetailTab.analyze ? 1 : this.tab() === DetailTab.data ? 2 : 0;
  });

  protected selectPart(index: number): void {
    this.changeChild(index);
    this.#statistics.reportTap(PARTS[this.tab() ?? -1]?.[this.body() ?? ''] ?? '');
  }
}
