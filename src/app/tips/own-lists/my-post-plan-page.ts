import { Component, computed, inject, input, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import type { ListPage } from '@app/core/lists/paged-list';
import { RootService } from '@app/core/root/root-service';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import type { Choice } from '@app/ui/choices/choices';
import { RecordsFrame } from '@app/ui/records/records-frame';
import { type RecordsFilter, RecordsPage, type RecordsTab } from '@app/ui/records/records-page';

import { hasMore, type PlanInfo, type PlanPage } from '../data/plan-info';
import { PlayTypeCode } from '../data/play-types';
import { PlanListComponent } from '../plan-list/plan-list';
import { TABS } from './tabs';

/** Sold in advance, and still without a pick. */
const NOT_PUBLISHED = 4;

const [ALL, ...OTHERS] = TABS;
const OWN_TABS = [...(ALL ? [ALL] : []), { word: 'nonPublish', label: '未发布', searchIndex: 10 }, ...OTHERS];

const BASKETBALL_KINDS: Choice<number>[] = [
  { value: PlayTypeCode.basketball, label: '全部推荐' },
  { value: PlayTypeCode.basketballTwo, label: '2串1推荐' },
  { value: PlayTypeCode.winLose, label: '胜负推荐' },
  { value: PlayTypeCode.handicapWinLose, label: '让分胜负推荐' },
  { value: PlayTypeCode.pointLine, label: '大小分推荐' },
  { value: PlayTypeCode.margin, label: '胜分差推荐' },
];

/** The tips that an expert has published: the user himself, or another one. */
@Component({
  selector: 'page-my-post-plan',
  imports: [PlanListComponent, RecordsFrame],
  template: `
    <records-frame [page]="this" empty="暂无推荐哦" tabMenu>
      <ng-template let-rows><plan-list [list]="rows" [sortType]="1" noHeader myPublish /></ng-template>
    </records-frame>
  `,
})
export class MyPostPlanPage extends RecordsPage<PlanInfo> {
  readonly #users = inject(UserCenterService);
  readonly #root = inject(RootService);
  readonly #config = inject(AppConfig);

  /** A member id, or the id of the other product followed by "v". */
  readonly expertId = input.required<string>();

  readonly tabs = OWN_TABS;
  /** As the servers know him. */
  readonly #expert = signal<{ id?: string; sport: number } | undefined>(undefined);
  readonly #isMine = computed(() => {
    const { id, zenqoId } = this.#root.userInfo ?? {};
    return this.expertId() === (this.expertId().includes('v') ? `${zenqoId ?? 0}v` : String(id));
  });
  readonly kinds = computed(() => {
    const sport = this.#expert()?.sport;
    return sport === FOOTBALL ? this.#footballKinds() : sport === BASKETBALL ? BASKETBALL_KINDS : [];
  });
  readonly title = computed(() => {
    const kind = this.kinds().find(({ value }) => value === this.filter().kind)?.label ?? '全部推荐';
    return (this.#isMine() ? '我的' : 'TA的') + kind;
  });
  #search?: Promise<void>;

  /** Which plays there are to choose from, and whom to ask for, is known once the expert is. */
  protected override load(): void {
    if (this.#expert()?.id) super.load();
    else void (this.#search ??= this.#findExpert()).then(() => super.load());
  }

  protected async query({ word, searchIndex }: RecordsTab, { period, kind }: RecordsFilter, page: number): Promise<ListPage<PlanInfo>> {
    const { id, sport } = this.#expert() ?? {};
    const improvStatus = word === 'nonPublish' ? NOT_PUBLISHED : undefined;
    const search = { searchIndex, improvStatus, dateIndex: period, exportId: id, gameType: kind, raceTypeId: sport };
    const answer = ((await this.#users.queryExpertHomePlan(search, page)).page ?? {}) as PlanPage;
    return { rows: answer.dataList ?? [], hasNext: hasMore(answer) };
  }

  async #findExpert(): Promise<void> {
    const answer = await this.#users.queryExpertInfoById(this.expertId()).catch((error: unknown) => {
      console.error('expert', error);
      return undefined;
    });
    const sport = !answer?.expertInfo || answer.expertInfo.qiuFlag === FOOTBALL ? FOOTBALL : BASKETBALL;
    this.#expert.set({ id: answer?.expertInfo && answer.vmoxMemberId, sport });
    this.filter.update(filter => ({ ...filter, kind: sport === FOOTBALL ? PlayTypeCode.football : PlayTypeCode.basketball }));
    this.#search = undefined;
  }

  #footballKinds(): Choice<number>[] {
    return [
      { value: PlayTypeCode.football, label: '全部推荐' },
      { value: PlayTypeCode.footballTwo, label: '2串1推荐' },
      { value: PlayTypeCode.single, label: '单关推荐' },
      { value: PlayTypeCode.asia, label: `${this.#config.asiaDesc}推荐` },
      { value: PlayTypeCode.goalLine, label: '大小球推荐' },
    ];
  }
}
