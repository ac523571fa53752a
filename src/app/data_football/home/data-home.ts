/*
 * Shows the start page of a sport's data library, with everything that differs between the sports
 * taken from the SportHome it is given. Today's leagues and the popular ones are loaded through
 * that object, while the leagues opened last come from RecentBorwseService into the signal
 * recentMatchs. shownLeagues picks one of the latter two lists by the chosen tab. Stored history
 * is read again on opening, each time the page is shown and on a pull to refresh, since the
 * country list on the page and other screens can add to it.
 */
import { Component, computed, effect, inject, input, type OnInit, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { wait } from '@app/core/dates/wait';
import { sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { CountryListNewComponent } from '../browse/country-list-new';
import type { LeagueItem } from '../browse/league-item';
import { RecentBorwseService, type RecentLeagueEntry } from '../browse/recent-browse-service';
import type { SportHome } from './sport-home';
import { TodaySlides } from './today-slides';

const REFRESHED = 100;

/** The whole of a data home: today's leagues, those opened last or asked for most, and all by country. */
@Component({
  selector: 'data-home',
  imports: [
    CountryListNewComponent,
    EmptyBlock,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    PageBar,
    RfcDirective,
    TeamLogo,
    TodaySlides,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './data-home.html',
  styleUrl: './data-home.css',
  host: { class: 'ion-page' },
})
export class DataHome implements OnInit {
  readonly #recent = inject(RecentBorwseService);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  protected readonly appConfig = inject(AppConfig);
  readonly home = input.required<SportHome>();
  /** The page is on screen: each time, the leagues opened last are read again. */
  readonly shown = input.required<boolean>();

  protected readonly today = new LatestAnswer(this.home, async home => sportsData(await home.todayLeagues())?.todayList);
  protected readonly hotLeague = new LatestAnswer(this.home, async home => sportsData(await home.hotLeagues())?.leagueList);
  protected readonly recentMatchs = signal<readonly RecentLeagueEntry[]>([]);
  /** 1 最近浏览, 2 热门赛事. */
  protected readonly recentOrHotTab = signal<1 | 2>(2);
  protected readonly shownLeagues = computed((): readonly LeagueItem[] => {
    if (this.recentOrHotTab() === 2) return this.hotLeague.value() ?? [];
    // Stored entries have field names of their own and are turned into LeagueItem here, so that
    // both tabs give the same kind of list and goToLeague can take either.
    return this.recentMatchs().map(({ matchId, matchLogo, matchName }) => ({ id: matchId, logo: matchLogo, name: matchName ?? '' }));
  });

  constructor() {
    // Only shown() is tracked. Were the reads inside tracked too, #chooseTab would tie the effect
    // to recentMatchs, and clearing the history could switch the tab under the user.
    effect(() => {
      if (!this.shown()) return;
      untracked(() => {
        // Must come before #chooseTab, which counts the entries just read.
        this.#readRecent();
        if (this.home().choosesTabAgain) this.#chooseTab();
      });
    });
  }

  /**
   * The first choice of tab is made here for both sports, whatever choosesTabAgain says.
   */
  ngOnInit(): void {
    this.#readRecent();
    this.#chooseTab();
  }

  protected async doRefresh(refresher: Pick<HTMLIonRefresherElement, 'complete'>): Promise<void> {
    this.#readRecent();
    const today = this.#refresh();
    // Without waitsForToday the refresher closes after a short fixed wait, and the requests go on
    // behind it.
    await (this.home().waitsForToday ? today : wait(REFRESHED));
    await refresher.complete();
  }

  protected goToLeague({ id, logo, name }: LeagueItem): void {
    this.#recent.cacheMatch(this.home().ballType, id, logo, name);
    void this.#nav.push(this.home().leaguePage, { leagueId: id });
  }

  protected goToOther(): void {
    void this.#nav.push(this.home().otherHome, {}, true, false);
  }

  protected toSearch(): void {
    void this.#nav.push('SearchPage', { qiuFlag: this.home().ballType });
  }

  protected clearChache(): void {
    this.#recent.clearHistoryMatch(this.home().ballType);
    // The signal is a copy of what is stored, so it has to be emptied as well for the list to
    // vanish at once.
    this.recentMatchs.set([]);
    void this.#alertService.msg('已清空最近浏览记录');
  }

  #readRecent(): void {
    this.recentMatchs.set(this.#recent.getCache(this.home().ballType).matchs ?? []);
  }

  #chooseTab(): void {
    // Three entries or more open the history, two or fewer the popular leagues.
    this.recentOrHotTab.set(this.recentMatchs().length > 2 ? 1 : 2);
  }

  /** What is on screen stays until a good answer comes, and nobody is told of a failure: the log alone. */
  async #refresh(): Promise<void> {
    const log = (error: unknown): void => console.error('leagues of the data home', error);
    this.hotLeague.refresh().catch(log);
    // Only today's leagues are awaited. As the failure is caught, the promise still resolves and
    // doRefresh gets to complete().
    await this.today.refresh().catch(log);
  }
}
