/*
 * Gives the basketball blocks with a filter their common ground: the service, the match, the first
 * load and the reporting of errors. Subclasses supply doRefresh, which ngOnInit calls once and
 * which can use gamesFilter for its request and `tell` for its failures.
 */
import { Directive, inject, input, type OnInit } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { AnalysisFilterBase } from '@app/ui/match/analysis/analysis-filter-base';

import type { BkMatchDetail } from '../../data/bk-match-detail';
import { BkMatchDetailService } from '../../data/bk-match-detail-service';

/** A block of a basketball match's analysis with a filter: it also knows conferences. */
@Directive()
export abstract class BkFilterBase extends AnalysisFilterBase implements OnInit {
  protected readonly service = inject(BkMatchDetailService);
  protected readonly appConfig = inject(AppConfig);
  readonly match = input.required<BkMatchDetail>();
  protected override readonly qiuFlag = 2;

  /**
   * The first load waits for this hook because it reads required inputs, which have no value yet
   * in the constructor.
   */
  ngOnInit(): void {
    void this.doRefresh();
  }

  protected override needPart(): unknown {
    return this.match().part;
  }

  /**
   * The order of the tuple is the order of the service's parameters, since callers spread it
   * straight into the call.
   */
  protected gamesFilter(): Parameters<BkMatchDetailService['getBkTeamBoutMatch']> {
    const { host, league, isPart, number } = this.opt();
    return [this.match().matchId, host, league, isPart, number];
  }

  protected tell(error: unknown): void {
    void tellFailure(this.alertService, error);
  }
}
