/*
 * Lists the companies' odds on the result, on top of the loading, figures and navigation of
 * `OddsListBase`. The choice of main companies exists twice: `company` is what the user sees,
 * `list.choice()` what the loaded rows were asked with. Choosing the main ones only filters in
 * `rows`, while going back to all needs a request if the loaded rows are main companies only.
 * Pinned companies are put first before the rows are numbered and filtered.
 */
import { Component, computed, inject, signal } from '@angular/core';

import { tellFailure } from '@app/core/overlays/tell-failure';
import { FOOTBALL } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { Menu } from '@app/ui/menu/menu';

import type { CompanyOdds } from '../companies';
import { PinnedCompanies, pinnedFirst } from '../pinned/pinned-companies';
import { openProviderSetting } from '../popups';
import { type CompanyChoice, ODDS_LIST_IMPORTS, OddsListBase } from './odds-list-base';

/**
 * `field` is the middle part of the names of the figures: `Win` gives `litreWinProviderNum` and
 * `dropWinProviderNum`.
 */
const OUTCOMES = [
  { name: '胜', field: 'Win', color: 'var(--k-win)' },
  { name: '平', field: 'Draw', color: 'var(--k-draw)' },
  { name: '负', field: 'Lose', color: 'var(--k-lose)' },
];

/** Odds on who wins. In football the user's own companies stand first, and the main ones can be shown alone. */
@Component({
  selector: 'europe-odds',
  imports: [ODDS_LIST_IMPORTS, EmptyBlock, Icon, Menu],
  templateUrl: './europe-odds.html',
  styleUrl: './odds-list.css',
})
export class EuropeOdds extends OddsListBase {
  readonly #pinned = inject(PinnedCompanies);
  /**
   * Fixed here, as this list has one kind only; `LineOdds` takes it as an input.
   */
  override readonly type = signal(1 as const);

  protected readonly companyTexts = ['所有机构', '主流机构'];
  protected readonly oddsTexts = ['所有指数', '初指', '即指'];
  protected readonly company = signal<CompanyChoice>(0);
  /** 0 both lines, 1 the opening one, 2 the live one. */
  protected readonly showOdds = signal(0);
  protected readonly menu = signal<'company' | 'odds' | undefined>(undefined);

  /**
   * Numbers are given before the filter, so a row keeps its place in the whole list: if main
   * companies stand second and fourth, they are still 2 and 4 when shown alone.
   */
  protected readonly rows = computed(() => {
    const rows = this.sport() === FOOTBALL ? pinnedFirst(this.list.rows(), this.#pinned.list()) : this.list.rows();
    return rows.map((row, i) => ({ ...row, place: i + 1 })).filter(row => !this.company() || row.isPrimary);
  });
  protected readonly outcomes = computed(() => {
    const outcomes = this.sport() === FOOTBALL ? OUTCOMES : OUTCOMES.filter(({ field }) => field !== 'Draw');
    return outcomes.map(({ name, field, color }) => {
      const [rose, fell] = [this.figure(`litre${field}ProviderNum`), this.figure(`drop${field}ProviderNum`)];
      // With 2 of 8 companies the share is 0.25. A total of 0 gives 0, as the division would yield
      // NaN or Infinity.
      const share = (count: number): number => (this.total() ? count / this.total() : 0);
      return { name, color, rose, fell, roseShare: share(rose), fellShare: share(fell) };
    });
  });
  /** Pulled down under 主流机构, the server sends only those. */
  protected readonly refresher = { refresh: () => this.list.first(this.company()) };

  /**
   * One signal holds the open menu, so two can't be open at once. A tap on the open one closes it,
   * a tap on the other replaces it.
   */
  protected toggle(menu: 'company' | 'odds'): void {
    this.report(menu === 'company' ? 'zqbs-shuju-oz-gssx' : 'zqbs-shuju-oz-plsx');
    this.menu.update(open => (open === menu ? undefined : menu));
  }

  /**
   * The new choice and the closed menu show at once, before any request.
   */
  protected async chooseCompany(choice: number): Promise<void> {
    if (choice === this.company()) return;
    this.company.set(choice ? 1 : 0);
    this.menu.set(undefined);
    // Rows that were loaded as main companies can't stand for all.
    if (choice || !this.list.choice()) return;
    try {
      await this.list.first(0);
    } catch (error) {
      // The old rows are main companies only, so the choice has to go back to match them.
      this.company.set(1);
      void tellFailure(this.alertService, error);
    }
  }

  protected chooseOdd(choice: number): void {
    this.showOdds.set(choice);
    this.menu.set(undefined);
  }

  /**
   * `place` already counts from 1.
   */
  protected open(row: CompanyOdds & { place: number }): void {
    this.report('zqbs-shuju-oz-pllb', { index: row.place, name: row.name });
    this.toOddChangePage(row);
  }

  protected async providerSetting(): Promise<void> {
    this.report('zqbs-shuju-oz-dzsx');
    this.menu.set(undefined);
    // Reloads only if the popup resolves to something truthy, and keeps the current choice of
    // companies.
    if (await openProviderSetting(this.alertService, { matchId: this.matchId() })) this.load(this.company());
  }
}
