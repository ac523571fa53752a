/*
 * Shows the matches of a lottery article with each plan's picks, the best plan and the draw of the
 * issue. The draw alone is fetched, by an effect on the article, and the result signs and prizes
 * are computed from it. The rest derives from the article itself: the plans that apply decide the
 * columns, and the best plan waits until the matches are over.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { sportsData } from '@app/core/http/answers';

import type { JieduInfo, LotteryDrawResult } from '../jiedu-info';
import { TjInterpretationService } from '../tj-interpretation-service';
import { bestPlan, isHit } from './lottery-hits';
import { racesOf } from './match-races';
import { isOver } from './reading-state';

const YUAN_A_BET = 2;

/** The fourteen matches of an article: what its expert picks in each, and how the issue was drawn. */
@Component({
  selector: 'lottery-plan',
  templateUrl: './lottery-plan.html',
  styles: `
    .draw {
      margin: var(--k-2) 0 var(--k-3);
      padding: var(--k-3);
      border-radius: var(--k-r-m);
      background: var(--k-well);
    }
    .signs {
      display: flex;
      justify-content: space-between;
      color: var(--k-win);
    }
    dl {
      display: flex;
      justify-content: space-between;
      margin: var(--k-2) 0 0;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    dd {
      margin: 0;
      color: var(--k-text);
    }
    .k-tr {
      min-height: 36px;
      padding: 0;
    }
    .k-tr > :nth-child(n + 3) {
      text-align: center;
    }
    .k-tr > :nth-child(2) {
      text-align: left;
      white-space: nowrap;
    }
    i {
      font-style: normal;
      color: var(--k-text-3);
    }
    .marks {
      letter-spacing: 2px;
    }
    .marks > b {
      font-weight: var(--k-regular);
    }
    .marks > .is-hit,
    .result > b {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
    .result {
      padding-top: var(--k-3);
      text-align: center;
      font-size: var(--k-fs-note);
    }
  `,
})
export class LotteryPlan {
  readonly #interpretations = inject(TjInterpretationService);
  readonly jiedu = input.required<JieduInfo>();

  /** Nothing until the issue is drawn. */
  protected readonly draw = signal<LotteryDrawResult | undefined>(undefined);
  /**
   * Kept as a field because a template reaches only members of its component.
   */
  protected readonly isHit = isHit;
  protected readonly signs = computed(() => this.draw()?.result?.split(' ') ?? []);
  protected readonly prizes = computed(() => {
    const { firstPrizeMoney, secondPrizeMoney, rjPrizeMoney } = this.draw() ?? {};
    const all = [
      { name: '一等奖金', money: firstPrizeMoney },
      { name: '二等奖金', money: secondPrizeMoney },
      { name: '任九奖金', money: rjPrizeMoney },
    ];
    // A prize without an amount drops out. Commas are removed from the others, so "1,427,890"
    // becomes "1427890".
    return all.flatMap(({ name, money }) => (money ? [{ name, money: money.replaceAll(',', '') }] : []));
  });
  /**
   * A bare "-" becomes undefined but keeps its place, so the row's position still matches that of
   * the match. racesOf would close the gap.
   */
  protected readonly rows = computed(() => (this.jiedu().raceMatchList ?? []).map(race => (typeof race === 'string' ? undefined : race)));
  protected readonly plans = computed(() => {
    const { looked, cost, shrinkCost, handpickCost } = this.jiedu();
    // An article that hasn't been looked at has no plans, and so no columns for them either.
    if (!looked) return [];
    const all = [
      { name: '大复式', field: 'values' as const, cost },
      { name: '缩水', field: 'shrinkValues' as const, cost: shrinkCost },
      { name: '精选', field: 'handpickValues' as const, cost: handpickCost },
    ];
    // Who picks nine of the matches may leave out any, the first among them.
    return all.filter(({ field }) => field === 'values' || racesOf(this.jiedu()).some(race => race[field]));
  });
  /**
   * Two fixed tracks and one for each plan: two plans give "28px minmax(0, 1fr) 50px 50px".
   */
  protected readonly columns = computed(
    () =>
      `28px minmax(0, 1fr) ${this.plans()
        .map(() => '50px')
        .join(' ')}`,
  );
  protected readonly best = computed(() => {
    const jiedu = this.jiedu();
    return jiedu.looked && isOver(jiedu) ? bestPlan(jiedu.raceMatchList ?? []) : undefined;
  });

  constructor() {
    effect(() => {
      // Another record, even of the same article: the issue may have been drawn meanwhile.
      const { issueNo } = this.jiedu();
      if (issueNo) untracked(() => this.#findDraw(issueNo)).catch((error: unknown) => console.error('draw', error));
    });
  }

  /**
   * A rejection goes to the catch in the effect and leaves the draw as it was.
   */
  async #findDraw(issueNo: string): Promise<void> {
    const answer = sportsData(await this.#interpretations.getLotteryDraw(issueNo));
    // Number lets both 1 and "1" count as drawn; a missing answer gives NaN and clears the draw,
    // as does an issue that is still open.
    this.draw.set(Number(answer?.open) === 1 ? answer?.data : undefined);
  }

  protected bets(cost: number): number {
    // A cost of 128 makes 64 bets; rounding keeps the count whole where the cost doesn't divide
    // evenly.
    return Math.round(cost / YUAN_A_BET);
  }
}
