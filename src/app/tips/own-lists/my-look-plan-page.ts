/*
 * Fills in what RecordsPage leaves to its pages: tabs, kinds, a title and the query. The frame
 * receives the page itself and hands the loaded rows back to the template, which draws them as a
 * list of tips.
 */
import { Component, computed, inject } from '@angular/core';

import type { ListPage } from '@app/core/lists/paged-list';
import { RecordsFrame } from '@app/ui/records/records-frame';
import { type RecordsFilter, RecordsPage, type RecordsTab } from '@app/ui/records/records-page';

import { hasMore, type PlanInfo } from '../data/plan-info';
import { PlanService } from '../data/plan-service';
import { PlanListComponent } from '../plan-list/plan-list';
import { TABS } from './tabs';

/**
 * Value and place have to agree, because the title looks a kind up by its place: kind 2 gives
 * "篮球查看记录".
 */
const KINDS = [
  { value: 0, label: '全部查看记录' },
  { value: 1, label: '足球查看记录' },
  { value: 2, label: '篮球查看记录' },
];

/** The tips that the user has opened. */
@Component({
  selector: 'page-my-look-plan',
  imports: [PlanListComponent, RecordsFrame],
  template: `
    <records-frame [page]="this" empty="暂无查看推荐哦">
      <ng-template let-rows><plan-list [list]="rows" [sortType]="1" myLooked /></ng-template>
    </records-frame>
  `,
})
export class MyLookPlanPage extends RecordsPage<PlanInfo> {
  readonly #plans = inject(PlanService);

  readonly tabs = TABS;
  readonly kinds = computed(() => KINDS);
  readonly title = computed(() => KINDS[this.filter().kind]?.label ?? '');

  protected async query({ searchIndex }: RecordsTab, { period, kind }: RecordsFilter, page: number): Promise<ListPage<PlanInfo>> {
    // The tab supplies searchIndex; the period goes out as dateIndex and the kind as raceTypeId,
    // with 0 for records of all sports.
    const answer = await this.#plans.myLookPlanList({ searchIndex, dateIndex: period, raceTypeId: kind }, page);
    return { rows: answer.dataList ?? [], hasNext: hasMore(answer) };
  }
}
