import { Component, computed, inject } from '@angular/core';

import type { ListPage } from '@app/core/lists/paged-list';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import type { Choice } from '@app/ui/choices/choices';
import { RecordsFrame } from '@app/ui/records/records-frame';
import { type RecordsFilter, RecordsPage, type RecordsTab } from '@app/ui/records/records-page';

import { InterpretationListComponent } from '../interpretation-list/interpretation-list';
import type { JieduListItem } from '../interpretation-list/jiedu-list-item';

const ALL = { value: 0, label: '全部发布记录' };
const KINDS: Record<number, Choice<number>[]> = {
  1: [
    ALL,
    { value: 401, label: '十四场记录' },
    { value: 402, label: '任选9记录' },
    { value: 407, label: '足球解读记录' },
    { value: 405, label: '单场解读记录' },
  ],
  2: [ALL, { value: 4065, label: '篮球解读记录' }, { value: 4063, label: '篮球解读记录' }, { value: 4064, label: '篮球解读记录' }],
};

/** The interpretations that the user, an expert, has published. */
@Component({
  selector: 'page-my-post-jiedu',
  imports: [InterpretationListComponent, RecordsFrame],
  template: `
    <records-frame [page]="this" empty="暂无查看解读哦">
      <ng-template let-rows><interpretation-list [list]="rows" myPublish /></ng-template>
    </records-frame>
  `,
})
export class MyPostJieduPage extends RecordsPage<JieduListItem> {
  readonly #users = inject(UserCenterService);
  readonly #root = inject(RootService);

  readonly tabs: RecordsTab[] = [
    { word: 'all', label: '全部', searchIndex: 0 },
    { word: 'nonStart', label: '未开赛', searchIndex: 1 },
    { word: 'ing', label: '比赛中', searchIndex: 2 },
    { word: 'over', label: '已完场', searchIndex: 3 },
  ];
  readonly kinds = computed(() => KINDS[this.#root.userInfo?.qiuFlag ?? 0] ?? []);
  readonly title = computed(() => this.kinds().find(({ value }) => value === this.filter().kind)?.label ?? ALL.label);

  protected async query({ searchIndex }: RecordsTab, { period, kind }: RecordsFilter, page: number): Promise<ListPage<JieduListItem>> {
    const { data } = await this.#users.myPublishJieduList<JieduListItem>({ searchIndex, dateIndex: period, gameType: kind }, page);
    return { rows: data?.dataList ?? [], hasNext: data?.hasNext };
  }
}
