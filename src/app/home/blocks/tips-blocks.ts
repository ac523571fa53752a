/*
 * Prepares the editors' modules for the template of the tips tab. The modules, the click report
 * and the queries belong to the host page given as input; this component holds no copy of them. It
 * limits how many modules are drawn so far, picks the sort choices a module may offer, groups
 * pictures into tiles and passes taps on to the page, the statistics or the home service.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { InterpretationListComponent } from '@app/interpretations';
import { PlanListComponent } from '@app/tips';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { oneByOne } from '@app/ui/lists/one-by-one';

import { AdCards } from './ad-cards';
import { HomeExpertListItemComponent } from './home-expert-list-item';
import { HomeVideoJdListComponent } from './home-video-jd-list';
import { RankingLinks } from './ranking-links';
import { SortTabs } from './sort-tabs';
import { READING_SORTS } from './sorts';
import { HomeService } from '../home-service';
import { rankingOf, styleOf } from '../modules';
import { QuickMessages } from '../quick-messages/quick-messages';
import type { HomeAdItem, HomeModuleConfig, HomeSortTab } from '../records';
import { clickOf } from '../tips-home/click-of';
import { MonthExpertListComponent } from '../tips-home/month-expert-list';
import type { TipsHost } from '../tips-home/tips-host';

/**
 * The hit rate has to stay first: tipSorts drops it by position, not by its index.
 */
const TIP_SORTS: readonly HomeSortTab[] = [
  { index: 1, name: '命中率' },
  { index: 7, name: '人气' },
  { index: 9, name: '开赛时间' },
];
/** Two matches in one tip: nobody is ranked by how many of them hit. */
const PAIRS = [4065, 4075];
/**
 * Click keys by the index of a choice in READING_SORTS. A new choice there needs its key here as
 * well.
 */
const READING_CLICKS: Readonly<Record<number, string | undefined>> = { 4: 'zjmjjd-zqlpx', 2: 'zjmjjd-rqpx', 9: 'zjmjjd-kssjpx' };

/** The blocks of the tab 专家 in the order of the editors. */
@Component({
  selector: 'tips-blocks',
  imports: [
    AdCards,
    EmptyBlock,
    HomeExpertListItemComponent,
    HomeVideoJdListComponent,
    Icon,
    InterpretationListComponent,
    MonthExpertListComponent,
    NavPushDirective,
    NgTemplateOutlet,
    PlanListComponent,
    QuickMessages,
    RankingLinks,
    RfcDirective,
    SortTabs,
  ],
  templateUrl: './tips-blocks.html',
  styleUrls: ['./discovery-blocks.css', './tips-blocks.css'],
})
export class TipsBlocks {
  readonly #home = inject(HomeService);
  readonly #statistics = inject(StatisticsService);
  protected readonly appConfig = inject(AppConfig);

  readonly page = input.required<TipsHost>();
  readonly messages = input<readonly HomeAdItem[] | undefined>();

  /**
   * The number of modules to draw at the moment, with the length of the page's list as its bound.
   * Without a list the length counts as 0.
   */
  readonly #drawn = oneByOne(() => this.page().homeModel()?.length ?? 0);
  /**
   * Undefined as long as the page has no modules, which differs from an empty list. The order of
   * the page's list is kept, as only its end is cut off.
   */
  protected readonly blocks = computed(() => this.page().homeModel()?.slice(0, this.#drawn()));

  protected readonly styleOf = styleOf;
  protected readonly rankingOf = rankingOf;
  protected readonly readingSorts = READING_SORTS;
  /**
   * An arrow function in a field keeps its this when it is handed on as a value. It gives the
   * click key of a card together with the page's report.
   */
  protected readonly clickOfCard = ({ inner }: HomeAdItem): [string, object] => [clickOf(inner), this.page().report()];

  protected tipSorts({ tjPlanSortTab }: HomeModuleConfig): readonly HomeSortTab[] {
    // With a default sort of 4065 the choices are 7 and 9, with any sort outside PAIRS they are 1,
    // 7 and 9. A module without sort tabs counts as 0 and gets all three.
    return PAIRS.includes(tjPlanSortTab?.defaultSort ?? 0) ? TIP_SORTS.slice(1) : TIP_SORTS;
  }

  /** Up to three pictures: the first large, the others beside it, one above the other. */
  protected tiles(items: readonly HomeAdItem[]): readonly HomeAdItem[][] {
    // Three pictures a, b, c become [a] and [b, c]; four become four tiles of one. The filter
    // drops empty tiles, so one picture gives a single tile and none gives no tile.
    return items.length > 3 ? items.map(item => [item]) : [items.slice(0, 1), items.slice(1)].filter(tile => tile.length);
  }

  /**
   * The tap is reported before the query starts, so it counts even if the query fails. The page is
   * asked by the module's id and its race type, with the index of the choice as the sort.
   */
  protected sortReadings({ id, raceType }: HomeModuleConfig, { index }: HomeSortTab): void {
    this.#statistics.reportTap(READING_CLICKS[index] ?? '', this.page().report());
    void this.page().queryHomeInterpretationData(id, raceType, index);
  }

  protected homeGo(item: HomeAdItem): void {
    this.#home.open(item);
  }
}
