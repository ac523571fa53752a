/*
 * Draws the price changes of one company, loaded page by page through `PagedList`. `#load` picks
 * the request by sport, turns each raw row into a `Change` and stores the size of the whole
 * history in `total`. The template compares a row's index with `total` to find the opening odds,
 * so the rows must stay in the order of the server, from the latest back. The first page is asked
 * for here only in `ngOnInit`, so showing another company takes a new instance.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { MatchDataService, type OddsType } from '@app/core/sports/match-data-service';
import { BASKETBALL, FOOTBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { CodeTextPipe } from '@app/ui/pipes/code-text-pipe';
import { handicapText } from '@app/ui/pipes/handicap-pipe';

import { changedPrices, type Price } from '../companies';
import { MovedPrice } from '../moved-price';

/** One change. The servers spell the first kind's time in small letters. */
type ChangeRow = Partial<Record<'loseRation' | 'timestr' | 'timeStr' | 'matchTime', string>> & Partial<Record<string, Id>>;

interface Change {
  prices: Price[];
  /** The payout, or the time left to kick-off. */
  middle: string;
  time: string;
}

/**
 * Keyed by sport. Basketball gets one large page, since `#load` never reports a next one for it.
 */
const PAGE_SIZE = { 1: 20, 2: 200 };

/** 指数变化: every change of one company, the latest first. */
@Component({
  selector: 'odds-history',
  imports: [ListState, ListEnd, MovedPrice, CodeTextPipe],
  template: `
    @if (sport() === 1) {
      <h3 class="k-sec">指数变化</h3>
    }
    <div class="k-table" [class.is-basketball]="sport() === 2">
      <div class="k-tr is-head">
        <span class="prices">数据</span>
        <span>{{ type() === 1 ? ('F6H2L3' | codeText) : '距开赛' }}</span>
        <span>时间</span>
      </div>
      @for (row of list.rows(); track $index) {
        @let isOpening = $index === total() - 1;
        <div class="k-tr">
          <span class="prices">
            @for (price of row.prices; track $index) {
              <moved-price [price]="price" />
            }
          </span>
          <span>{{ isOpening && type() !== 1 ? ('C2P2' | codeText) : row.middle }}</span>
          <span>{{ isOpening && type() === 1 ? ('C2P2' | codeText) : row.time }}</span>
        </div>
      }
    </div>
    <k-list-state [list]="list" empty="暂无数据" />
    <k-list-end [list]="list" />
  `,
  styleUrl: './odds-history.css',
})
export class OddsHistory implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly #alertService = inject(AlertService);
  readonly sport = input<RaceType>(1);
  readonly matchId = input.required<Id>();
  readonly type = input.required<OddsType>();
  readonly oddsId = input.required<Id>();

  /** Rows of the whole history: the last of them is what the company opened with. */
  protected readonly total = signal(0);
  /**
   * The loader reads the inputs when it is called, not when the field is set up; required inputs
   * have no value yet at that point.
   */
  protected readonly list = new PagedList<Change>(page => this.#load(page));

  /**
   * Starts the first page once the required inputs are set. A failure is passed to `tellFailure`
   * and so doesn't end as an unhandled rejection.
   */
  ngOnInit(): void {
    this.list.first().catch((error: unknown) => tellFailure(this.#alertService, error));
  }

  /**
   * Page 1 of 3 gives `hasNext` true, page 3 of 3 false. The defaults make an answer without page
   * numbers the last page, and without a `totalCount` the total is 0, so no index equals `total()
   * - 1` and no row is marked as opening.
   */
  async #load(page: number): Promise<{ rows: Change[]; hasNext: boolean }> {
    const [sport, type] = [this.sport(), this.type()];
    // Both methods are called with the same arguments in the same order, so only the name has to
    // be picked.
    const ask = sport === FOOTBALL ? 'getOddDetail' : 'getBkOddDetail';
    const answer = sportsData(await this.#data[ask]<ChangeRow>(this.oddsId(), this.matchId(), type, page, PAGE_SIZE[sport]));
    // Ends the list without touching `total`.
    if (!answer) return { rows: [], hasNext: false };
    const { list = [], pageNo = 1, totalPage = 1, totalCount = 0 } = answer;
    this.total.set(totalCount);
    return { rows: list.map(row => this.#change(row)), hasNext: sport === FOOTBALL && pageNo < totalPage };
  }

  /**
   * The first kind shows the payout in the middle and takes its time from `timestr`. The other
   * kinds show `timeStr` in the middle and `matchTime` as the time; the two fields differ only in
   * a capital letter, so they are easily mixed up.
   */
  #change(row: ChangeRow): Change {
    const prices = changedPrices(row, this.sport(), this.type());
    if (this.type() === 1) return { prices, middle: row.loseRation ?? '', time: row.timestr ?? '' };
    // In basketball's second kind the price at index 1 is the handicap, which needs its own
    // wording. The new object carries no `flag`, and nothing is lost by that, as `changedPrices`
    // leaves it undefined for a handicap.
    const isSpread = this.sport() === BASKETBALL && this.type() === 2;
    return {
      prices: isSpread ? prices.map((price, i) => (i === 1 ? { text: handicapText(price.text, 2) } : price)) : prices,
      middle: row.timeStr ?? '',
      time: row.matchTime ?? '',
    };
  }
}
