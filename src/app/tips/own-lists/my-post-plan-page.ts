/*
 * Shows the tips that one expert published, in tabs, by period and by play. Before its first
 * request, query asks which member and which sport the address stands for. That answer is kept in
 * a signal, so later pages skip the lookup, and the choice of plays and the title follow from it.
 * Until a lookup has succeeded there are no plays to choose from, and the title falls back to
 * 全部推荐.
 */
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
/**
 * Puts 未发布 right behind the first tab. Both use searchIndex 10, so query can tell them apart by
 * `word` alone: renaming 'nonPublish' here without changing it there would make this tab list the
 * same as the first.
 */
const OWN_TABS = [...(ALL ? [ALL] : []), { word: 'nonPublish', label: '未发布', searchIndex: 10 }, ...OTHERS];

/**
 * The value has to stay 0: query reads `kind || allOf(sport)`, so 0 becomes the code that stands
 * for the whole sport, while another kind is sent as it is.
 */
const ALL_PLAYS: Choice<number> = { value: 0, label: '全部推荐' };
const allOf = (sport: number): number => (sport === FOOTBALL ? PlayTypeCode.football : PlayTypeCode.basketball);
const BASKETBALL_KINDS: Choice<number>[] = [
  ALL_PLAYS,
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
  /**
   * The form of the address decides which of the user's ids counts. For '12v' the user's zenqoId
   * must be 12, for '12' his id must be. Without user info the comparison is with '0v' or
   * 'undefined', so an ordinary address counts as somebody else's.
   */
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

  protected async query({ word, searchIndex }: RecordsTab, { period, kind }: RecordsFilter, page: number): Promise<ListPage<PlanInfo>> {
    // Requests that start before the first lookup has ended look the expert up themselves; they do
    // not wait for one another.
    const { id, sport } = this.#expert() ?? (await this.#findExpert());
    const improvStatus = word === 'nonPublish' ? NOT_PUBLISHED : undefined;
    const search = { searchIndex, improvStatus, dateIndex: period, exportId: id, gameType: kind || allOf(sport), raceTypeId: sport };
    // An answer without a page is read as an empty one, so the list gets no rows instead of an
    // error.
    const answer = ((await this.#users.queryExpertHomePlan(search, page)).page ?? {}) as PlanPage;
    return { rows: answer.dataList ?? [], hasNext: hasMore(answer) };
  }

  /** Whom to ask for, and which plays there are to choose from. */
  async #findExpert(): Promise<{ id?: string; sport: number }> {
    const { expertInfo, vmoxMemberId } = await this.#users.queryExpertInfoById(this.expertId());
    // Without expertInfo the id stays empty and the sport is taken to be football. Such a result
    // is not stored, so the next query looks the expert up again.
    const expert = { id: expertInfo && vmoxMemberId, sport: !expertInfo || expertInfo.qiuFlag === FOOTBALL ? FOOTBALL : BASKETBALL };
    if (expert.id) this.#expert.set(expert);
    return expert;
  }

  /**
   * Built on call, unlike BASKETBALL_KINDS, because one label takes its wording from the injected
   * config.
   */
  #footballKinds(): Choice<number>[] {
    return [
      ALL_PLAYS,
      { value: PlayTypeCode.footballTwo, label: '2串1推荐' },
      { value: PlayTypeCode.single, label: '单关推荐' },
      { value: PlayTypeCode.asia, label: `${this.#config.asiaDesc}推荐` },
      { value: PlayTypeCode.goalLine, label: '大小球推荐' },
    ];
  }
}
