/*
 * Draws the blocks of the home tab step by step and passes the taps in them on. The modules, the
 * chosen sports and the loading all belong to the page given as `page`; this component only
 * derives values from its signals and calls back into it. Taps are reported to the statistics
 * before the page or the home service acts on them.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { InterpretationListComponent } from '@app/interpretations';
import { HomeVipModelListComponent } from '@app/models';
import { PlanListComponent } from '@app/tips';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { oneByOne } from '@app/ui/lists/one-by-one';

import { HomeService } from '../home-service';
import { HomeLeagueMatchesComponent } from '../league-matches/home-league-matches';
import { rankingOf, styleOf } from '../modules';
import type { HomeAdItem, HomeModuleConfig, HomeSortTab } from '../records';
import { AdCards } from './ad-cards';
import type { DiscoveryHost } from './discovery-host';
import { HomeExpertListItemComponent } from './home-expert-list-item';
import { HomeNewsComponent } from './home-news';
import { HomeVideoJdListComponent } from './home-video-jd-list';
import { InsiderTeaser } from './insider-teaser';
import { MemberBlock } from './member-block';
import { RankingLinks } from './ranking-links';
import { SortTabs } from './sort-tabs';
import { READING_SORTS } from './sorts';

/** The blocks of the home tab in the order of the editors. */
@Component({
  selector: 'discovery-blocks',
  imports: [
    AdCards,
    EmptyBlock,
    HomeExpertListItemComponent,
    HomeLeagueMatchesComponent,
    HomeNewsComponent,
    HomeVideoJdListComponent,
    HomeVipModelListComponent,
    Icon,
    InsiderTeaser,
    InterpretationListComponent,
    MemberBlock,
    NgTemplateOutlet,
    PlanListComponent,
    RankingLinks,
    SortTabs,
  ],
  templateUrl: './discovery-blocks.html',
  styleUrl: './discovery-blocks.css',
})
export class DiscoveryBlocks {
  readonly #home = inject(HomeService);
  readonly #statistics = inject(StatisticsService);
  protected readonly appConfig = inject(AppConfig);

  /**
   * The holding page itself, not a copy of its data: its signals are read and its methods called
   * directly.
   */
  readonly page = input.required<DiscoveryHost>();

  /**
   * How many blocks may be drawn so far, given the number of modules. Without a model the number
   * is 0.
   */
  readonly #drawn = oneByOne(() => this.page().homeModel()?.length ?? 0);
  /**
   * Stays undefined while the page has no model, which the template can tell apart from a model
   * with no blocks. With ten modules and a count of three, the first three are given.
   */
  protected readonly blocks = computed(() => this.page().homeModel()?.slice(0, this.#drawn()));

  /**
   * Templates reach only members of the class, so imported functions and constants need a field
   * here.
   */
  protected readonly styleOf = styleOf;
  protected readonly rankingOf = rankingOf;
  protected readonly readingSorts = READING_SORTS;

  /** The sports that the interpretations and the tips stand on. */
  protected readonly readingRace = computed(() => this.page().jdRaceTypeTab()?.tjPlanSortTab?.defaultSort);
  protected readonly tipRace = computed(() => this.page().planRaceTypeTab()?.tjPlanSortTab?.defaultSort);
  /** The click keys of the interpretations begin with their sport. */
  protected readonly readingClick = computed(() => (this.readingRace() === 2 ? 'fxlqzjjd' : 'fxzjjd'));

  /**
   * The report goes by the tab's name: everything but "足球" counts as basketball. The load is
   * started without waiting, so the page learns of the chosen tab at once and not only when the
   * data is there.
   */
  protected chooseReadingRace({ id }: HomeModuleConfig, { index, name }: HomeSortTab): void {
    this.#statistics.reportTap(name === '足球' ? 'fxzjjd-zqtab' : 'fxzjjd-lqtab');
    void this.page().queryChildModuleData(id, index);
    this.page().changeTabClick(index);
  }

  /**
   * `click` is the ending of the key and is appended to the sport's beginning, so it has to bring
   * its own separator.
   */
  protected toReadings(click: string): void {
    this.#statistics.reportTap(this.readingClick() + click);
    this.page().toJdList();
  }

  protected openService(item: HomeAdItem, style: number): void {
    // The style of the block, not the item, decides the key: 66 has its own, and all other styles
    // share the second.
    this.#statistics.reportTap(style === 66 ? 'fxhyzx-zjbydg' : 'fxhyzx-hygg');
    this.#home.open(item);
  }
}
