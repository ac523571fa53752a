/*
 * Lists experts or well-tipping users for one sport, either plainly or ranked by hits or streaks.
 * Three values make up the choice: the group, the kind of ranking and the sport. The paged list
 * owns that choice. Each control hands `show` only the part it changes, which merges it, repairs
 * an impossible combination and loads the first page. `#load` then picks the request that suits
 * the choice and turns its answer into rows for the shared following list. On return from an
 * expert's page only the visited row is refreshed.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { formatDate } from '@app/core/dates/date-format';
import { EXPERT_FIELDS } from '@app/core/experts/expert-info';
import { withTypes } from '@app/core/http/typed-fields';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup, popupMarkup } from '@app/core/overlays/markup';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import type { PageRecord } from '@app/core/user-center/records';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';
import { Tabs } from '@app/ui/strips/tabs';

import type { FollowEntry } from '../follows/follow-entry';
import { FollowingListComponent } from '../follows/following-list';
import type { BestStreak, RankedExpert } from './ranked-expert';

/**
 * Rows asked for per page; the requests for tipping users take no page size.
 */
const PAGE_SIZE = 20;
/**
 * Sent in place of a page number when tipping users are ranked.
 */
const DAYS = 30;
/**
 * These numbers are used three ways: as route values, as keys of the chips and as the type sent to
 * the server. The plain list of users is the exception and sends "all".
 */
const ALL = 4;
const BY_HITS = 1;
const BY_STREAK = 3;
/** By hits among the fourteen matches of the lottery, which have experts of their own. */
const FOURTEEN = 401;
const KINDS = [
  { type: ALL, label: '全部' },
  { type: BY_HITS, label: '命中榜' },
  { type: BY_STREAK, label: '连红榜' },
];
const WITH_FOURTEEN = [...KINDS, { type: FOURTEEN, label: '十四场榜' }];

/**
 * The whole choice behind the list. Its `type` must be among the kinds that `kindsOf` gives for
 * the same group and sport, which `show` ensures before loading.
 */
interface Ranking {
  users: boolean;
  type: number;
  qiuFlag: number;
}
/**
 * Only experts in football get the fourth chip; tipping users and basketball have the three common
 * kinds.
 */
const kindsOf = ({ users, qiuFlag }: Ranking): typeof KINDS => (users || qiuFlag !== FOOTBALL ? KINDS : WITH_FOURTEEN);

/** Experts and the users who tip best, ranked by their hits or as a list. */
@Component({
  selector: 'page-expert-list-tab',
  imports: [
    FollowingListComponent,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    Segment,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  template: `
    @let now = list.choice();
    <ion-header class="k-head is-lined">
      <page-bar>
        <k-seg
          class="k-bar-seg"
          barTitle
          [items]="['足球', '篮球']"
          [current]="now.qiuFlag - 1"
          (currentChange)="show({ qiuFlag: $event + 1 })"
        />
        <button class="k-icon-btn" aria-label="搜索" navPush="ExpertSearchPage"><k-icon name="search-outline" /></button>
      </page-bar>
      <k-tabs [tabs]="['名人专家', '战绩红人']" [current]="now.users ? 1 : 0" (currentChange)="show({ users: $event === 1 })" />
    </ion-header>
    <ion-content>
      <ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>
      <div class="kinds">
        @for (kind of kinds(); track kind.type) {
          <button
            class="k-chip"
            [class.is-on]="kind.type === now.type"
            [attr.aria-pressed]="kind.type === now.type"
            (click)="show({ type: kind.type })"
          >
            {{ kind.label }}
          </button>
        }
      </div>
      <following-list
        [pageData]="list"
        [ranked]="now.type !== all"
        [openFigure]="now.type === byStreak ? showStreaks : undefined"
        (visited)="visited = $event.expertMemberId"
      />
      <k-list-state [list]="list" empty="暂无专家" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
  styles: `
    .kinds {
      display: flex;
      gap: var(--k-2);
      padding: var(--k-2) var(--k-gutter);
      background: var(--k-surface);
    }
  `,
})
export class ExpertListTabPage implements OnInit {
  readonly #users = inject(UserCenterService);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #nav = inject(NavService);

  /** "hr" the users who tip best; all others, 1 among them, are the experts. */
  readonly tab = input<string>();
  /** 1 by hits, 3 by hits in a row, otherwise the list. */
  readonly type = input<string>();
  readonly qiuFlag = input<string>();

  protected readonly all = ALL;
  protected readonly byStreak = BY_STREAK;
  protected readonly list = new PagedList<FollowEntry, Ranking>((page, ranking) => this.#load(page, ranking), { empties: true });
  /**
   * The expert whose page was opened last from the list, kept until his row has been brought up to
   * date.
   */
  protected visited?: number;
  protected readonly kinds = computed(() => kindsOf(this.list.choice()));

  constructor() {
    // An empty change keeps the present choice and loads it again from the first page, because
    // whether a row is followed depends on the user.
    forEachUser(() => this.show({}));
  }

  ngOnInit(): void {
    this.show({
      users: this.tab() === 'hr',
      type: KINDS.find(({ type }) => type === Number(this.type()))?.type ?? ALL,
      qiuFlag: Number(this.qiuFlag()) === BASKETBALL ? BASKETBALL : FOOTBALL,
    });
  }

  /** Back from an expert who may have been followed on his page. */
  async ionViewWillEnter(): Promise<void> {
    const id = this.visited;
    // Without a login there is nothing to ask, and the id stays for a later return.
    if (id === undefined || !this.#login.isLogin()) return;
    // Cleared before the request, so that entering again meanwhile doesn't ask twice for the same
    // expert.
    this.visited = undefined;
    const attention = await this.#users.isAttentionExpertNew(id).catch(() => undefined);
    // A failed request gives undefined and leaves the row as it was. Rows are replaced by copies
    // rather than changed, and the list keeps its loaded pages.
    if (attention !== undefined) this.list.update(row => (row.expertMemberId === id ? { ...row, attention } : row));
  }

  protected show(change: Partial<Ranking>): void {
    // The change is spread last and wins over the present choice; fields it doesn't name stay.
    const next = { ...this.list.choice(), ...change };
    // A kind may not exist after the change. With the fourteen-match ranking (401) on screen, a
    // switch to basketball or to the users finds no 401 among the kinds, so the type becomes 4,
    // the plain list.
    if (!kindsOf(next).some(({ type }) => type === next.type)) next.type = ALL;
    this.list.first(next).catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
  }

  /**
   * Kept in a field as an arrow function, so the template can hand it to the list without losing
   * `this`. The popup is awaited inside, so the call isn't finished until `show` settles.
   */
  protected readonly showStreaks = oneAtATime(async ({ expertMemberId, nickName }: FollowEntry) => {
    if (!expertMemberId) return;
    // Taken before the request, to tell afterwards whether the user is still on this page.
    const isHere = this.#nav.onThisPage();
    try {
      const { list = [] } = await this.#users.queryExpertRedBestScore<BestStreak>(expertMemberId);
      // A late answer must not open a popup over another page.
      if (!isHere()) return;
      const day = (time: number): string => formatDate(time, 'MM-dd');
      // A streak of 3 from 1 May to 3 May reads "3连红", then "05-01 至 05-03". No streaks at all
      // gives the sentence for none instead of an empty body.
      const lines = list.map(
        ({ lhcount, startTime, endTime }) => markup`<p><b>${lhcount}连红</b>&emsp;${day(startTime)} 至 ${day(endTime)}</p>`,
      );
      await this.#alert.show(
        popupMarkup({
          title: `${nickName}的最佳连红`,
          body: lines.length ? markup`${lines}` : '暂无连红记录',
          buttons: [{ text: '我知道了', answer: 'submit', main: true }],
        }),
      );
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  });

  /**
   * Chooses the request by kind and group. The fourteen-match check comes first: 401 is known only
   * on this page, and its request asks for hits (1) and wraps the page in `pageData`. Ranked users
   * are asked for 30 days, so `page` doesn't enter that request.
   */
  async #load(page: number, { users, type, qiuFlag }: Ranking): Promise<ListPage<FollowEntry>> {
    let answer: PageRecord<RankedExpert> & { list?: unknown };
    if (type === FOURTEEN)
      answer = (await this.#users.queryExpertRankingList<RankedExpert>(BY_HITS, page, qiuFlag, PAGE_SIZE)).pageData ?? {};
    else if (!users) answer = await this.#users.queryWbFamousExpertList<RankedExpert>(type, page, qiuFlag, PAGE_SIZE);
    else if (type === ALL) answer = await this.#users.queryFormalExpertByType<RankedExpert>('all', page, qiuFlag);
    else answer = await this.#users.queryFormalExpertByType<RankedExpert>(String(type), DAYS, qiuFlag);
    // Rows come under `dataList` or, failing that, under `list`; with neither the page is empty.
    const { dataList, list = [], hasNext, nextPage } = withTypes(answer, EXPERT_FIELDS);
    const experts = dataList ?? (list as RankedExpert[]);
    // A next page of 1 would lead back to the start, so it ends the list even where `hasNext` is
    // set.
    return { rows: experts.map(expert => entryOf(expert, type)), hasNext: !!hasNext && nextPage !== 1 };
  }
}

/**
 * Turns an expert into a row of the following list. The figure depends on the kind: with type 3 an
 * `lhcount` of 5 gives "5连红", otherwise the record is used. A count of 0 or a missing value ends
 * as an empty string.
 */
const entryOf = ({ memberId, nickName, icon, level, describe, attention, ...score }: RankedExpert, type: number): FollowEntry => ({
  expertMemberId: memberId,
  nickName,
  icon,
  expertDesc: describe,
  expertLevel: level ?? 1,
  attention: !!attention,
  figure: (type === BY_STREAK ? score.lhcount && `${score.lhcount}连红` : score.record) || '',
});
