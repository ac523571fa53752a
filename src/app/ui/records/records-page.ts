import { computed, Directive, inject, Injector, input, type OnInit, runInInjectionContext, type Signal, signal } from '@angular/core';

import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

import type { Choice } from '../choices/choices';

export interface RecordsTab {
  /** In the page's address. */
  word: string;
  label: string;
  /** For the servers, by the state of the match. */
  searchIndex: number;
}

export interface RecordsFilter {
  /** In days. */
  period: number;
  /** The sport, or the play. */
  kind: number;
}

const PERIODS: Choice<number>[] = [
  { value: 7, label: '最近1周' },
  { value: 14, label: '最近2周' },
  { value: 30, label: '最近1个月' },
  { value: 90, label: '最近3个月' },
];

/**
 * What someone published or opened, in tabs, by period and kind. Each tab loads when it is first looked at, and anew once
 * the filter is another one. `records-frame` draws it.
 */
@Directive()
export abstract class RecordsPage<Row> implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #injector = inject(Injector);

  readonly tab = input('all');

  abstract readonly tabs: RecordsTab[];
  abstract readonly title: Signal<string>;
  abstract readonly kinds: Signal<Choice<number>[]>;
  protected abstract query(tab: RecordsTab, filter: RecordsFilter, page: number): Promise<ListPage<Row>>;

  readonly periods = PERIODS;
  readonly filter = signal<RecordsFilter>({ period: 7, kind: 0 });
  readonly panel = signal<'kind' | 'period' | 'tab' | undefined>(undefined);
  readonly opened = signal<{ tab: RecordsTab; list: PagedList<Row, RecordsFilter> }[]>([]);
  /** The place of the current tab. */
  readonly current = signal(-1);
  readonly tabNames = computed(() => this.tabs.map(({ label }) => label));
  readonly periodText = computed(() => PERIODS.find(({ value }) => value === this.filter().period)?.label ?? '');
  readonly tabChoices = computed(() => this.tabs.map(({ label }, value) => ({ value, label })));

  ngOnInit(): void {
    this.show(this.tabs.findIndex(({ word }) => word === this.tab()));
  }

  ionViewWillLeave(): void {
    this.panel.set(undefined);
  }

  toggle(panel: 'kind' | 'period' | 'tab'): void {
    this.panel.update(open => (open === panel ? undefined : panel));
  }

  change(fields: Partial<RecordsFilter>): void {
    this.panel.set(undefined);
    this.filter.update(filter => ({ ...filter, ...fields }));
    this.load();
  }

  show(place: number): void {
    this.panel.set(undefined);
    this.current.set(place);
    const tab = this.tabs[place];
    if (!tab) return;
    if (!this.opened().some(one => one.tab === tab)) {
      const query = async (page: number, filter: RecordsFilter): Promise<ListPage<Row, RecordsFilter>> => {
        const { rows, hasNext } = await this.query(tab, filter, page);
        return { rows, hasNext };
      };
      const list = runInInjectionContext(this.#injector, () => new PagedList(query, { empties: true }));
      this.opened.update(opened => [...opened, { tab, list }]);
    }
    this.load();
  }

  /** The current tab, unless it shows this filter already. */
  protected load(): void {
    const list = this.opened().find(({ tab }) => tab === this.tabs[this.current()])?.list;
    const { period, kind } = this.filter();
    const shown = list?.choice();
    if (!list || (shown?.period === period && shown.kind === kind)) return;
    list.first({ period, kind }).catch((error: unknown) => tellFailure(this.#alert, error));
  }
}
