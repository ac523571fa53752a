/*
 * Lets the user go from a continent to a country to its leagues, or to the competitions of a whole
 * continent or of the world. The choice is held in the signals region, type and countryId, which
 * chooseRegion, chooseType and showMatch keep in step. The two LatestAnswer loaders build their
 * requests from these signals and the sport, and countriesMap turns the country answer into
 * groups. Opening a league first records it in RecentBorwseService and then pushes the league page
 * of the sport.
 */
import { Component, computed, type ElementRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { FOOTBALL, type Id } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { Tabs } from '@app/ui/strips/tabs';

import { groupCountries } from './country-groups';
import type { LeagueItem } from './league-item';
import { LeaguesOfSport } from './leagues-of-sport';
import { RecentBorwseService } from './recent-browse-service';

/** By the number that the service knows a continent by; 0 is the world. */
const REGIONS: Readonly<Record<number, { label: string; prefix: string; tab: string; country?: Partial<Record<1 | 2, Id>> }>> = {
  0: { label: '国际', prefix: 'gjls', tab: 'gjtab' },
  1: { label: '欧洲', prefix: 'oz', tab: 'oztab', country: { 1: 203, 2: 206 } },
  2: { label: '美洲', prefix: 'mz', tab: 'mztab', country: { 1: 256, 2: 256 } },
  3: { label: '亚洲', prefix: 'yz', tab: 'yztab', country: { 1: 271, 2: 271 } },
  4: { label: '大洋洲', prefix: 'dyz', tab: 'dyztab', country: { 1: 367 } },
  5: { label: '非洲', prefix: 'fz', tab: 'fztab', country: { 1: 298 } },
};
/**
 * The tabs of each sport, in order. Basketball goes without 4 and 5, for which REGIONS holds no
 * basketball country either.
 */
const TABS = { 1: [1, 2, 3, 5, 4, 0], 2: [2, 3, 1, 0] } as const;
const OCEANIA = 4;

/** From a continent to a country to its leagues: the end of both data homes. */
@Component({
  selector: 'country-list-new',
  imports: [AutoScrollDirective, EmptyBlock, RfcDirective, Tabs, TeamLogo],
  templateUrl: './country-list-new.html',
  styleUrl: './country-list-new.css',
})
export class CountryListNewComponent implements OnInit {
  readonly #leagues = inject(LeaguesOfSport);
  readonly #recent = inject(RecentBorwseService);
  readonly #nav = inject(NavService);
  readonly #route = inject(ActivatedRoute);
  /** 1 football, 2 basketball; the page's own parameter goes first. */
  readonly ballType = input.required<Id>();

  protected readonly sport = computed((): 1 | 2 =>
    Number(this.#route.snapshot.paramMap.get('ballType') ?? this.ballType()) === 1 ? 1 : 2,
  );
  protected readonly regions = computed(() =>
    TABS[this.sport()].map(region => {
      const { label = '', tab = '' } = REGIONS[region] ?? {};
      return { region, label, click: this.getClickId(tab) };
    }),
  );
  protected readonly region = signal(1);
  /**
   * The position in the tab row, not the region's number: for football, region 3 stands at place
   * 2.
   */
  protected readonly place = computed(() => this.regions().findIndex(({ region }) => region === this.region()));
  /** 0 the leagues of a country, 1 the competitions of a continent or of the world. */
  protected readonly type = signal<0 | 1>(0);
  protected readonly countryId = signal<Id | null>(null);
  /**
   * The world has no countries to choose from, so region 0 gives undefined in place of a request.
   */
  protected readonly countries = new LatestAnswer(
    () => (this.region() ? { sport: this.sport(), region: this.region() } : undefined),
    ({ sport, region }) => this.#leagues.countries(sport, region),
  );
  /**
   * Level 1 for a country, 2 for a continent, 3 when region is 0. chooseRegion(0) leaves the
   * former countryId in place, which has no effect on the answer, as LeaguesOfSport sends a
   * country at level 1 only.
   */
  protected readonly cups = new LatestAnswer(
    () => ({ sport: this.sport(), region: this.region(), type: this.type(), countryId: this.countryId() ?? undefined }),
    ({ sport, region, type, countryId }) => this.#leagues.leagues(sport, type === 0 ? 1 : region ? 2 : 3, { areaCode: region, countryId }),
  );
  protected readonly countriesMap = computed(() => {
    const countries = this.countries.value() ?? [];
    const isPlain = this.region() === OCEANIA;
    return isPlain ? [{ initial: '', countries }] : groupCountries(countries, this.sport(), this.region());
  });
  protected readonly column = viewChild<ElementRef<HTMLElement>>('column');

  /**
   * A required input cannot be read in the constructor, so the first choice is made here. It is
   * the first tab of the sport: region 1 for football, 2 for basketball.
   */
  ngOnInit(): void {
    this.chooseRegion(this.sport() === FOOTBALL ? 1 : 2);
  }

  protected chooseRegion(region: number): void {
    this.region.set(region);
    this.type.set(region ? 0 : 1);
    if (region) {
      const country = REGIONS[region]?.country?.[this.sport()];
      if (country) this.countryId.set(country);
      else console.error(this.sport() === FOOTBALL ? '足球-默认国家异常' : '篮球-默认国家异常');
      // On the call from ngOnInit the view is not there yet, hence the optional chaining.
      this.column()?.nativeElement.scrollTo(0, 0);
    }
  }

  /** The competitions between the countries of a continent. */
  protected chooseType(): void {
    this.type.set(1);
    // Cleared so that showMatch does not take a tap on the country shown before for a repeat and
    // ignore it.
    this.countryId.set(null);
  }

  protected showMatch(countryId: Id): void {
    if (countryId === this.countryId()) return;
    this.type.set(0);
    this.countryId.set(countryId);
  }

  protected goToLeague({ id, logo, name }: LeagueItem): void {
    this.#recent.cacheMatch(this.sport(), id, logo, name);
    void this.#nav.push(this.sport() === FOOTBALL ? 'LeagueDataPage' : 'leagueBkDataPage', { leagueId: id });
  }

  protected getClickId(suffix: string): string {
    return `${this.sport() === FOOTBALL ? 'zq' : 'lq'}zlk-dqss-${suffix}`;
  }

  /**
   * In football with region 1, the suffix 'tab' gives 'zqzlk-dqss-oztab'.
   */
  protected ofRegion(suffix: string): string {
    return this.getClickId(`${REGIONS[this.region()]?.prefix ?? ''}${suffix}`);
  }
}
