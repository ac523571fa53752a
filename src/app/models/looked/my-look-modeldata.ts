/*
 * Lists the user's model orders under three tabs and leads from each order to the page where its
 * content can be read. Choosing a tab loads its first page through the paged list, which then asks
 * for further pages by number; the loader swaps that number for the one the server gave with the
 * page before. A new user gets a refreshed list, and the old rows are cleared.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { Tabs } from '@app/ui/strips/tabs';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import type { MemberModelData } from '../catalog/model-records';
import { MODEL_TYPES, modelName, WIND_MARK } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';

const SINGLE = 1;
/**
 * The place in this array is the tab number used by the list and the template, while `type` is
 * what the server is asked for. Moving an entry moves both together.
 */
const TABS = [
  { type: 5, label: '全部' },
  { type: 1, label: '包月' },
  { type: 4, label: '单场解锁' },
];
/**
 * Keyed by the status of an order. A status that isn't here gives undefined, and the template then
 * shows an empty state instead of failing.
 */
const STATES: Record<number, { text: string; color?: string } | undefined> = {
  0: { text: '未付费' },
  1: { text: '未使用' },
  2: { text: '使用中', color: 'var(--k-green)' },
  3: { text: '已到期', color: 'var(--k-text-3)' },
  4: { text: '暂停' },
  5: { text: '已退款' },
};

/** The models that the user subscribed to, and the matches he unlocked. */
@Component({
  selector: 'my-look-modeldata',
  imports: [DateFormatPipe, IonContent, IonHeader, ListEnd, ListState, PageBar, SpecialModelIconComponent, Tabs],
  template: `
    <ion-header class="k-head">
      <page-bar heading="模型订购记录" />
      <k-tabs class="is-bar" [tabs]="tabs" [current]="list.choice() ?? 0" (currentChange)="selectType($event)" />
    </ion-header>
    <ion-content>
      <div class="orders">
        @for (order of list.rows(); track $index) {
          <button class="k-group" (click)="toDetail(order)">
            <span class="when">订购时间：{{ order.createTime | dateFormat: 'MM-dd HH:mm' }}</span>
            <special-model-icon [dataType]="order.modelType" />
            <span>
              <b>{{ modelName(order.modelType) }}</b>
              @if (order.danType === 0) {
                <i>{{ length(order) }}</i>
              }
            </span>
            <span class="state">
              @if (order.danType === 1) {
                单场解锁
              } @else {
                @let state = states[order.status ?? 0];
                <b [style.color]="state?.color">{{ state?.text }}</b>
                <i>有效期：{{ order.endTime | dateFormat: 'yyyy-MM-dd' }}</i>
              }
            </span>
          </button>
        }
      </div>
      <k-list-state [list]="list" empty="暂无模型记录哦" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
  styleUrl: './my-look-modeldata.css',
})
export class MyLookModeldata {
  readonly #special = inject(SpecialService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  /** By tab and page, since the answers of two tabs may come in any order. */
  readonly #nextPages = new Map<string, number>();

  protected readonly tabs = TABS.map(({ label }) => label);
  protected readonly states = STATES;
  protected readonly modelName = modelName;
  /** Chosen by the place of the tab. */
  protected readonly list = new PagedList<MemberModelData, number>(async (page, tab) => {
    // The server names the page that follows.
    const answer = await this.#special.queryMemberModelDataList(TABS[tab]?.type ?? 5, this.#nextPages.get(`${tab}/${page}`) ?? page);
    // Kept for the page after this one. If page 1 of tab 2 answers with nextPage 3, '2/2' holds 3,
    // and when the list asks for page 2 the server is sent 3. Where nothing was kept, the list's
    // own number is sent.
    if (answer.nextPage) this.#nextPages.set(`${tab}/${page + 1}`, answer.nextPage);
    return { rows: answer.memberModelDataList ?? [], hasNext: answer.isHasNext };
  });

  constructor() {
    // Gives the list its tab before the refresh for each user is set up.
    this.selectType(0);
    forEachUser(() => this.list.refresh().catch(console.error), { forget: () => this.list.clear() });
  }

  protected selectType(tab: number): void {
    // A tap on the tab that is already chosen loads nothing.
    if (tab === this.list.choice()) return;
    this.list.first(tab).catch((error: unknown) => tellFailure(this.#alert, error));
  }

  /**
   * Months win over days: month 3 gives 3个月, whatever the days say; days 10 without a month gives
   * 10天. With both missing or 0 the order counts as one week.
   */
  protected length({ month, days }: MemberModelData): string {
    if (month) return `${month}个月`;
    return days ? `${days}天` : '1周';
  }

  /**
   * An order counts as single only if it also names its match. One without a match id is treated
   * like a subscription and opens the model's list page.
   */
  protected async toDetail({ modelType, danType, matchId, sportType }: MemberModelData): Promise<void> {
    const single = danType === SINGLE && !!matchId;
    // This model has a list page of its own, and its single matches open on the general match page
    // instead of a model detail page.
    if (modelType === WIND_MARK) {
      // Any sport other than football opens the basketball page.
      if (!single) await this.#nav.push('WindMarkListPage');
      else await this.#nav.push(matchPage(sportType === FOOTBALL ? FOOTBALL : BASKETBALL), { fxId: matchId, tab: 3 });
      return;
    }
    if (!single) await this.#nav.push('SpecialV3ListPage', { type: modelType });
    else {
      const page = MODEL_TYPES[modelType]?.detailPage;
      // A model without a detail page, or one that MODEL_TYPES doesn't know, leaves the tap
      // without effect.
      if (page) await this.#nav.push(page, { matchId });
    }
  }
}
