/*
 * Finds past matches with the same odds as this one, and shows their results as cards and as a
 * table of samples. The kind of odds and the three menu choices form the key of one LatestAnswer,
 * so changing any of them loads again. Each answer holds two results, one for the first odds and
 * one for the current ones. The cards use both, while `moment` picks the one whose matches are
 * listed, without a new request.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { Segment } from '@app/ui/strips/segment';

import { renewPaid } from '../../detail/renew-paid';
import { SampleMenus } from '../../detail/sample-menus';
import { SampleTable } from '../../detail/sample-table';
import { sameOddsCards } from '../catalog/figure-cards';
import { FigureCardsView } from '../catalog/figure-cards-view';
import type { SameOddsResult } from '../catalog/vip-records';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { membersOnly } from './members-only';

/**
 * `picked` stores positions in these lists, not values. Reordering or inserting an entry therefore
 * changes what the defaults mean.
 */
const CHOICES = {
  company: [
    { value: 159, label: '皇*' },
    { value: 111, label: '36*' },
    { value: 78, label: '威廉*' },
  ],
  leagues: [
    { value: 3, label: '全部比赛' },
    { value: 1, label: '五大联赛' },
    { value: 2, label: '相同赛事' },
  ],
  count: [
    { value: 9999, label: '所有场次' },
    { value: 150, label: '近150场' },
    { value: 100, label: '近100场' },
    { value: 50, label: '近50场' },
  ],
} as const;

/**
 * Also a key of `WORDS`, as every kind must be.
 */
const EUROPE = 1;
/** What the results 3, 1 and 0 are called for odds, handicaps and goal lines. */
const WORDS: Record<number, Record<number, string>> = {
  1: { 3: '胜', 1: '平', 0: '负' },
  2: { 3: '上盘', 1: '走盘', 0: '下盘' },
  3: { 3: '大', 1: '走', 0: '小' },
};
/** Pages that open this one count the kinds of odds from 3. */
const FIRST_KIND = 2;

/** Past matches with the same odds as this one, and how they ended. */
@Component({
  selector: 'vip-same-odds',
  imports: [FigureCardsView, SampleMenus, SampleTable, Segment],
  templateUrl: './vip-same-odds.html',
})
export class VipSameOdds {
  readonly #special = inject(VipSpecialDataService);
  readonly #alert = inject(AlertService);

  readonly matchId = input.required<string>();
  readonly oddsType = input<string>();

  /**
   * In the order of the kinds: the first label belongs to kind 1, so a label's position is its
   * kind less one.
   */
  protected readonly kinds = ['相同欧指', '相同让球', '相同进球数'];
  /**
   * Can be set by hand, but starts over when `oddsType` changes. "3" gives 1 and "5" gives 3. A
   * missing type gives NaN and "2" gives 0; neither has an entry in `WORDS`, so both fall back to
   * `EUROPE`.
   */
  protected readonly kind = linkedSignal(() => {
    const kind = Number(this.oddsType()) - FIRST_KIND;
    return WORDS[kind] ? kind : EUROPE;
  });
  protected readonly words = computed(() => WORDS[this.kind()] ?? {});
  protected readonly choices = CHOICES;
  /**
   * These positions stand for company 111, leagues 3 (all matches) and the last 100 matches.
   */
  protected readonly picked = signal({ company: 1, leagues: 0, count: 2 });
  protected readonly answer = new LatestAnswer(
    () => ({ matchId: this.matchId(), kind: this.kind(), ...this.picked() }),
    async ({ matchId, kind, company, leagues, count }): Promise<{ first?: SameOddsResult; now?: SameOddsResult }> => {
      // A position outside the list falls back to the default company, 111.
      const maker = CHOICES.company[company]?.value ?? CHOICES.company[1].value;
      // The leagues fall back to 3, all matches. The count has no fallback here: undefined lets
      // the default of `querySameOddsDetail` apply, which is 100.
      const [league, num] = [CHOICES.leagues[leagues]?.value ?? CHOICES.leagues[0].value, CHOICES.count[count]?.value];
      const answer = accepted(await membersOnly(this.#alert, this.#special.querySameOddsDetail(matchId, maker, kind, league, num)));
      const [first, now] = [answer.firstSameOddsDetailResult, answer.sameOddsDetailResult];
      // For European odds the two parts are themselves the results. For handicaps and goals the
      // result lies one level deeper, under `result`.
      return kind === EUROPE ? { first, now } : { first: first?.result, now: now?.result };
    },
    error => void tellFailure(this.#alert, error),
  );
  protected readonly cards = computed(() => sameOddsCards(this.answer.value()?.first, this.answer.value()?.now));
  /** 0 the matches with the same first odds, 1 those with the same current ones. */
  protected readonly moment = signal(0);
  protected readonly samples = computed(() => {
    // The empty object allows the destructuring before the first answer has come; the list is then
    // empty.
    const { first, now } = this.answer.value() ?? {};
    return (this.moment() ? now : first)?.matchList?.dataList ?? [];
  });

  constructor() {
    renewPaid(() => this.answer.refresh());
  }
}
