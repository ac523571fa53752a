/*
 * Loads the rows of bookmakers for one match page by page and leaves the request itself to
 * subclasses, through `type` and `load`. Choosing a filter starts the list from its first page;
 * the function given to PagedList then gets a key if one is needed, calls `load` and reduces the
 * answer to rows and whether more follow.
 */
import { computed, Directive, inject, input, type OnInit } from '@angular/core';

import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

import { SpecialService } from '../catalog/special-service';
import { renewPaid } from './renew-paid';

/**
 * The position counts: `choose` takes 1 as the mainstream companies.
 */
export const COMPANIES = ['所有公司', '主流公司'];

export interface CompanyPage<Row> extends ApiAnswer {
  rows?: Row[];
  /** Where the server doesn't count the pages. */
  hasNext?: boolean;
  totalPage?: number;
  code?: number | string;
}

const NO_DATA = 2;

export type CompanySource<Row> = (page: number, mainstream: boolean) => Promise<CompanyPage<Row>>;

/** Rows of bookmakers behind a prediction, all or the mainstream ones. */
@Directive()
export abstract class CompanyRows<Row, Source = Row> implements OnInit {
  protected readonly special = inject(SpecialService);
  readonly #alert = inject(AlertService);
  #asked = false;

  readonly matchId = input.required<string>();
  readonly validKey = input<string>();
  /** Another place to take the rows from, which needs no key. */
  readonly source = input<CompanySource<Source>>();

  protected abstract readonly type: number;
  protected abstract load(page: number, mainstream: boolean, key?: string): Promise<CompanyPage<Row>>;

  protected readonly companies = COMPANIES;
  protected readonly list = new PagedList<Row, boolean>(
    async (page, mainstream) => {
      const answer = await this.load(page, mainstream, this.source() ? undefined : await this.#key());
      // Comes before `accepted`, so an answer with this code ends the list as empty without going
      // through that check. The code may be text, hence Number.
      if (Number(answer.code) === NO_DATA) return { rows: [], hasNext: false };
      // A `hasNext` in the answer wins. Otherwise the pages decide: 2 of 3 has a next one, 3 of 3
      // hasn't, and without a total there is none.
      const { rows = [], totalPage = 0, hasNext = page < totalPage } = accepted(answer);
      return { rows, hasNext };
    },
    { empties: true },
  );
  protected readonly filter = computed(() => Number(this.list.choice() ?? false));

  constructor() {
    renewPaid(() => this.list.refresh());
  }

  /**
   * Required inputs can't be read in the constructor yet, so the first load waits until here.
   */
  ngOnInit(): void {
    this.choose(0);
  }

  protected choose(filter: number): void {
    this.list.first(filter === 1).catch((error: unknown) => tellFailure(this.#alert, error));
  }

  /** A key doesn't last: all but the first request take a new one. */
  async #key(): Promise<string | undefined> {
    const isFirst = !this.#asked;
    // Set before anything is awaited, so a request that starts meanwhile already counts as a later
    // one.
    this.#asked = true;
    if (isFirst) return this.validKey();
    return (await this.special.getMatchPredictionByMatchId(this.matchId(), this.type)).key;
  }
}
