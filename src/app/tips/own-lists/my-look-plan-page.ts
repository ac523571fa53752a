import { Component, computed, inject } from '@angular/core';

import type { PlanPage } from '../data/plan-info';
import { PlanService } from '../data/plan-service';
import type { RecordsFilter } from './records-list';
import { RECORDS_IMPORTS, RecordsPage, type RecordsTab, TABS } from './records-page';

const KINDS = [
  { value: 0, label: '全部查看记录' },
  { value: 1, label: '足球查看记录' },
  { value: 2, label: '篮球查看记录' },
];

/** The tips that the user has opened. */
@Component({ selector: 'page-my-look-plan', imports: RECORDS_IMPORTS, templateUrl: './records-page.html', styleUrl: './records-page.css' })
export class MyLookPlanPage extends RecordsPage {
  readonly #plans = inject(PlanService);

  protected readonly published = false;
  protected readonly tabs = TABS;
  protected readonly kinds = computed(() => KINDS);
  protected readonly title = computed(() => KINDS[this.filter().kind]?.label ?? '');

  protected query({ searchIndex }: RecordsTab, { period, kind }: RecordsFilter, page: number): Promise<PlanPage> {
    return this.#plans.myLookPlanList({ searchIndex, dateIndex: period, raceTypeId: kind }, page);
  }
}
