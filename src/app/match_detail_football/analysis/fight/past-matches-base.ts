/*
 * Gives the blocks of past matches their common inputs, their first load and the filter in the
 * form the queries take. A subclass supplies getFightInfo, which runs on init and on each refresh;
 * it sends filter() along and stores the answer itself. From the stored figures ratesOf then makes
 * the rates to show.
 */
import { Directive, inject, input, type OnInit } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import type { FightInfo, FightShares } from '@app/core/sports/fight-info';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { AnalysisFilterBase } from '@app/ui/match/analysis/analysis-filter-base';
import { countsText } from '@app/ui/match/analysis/counts-text';
import type { Figure } from '@app/ui/match/analysis/fight-summary';

import type { FtMatchDetail } from '../../ft-match-detail';
import type { AiTidianRecord } from '../ai-hint';
import type { PastMatchRow } from './match-fight-list';

/** Past matches with the goals in them. */
export interface GoalsInfo extends FightInfo<PastMatchRow>, Partial<FightShares> {
  avgGoals?: number;
  avgLoseGoals?: number;
  goals?: number;
  loseGoals?: number;
}

/** A block of a football match's analysis that looks back at past matches. */
@Directive()
export abstract class PastMatchesBase extends AnalysisFilterBase implements OnInit {
  protected readonly data = inject(MatchDataService);
  protected readonly appConfig = inject(AppConfig);
  readonly match = input.required<FtMatchDetail>();
  readonly matchAiTidian = input<AiTidianRecord>();

  constructor() {
    super();
    // The type is set in the constructor, before ngOnInit sends the first request. The other
    // options keep the values of the base class.
    this.opt.update(opt => ({ ...opt, type: 3 }));
  }

  ngOnInit(): void {
    void this.doRefresh();
  }

  override doRefresh(): Promise<void> {
    return this.getFightInfo();
  }

  abstract getFightInfo(): Promise<void>;

  /**
   * A number or league of null is turned into undefined, while the host option is passed on as it
   * is, null included. With ten matches and both switches at 1, the result is number 10,
   * isHomeAway 1 and leagueId 1.
   */
  protected filter(): { number?: number; isHomeAway: 1 | null; leagueId?: 1 | 2 } {
    const { number, host, league } = this.opt();
    return { number: number ?? undefined, isHomeAway: host, leagueId: league ?? undefined };
  }
}

/** How often the team won, beat the handicap, and saw many goals. */
export function ratesOf(info: GoalsInfo): [wins: Figure, ...againstLines: Figure[]] {
  // The share comes without its percent sign, so 75 becomes "75%". The default covers only an
  // undefined share and gives "0%".
  const rate = (name: string, share = '0', counts: (number | undefined)[], words: string): Figure => ({
    name,
    value: `${share}%`,
    note: countsText(counts, words),
  });
  // Callers rely on the order: they cut off the win rate at the front or keep it alone.
  return [
    rate('胜率', info.per1, [info.winNumber, info.drawNumber, info.loseNumber], '胜平负'),
    rate('让球赢率', info.per2, [info.winPlateNum, info.goPlateNum, info.losePlateNum], '赢走输'),
    rate('大球率', info.per3, [info.bigBallNum, info.goBigSmallNum, info.smallBallNum], '大走小'),
  ];
}
