/*
 * Searches football or basketball by keyword and opens the detail page of what is tapped. A search
 * runs through the searched signal: sportDataSearch sets it, found uses it as its source and posts
 * the request, and checkType clears it. The sport decides the search API, the word history and the
 * pages that open. Hot searches load once on init, apart from all this.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { isRefused, type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { SearchBar } from '@app/ui/fields/search-bar';
import { SearchWords } from '@app/ui/fields/search-words';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { RecentBorwseService } from '../browse/recent-browse-service';
import { type HotSearchItem, SearchService } from '../browse/search-service';
import { foundBlocks, type SearchTarget, type SportDataSearchResult } from './results';

/**
 * The values of levelType that toDetail tells apart; it takes any other for a player.
 */
const LEAGUE = 1;
const TEAM = 2;
/** Longer ones slide. */
const FITS = 7;

/** Finds leagues, teams and players of one sport. */
@Component({
  selector: 'search-page',
  imports: [EmptyBlock, IonContent, IonHeader, SearchBar, SearchWords],
  templateUrl: './search-page.html',
  styleUrl: './search-page.css',
})
export class SearchPage implements OnInit {
  readonly #http = inject(DataHttp);
  readonly #nav = inject(NavService);
  readonly #recent = inject(RecentBorwseService);
  readonly #searchService = inject(SearchService);
  /** 1 football, anything else basketball. */
  readonly qiuFlag = input<string>();
  /**
   * A missing flag means football.
   */
  readonly #ballType = computed(() => this.qiuFlag() ?? '1');
  readonly #isFootball = computed(() => Number(this.#ballType()) === 1);

  /**
   * Setting this starts no request; that happens when sportDataSearch copies it to searched.
   */
  protected readonly inputWord = signal('');
  protected readonly searched = signal<string | undefined>(undefined);
  protected readonly hotSearch = signal<readonly HotSearchItem[]>([]);
  /**
   * A linkedSignal rather than a computed, because checkType and clearCatchWord also set it by
   * hand; it starts again from the stored history when the ball type changes.
   */
  protected readonly catchSearchWords = linkedSignal(() => this.#searchService.getHistoryWord(this.#ballType()));
  protected readonly found = new LatestAnswer(this.searched, async keyWord => {
    const apiName = this.#isFootball() ? 'getEsGetLeagueList' : 'getEsGetBkLeagueAndTeamPlayerList';
    const answer = sportsData(await this.#http.post<SportsAnswer & SportDataSearchResult>({ apiName, keyWord }));
    // Comes after the await, so a word whose request throws doesn't enter the history.
    this.#searchService.cacheWord(this.#ballType(), keyWord);
    return foundBlocks(answer ?? {});
  });
  protected readonly FITS = FITS;
  protected readonly nameOf = ({ name }: HotSearchItem): string | undefined => name;

  ngOnInit(): void {
    // The promise can be dropped because #loadHotSearch catches its own errors.
    void this.#loadHotSearch();
  }

  /**
   * A word passed in also replaces the one in the field. An empty word leaves the last search
   * standing, and the same word twice starts nothing new, since a signal doesn't notify for an
   * equal value.
   */
  protected sportDataSearch(word = this.inputWord()): void {
    this.inputWord.set(word);
    if (word) this.searched.set(word);
  }

  /**
   * Goes back to the state before a search. The history is read again because found has added
   * words to it since.
   */
  protected checkType(): void {
    this.searched.set(undefined);
    this.catchSearchWords.set(this.#searchService.getHistoryWord(this.#ballType()));
  }

  protected clearCatchWord(): void {
    this.#searchService.clearHistoryWord(this.#ballType());
    this.catchSearchWords.set([]);
  }

  /**
   * Only leagues are remembered as recent. levelType may be a text, so it is made a number before
   * the comparisons: '2' with id 5 and leagueId 9 opens the football team page with teamId 5 and
   * leagueId 9.
   */
  protected toDetail(target: SearchTarget): void {
    const { id, leagueId } = target;
    const kind = Number(target.levelType);
    if (kind === LEAGUE) this.#remember(target);
    if (this.#isFootball()) {
      if (kind === LEAGUE) void this.#nav.push('LeagueDataPage', { leagueId: id }, false, false);
      else if (kind === TEAM) void this.#nav.push('TeamDataPage', { teamId: id, leagueId });
      else void this.#nav.push('PlayerInfoPage', { playerId: id, leagueId });
      return;
    }
    // The basketball pages look the league up themselves when they are told so.
    const of = { id, leagueId: leagueId ?? 'undefined' };
    if (kind === LEAGUE) void this.#nav.push('leagueBkDataPage', { leagueId: id });
    else if (kind === TEAM) void this.#nav.push('TeamsTabsPage', { tab: 1, ...of });
    else void this.#nav.push('BkPlayerPage', of);
  }

  /**
   * A league from foundBlocks has leagueId and leagueName; id and name stand in for targets that
   * lack them.
   */
  #remember({ leagueId, id, logo, leagueName, name }: SearchTarget): void {
    this.#recent.cacheMatch(this.#ballType(), leagueId ?? id, logo, leagueName ?? name);
  }

  async #loadHotSearch(): Promise<void> {
    try {
      const answer = await this.#searchService.getHotSearch(this.#ballType());
      // A refused answer is passed over like a failure, and the list stays empty.
      if (!isRefused(answer)) this.hotSearch.set(answer.list ?? []);
    } catch (error) {
      console.warn('hot searches', error);
    }
  }
}
