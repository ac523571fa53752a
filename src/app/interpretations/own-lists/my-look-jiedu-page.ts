import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { accepted } from '@app/core/http/answers';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Choices } from '@app/ui/choices/choices';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';

import { InterpretationListComponent } from '../interpretation-list/interpretation-list';
import type { JieduListItem } from '../interpretation-list/jiedu-list-item';
import { TjInterpretationService } from '../tj-interpretation-service';
import { LookedItem, type LookedJieduItem } from './looked-item';

interface Filter {
  tab: number;
  /** 0 all; else the state of the match or, for texts without a page, of their sale. */
  status: number;
  raceType: number;
  day: number;
}

const ARTICLES = 1;
const VIDEOS = 2;
const LOOKED = 11;

const MATCH_STATES = [
  { value: 0, label: '全部状态' },
  { value: 1, label: '未开赛' },
  { value: 2, label: '比赛中' },
  { value: 3, label: '已完场' },
];
const SALE_STATES = [
  { value: 0, label: '全部状态' },
  { value: 1, label: '未截止' },
  { value: 2, label: '已截止' },
];
const GAMES = ['全部赛事', '足球解读', '篮球解读', '14场解读', '任9解读', '单场解读'].map((label, value) => ({ value, label }));
const PERIODS = [
  { value: 7, label: '近1周' },
  { value: 14, label: '近2周' },
  { value: 30, label: '近1个月' },
  { value: 90, label: '近3个月' },
];

/** Every interpretation that the user has opened: articles, those of videos, and private ones. */
@Component({
  selector: 'page-my-look-jiedu',
  imports: [
    Choices,
    Icon,
    InterpretationListComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    LookedItem,
    PageBar,
    RefreshListDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  template: `
    @let now = filter();
    <ion-header class="k-head is-lined">
      <page-bar>
        @if (config.showVideo) {
          <k-tabs barTitle [tabs]="tabNames" [current]="now.tab - 1" (currentChange)="changeTab($event + 1)" />
        }
      </page-bar>
      <div class="k-picks">
        @for (menu of menus(); track menu.field) {
          <button class="k-pick" aria-haspopup="listbox" [attr.aria-expanded]="menu.field === panel()" (click)="toggle(menu.field)">
            {{ menu.label }}<k-icon name="chevron-down" />
          </button>
        }
      </div>
      @if (openMenu(); as menu) {
        <k-choices
          [choices]="menu.choices"
          [current]="now[menu.field]"
          (choose)="change(menu.field, $event)"
          (dismiss)="panel.set(undefined)"
        />
      }
    </ion-header>
    <ion-content>
      @if (list.loadedChoice()) {
        <ion-refresher slot="fixed" [refreshList]="list"><vmox-refresher-content /></ion-refresher>
      }
      <interpretation-list [list]="articles()" [from]="from" myLooked needExpert />
      @for (item of items(); track item.id) {
        <looked-item [item]="item" [ofVideo]="now.tab === videos" />
      }
      <k-list-state [list]="list" empty="暂无查看解读哦" />
      <k-list-end [list]="list" />
    </ion-content>
  `,
  styles: `
    k-tabs {
      flex: 1;
      margin-right: var(--k-hit);
    }
  `,
})
export class MyLookJieduPage implements OnInit {
  readonly #users = inject(UserCenterService);
  readonly #interpretations = inject(TjInterpretationService);
  readonly #alert = inject(AlertService);
  protected readonly config = inject(AppConfig);

  /** 1 articles, 2 those of videos, 3 private ones. */
  readonly tab = input('');
  readonly raceType = input('');

  protected readonly from = LOOKED;
  protected readonly videos = VIDEOS;
  protected readonly tabNames = ['公推解读', '视频解读', '资讯解读'];
  protected readonly filter = signal<Filter>({ tab: ARTICLES, status: 0, raceType: 0, day: 7 });
  protected readonly panel = signal<'status' | 'raceType' | 'day' | undefined>(undefined);
  /** No row stands under another tab's name. */
  protected readonly list = new PagedList<JieduListItem | LookedJieduItem, Filter>((page, filter) => this.#query(page, filter), {
    empties: true,
    idOf: row => ('tjInterpretationSimple' in row ? row.tjInterpretationSimple.id : row.id),
  });
  protected readonly articles = computed(() => (this.filter().tab === ARTICLES ? (this.list.rows() as readonly JieduListItem[]) : []));
  protected readonly items = computed(() => (this.filter().tab === ARTICLES ? [] : (this.list.rows() as readonly LookedJieduItem[])));
  protected readonly menus = computed(() => {
    const { tab, status, raceType, day } = this.filter();
    const label = (choices: { value: number; label: string }[], value: number): string =>
      choices.find(choice => choice.value === value)?.label ?? '';
    return [
      // A state chosen for articles stays in force on the other tabs.
      {
        field: 'status' as const,
        choices: tab === ARTICLES ? MATCH_STATES : SALE_STATES,
        label: label(tab === ARTICLES || status === 3 ? MATCH_STATES : SALE_STATES, status),
      },
      ...(tab === ARTICLES ? [{ field: 'raceType' as const, choices: GAMES, label: label(GAMES, raceType) }] : []),
      { field: 'day' as const, choices: PERIODS, label: label(PERIODS, day) },
    ];
  });
  protected readonly openMenu = computed(() => this.menus().find(({ field }) => field === this.panel()));

  ngOnInit(): void {
    const tab = Number(this.tab());
    this.filter.update(filter => ({ ...filter, tab: tab > 0 && tab < 4 ? tab : ARTICLES, raceType: Number(this.raceType()) || 0 }));
    this.#load();
  }

  protected changeTab(tab: number): void {
    this.panel.set(undefined);
    this.filter.update(filter => ({ ...filter, tab }));
    this.#load();
  }

  protected toggle(panel: 'status' | 'raceType' | 'day'): void {
    this.panel.update(open => (open === panel ? undefined : panel));
  }

  protected change(field: 'status' | 'raceType' | 'day', value: number): void {
    this.panel.set(undefined);
    if (this.filter()[field] === value) return;
    this.filter.update(filter => ({ ...filter, [field]: value }));
    this.#load();
  }

  #load(): void {
    this.list.first(this.filter()).catch((error: unknown) => tellFailure(this.#alert, error));
  }

  async #query(page: number, { tab, status, raceType, day }: Filter): Promise<ListPage<JieduListItem | LookedJieduItem, Filter>> {
    if (tab === ARTICLES) {
      const { data } = await this.#users.myLookJieduList<JieduListItem>({ dateIndex: day, gameType: raceType, searchIndex: status }, page);
      return { rows: data?.dataList ?? [], hasNext: data?.hasNext };
    }
    const { list, hasNext } = accepted(
      await (tab === VIDEOS
        ? this.#interpretations.queryLookedVideoList<LookedJieduItem>(page, status, day)
        : this.#users.myLookZxJieduList<LookedJieduItem>(page, status, day)),
    );
    return { rows: list ?? [], hasNext };
  }
}
