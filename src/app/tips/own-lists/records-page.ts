/*
 * The frame for pages that show tips in tabs; a subclass supplies the tabs, the title, the kinds
 * and the query. At the start the word in the address picks a tab, show creates that tab's list on
 * its first visit, and load fetches the first page if the filter differs from what the list holds.
 * A changed filter reloads just the current tab; the others catch up when they are shown again.
 */
import { computed, Directive, inject, input, type OnInit, type Signal, signal } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';

import { errorText } from '@app/core/http/api-error';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { type Choice, Choices } from '@app/ui/choices/choices';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { Icon } from '@app/ui/icon/icon';
import { Tabs } from '@app/ui/strips/tabs';

import type { PlanInfo, PlanPage } from '../data/plan-info';
import { type RecordsFilter, RecordsList } from './records-list';

/** Of the template. */
export const RECORDS_IMPORTS = [AutoScrollDirective, Choices, Icon, IonHeader, NavPopDirective, RecordsList, Tabs];

export interface RecordsTab {
  /** In the page's address. */
  word: string;
  label: string;
  /** For the servers: 10 all, 0 to 2 by the state of the match, 200 hits. */
  searchIndex: number;
}

export const TABS: RecordsTab[] = [
  { word: 'all', label: '全部', searchIndex: 10 },
  { word: 'nonStart', label: '未开赛', searchIndex: 0 },
  { word: 'ing', label: '比赛中', searchIndex: 1 },
  { word: 'over', label: '已完场', searchIndex: 2 },
  { word: 'hit', label: '已命中', searchIndex: 200 },
];

const PERIODS: Choice<number>[] = [
  { value: 7, label: '最近1周' },
  { value: 14, label: '最近2周' },
  { value: 30, label: '最近1个月' },
  { value: 90, label: '最近3个月' },
];

/** Tips in tabs, by period and kind. Each tab loads when it is first looked at, and anew once the filter is another one. */
@Directive()
export abstract class RecordsPage implements OnInit {
  readonly #alert = inject(AlertService);

  readonly tab = input('all');

  protected abstract readonly published: boolean;
  protected abstract readonly tabs: RecordsTab[];
  protected abstract readonly title: Signal<string>;
  protected abstract readonly kinds: Signal<Choice<number>[]>;
  protected abstract query(tab: RecordsTab, filter: RecordsFilter, page: number): Promise<PlanPage>;

  protected readonly periods = PERIODS;
  protected readonly filter = signal<RecordsFilter>({ period: 7, kind: 0 });
  protected readonly panel = signal<'kind' | 'period' | 'tab' | undefined>(undefined);
  /**
   * In the order of the first visit, not in the order of the tabs, so an index from `current` must
   * not be used on it.
   */
  protected readonly opened = signal<{ tab: RecordsTab; list: PagedList<PlanInfo, RecordsFilter> }[]>([]);
  /** The place of the current tab. */
  protected readonly current = signal(-1);
  /**
   * Has to be lazy: the subclass sets `tabs` after the fields of this class, and a computed does
   * not read it before someone asks.
   */
  protected readonly tabNames = computed(() => this.tabs.map(({ label }) => label));
  /**
   * The value is the place of the tab, which is what show takes.
   */
  protected readonly tabChoices = computed(() => this.tabs.map(({ label }, value) => ({ value, label })));

  ngOnInit(): void {
    // Not possible in the constructor, where inputs have no value yet. A word that no tab has
    // gives -1, and show then selects nothing and loads nothing.
    this.show(this.tabs.findIndex(({ word }) => word === this.tab()));
  }

  /**
   * Ionic can keep a page alive after leaving it, so an open panel would still be there on the way
   * back.
   */
  ionViewWillLeave(): void {
    this.panel.set(undefined);
  }

  protected toggle(panel: 'kind' | 'period' | 'tab'): void {
    this.panel.update(open => (open === panel ? undefined : panel));
  }

  protected change(fields: Partial<RecordsFilter>): void {
    this.panel.set(undefined);
    // Fields that are not passed keep their value: { period: 30 } on { period: 7, kind: 0 } gives
    // { period: 30, kind: 0 }. The filter must be set before load, which reads it.
    this.filter.update(filter => ({ ...filter, ...fields }));
    this.load();
  }

  protected show(place: number): void {
    this.panel.set(undefined);
    this.current.set(place);
    const tab = this.tabs[place];
    if (!tab) return;
    // Tabs are compared by identity, so `tabs` must keep handing out the same objects; fresh
    // copies would add another list on each visit.
    if (!this.opened().some(one => one.tab === tab)) {
      const list = new PagedList<PlanInfo, RecordsFilter>(async (page, filter) => {
        // The filter comes from the list and not from the page's signal, so a request asks for
        // what its list was told to show.
        const { dataList, hasNext } = await this.query(tab, filter, page);
        return { rows: dataList ?? [], hasNext: !!hasNext };
      });
      this.opened.update(opened => [...opened, { tab, list }]);
    }
    this.load();
  }

  /** The current tab, unless it shows this filter already. */
  protected load(): void {
    const list = this.opened().find(({ tab }) => tab === this.tabs[this.current()])?.list;
    const { period, kind } = this.filter();
    const shown = list?.choice();
    // A list without a choice has no period to match and therefore loads. Coming back to a tab
    // under the same filter ends here and keeps its rows.
    if (!list || (shown?.period === period && shown.kind === kind)) return;
    list.first({ period, kind }).catch((error: unknown) => this.#alert.msg(errorText(error)));
  }
}
