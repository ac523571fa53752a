/*
 * Runs the search screen, where typed letters lead to suggestions after a pause and a submitted or
 * tapped word leads to results in tabs. Submitting copies the input word to `#word`, and the paged
 * list then fetches its pages through `#search`. Starting a search ends the typing path, and an
 * accepted suggestion answer clears the results, so one gives way to the other. The answer over
 * everything also builds the tabs and starts a lookup of videos and animations for its matches.
 */
import { Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { accepted } from '@app/core/http/answers';
import { withTypes } from '@app/core/http/typed-fields';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { afterAbsence } from '@app/core/screens/after-absence';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { FOOTBALL } from '@app/core/sports/sport';
import { SearchBar } from '@app/ui/fields/search-bar';
import { SearchWords } from '@app/ui/fields/search-words';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { Tabs } from '@app/ui/strips/tabs';

import { HomeService } from '../home-service';
import { joinSections } from './join-sections';
import { SEARCH_FIELDS, type SearchAnswer, type SearchSection, SearchType, type SuggestionsAnswer } from './search-records';
import { type MatchMedia, SearchRows } from './search-rows';

const HISTORY = 'hotSearch';
/**
 * Milliseconds of quiet before suggestions are asked for. Each change starts the wait anew:
 * letters at 0, 100 and 250 ms lead to one request at 550 ms.
 */
const PAUSE = 300;
const FOCUS_AFTER = 200;
/** Marks of a section: it has more rows than are shown, and there is another page. */
const MORE = 2;
const NEXT_PAGE = 4;
/**
 * Widened to `number`, because `tabs` takes its element type from here and also holds the other
 * kinds.
 */
const ALL = { type: SearchType.all as number, label: '全部' };

const NAMES: Readonly<Record<number, [heading: string, all: string] | undefined>> = {
  1: ['球队赛程', '全部比赛'],
  2: ['联赛', '全部联赛'],
  3: ['球员', '全部球员'],
  4: ['专家', '全部专家'],
  5: ['解读', '全部解读'],
  6: ['资讯', '全部资讯'],
};

/** None while nothing was searched. */
type Search = { word: string; type: number } | null;

/** The search over everything: matches, leagues, players, experts, interpretations and articles. */
@Component({
  selector: 'home-search-page',
  imports: [AutoScrollDirective, Icon, IonContent, IonHeader, ListEnd, ListState, SearchBar, SearchRows, SearchWords, Tabs],
  templateUrl: './home-search-page.html',
  styleUrl: './home-search-page.css',
})
export class HomeSearchPage {
  readonly #home = inject(HomeService);
  readonly #data = inject(BtDataService);
  readonly #alertService = inject(AlertService);
  private readonly field = viewChild.required(SearchBar);

  protected readonly inputWord = signal('');
  protected readonly placeholder = signal('请输入关键词搜索');
  protected readonly hotWords = signal<readonly string[]>([]);
  protected readonly catchWords = signal<readonly string[]>(this.#home.getHistoryWord(HISTORY));
  /** While the user types: what the server proposes. */
  protected readonly suggestions = signal<readonly string[] | undefined>(undefined);
  /** After that: what was found for a word, in one of its tabs. */
  protected readonly results = new PagedList<SearchSection, Search>((page, search, isNewest) => this.#search(page, search, isNewest), {
    empties: true,
  });

  protected readonly tabs = signal<readonly (typeof ALL)[]>([]);
  protected readonly searchType = signal<number>(SearchType.all);
  /**
   * This is -1 while no tab fits, as when a new word has emptied the tabs.
   */
  protected readonly place = computed(() => this.tabs().findIndex(({ type }) => type === this.searchType()));
  protected readonly sections = computed(() => joinSections(this.results.rows()));
  protected readonly media = signal<ReadonlyMap<string, MatchMedia>>(new Map());
  protected readonly names = NAMES;
  protected readonly more = MORE;

  /**
   * The word last submitted. It stays put while the user types on, so a change of tab searches for
   * this word and not for half-typed letters.
   */
  #word = '';
  #pause?: ReturnType<typeof setTimeout>;
  #typed = 0;

  constructor() {
    // The timer is cleared on destroy, since `field()` must not be read once the view is gone.
    const focus = setTimeout(() => this.field().focus(), FOCUS_AFTER);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(focus);
      clearTimeout(this.#pause);
    });
    void this.#initWord();
    // Without a chosen search the `&&` ends here and nothing is loaded.
    afterAbsence(() => this.results.choice() && this.results.refresh());
  }

  /** A word that was tapped doesn't come this way. */
  protected inputChange(word: string): void {
    this.inputWord.set(word);
    clearTimeout(this.#pause);
    this.#pause = setTimeout(() => void this.#fuzzySearch(), PAUSE);
  }

  protected clearModel(): void {
    this.#leaveTyping();
    this.inputWord.set('');
    this.results.clear(null);
  }

  protected clearCach(): void {
    this.#home.clearHistoryWord(HISTORY);
    this.catchWords.set([]);
  }

  protected keySearch(word: string): void {
    this.inputWord.set(word);
    this.searchInit();
  }

  protected searchInit(): void {
    // A word of nothing but spaces starts no search; any other is kept as typed.
    if (!this.inputWord().trim()) return;
    // The same word may be asked for again, and that may fail.
    if (this.#word !== this.inputWord()) this.tabs.set([]);
    this.#word = this.inputWord();
    this.#show(SearchType.all);
  }

  protected changeTab(type: number): void {
    if (type !== this.searchType()) this.#show(type);
  }

  /**
   * Typing is left first, or a late suggestion answer would clear the results that are about to
   * load. Word and type travel together as the list's choice, so `#search` gets both back with
   * each page.
   */
  #show(type: number): void {
    this.#leaveTyping();
    this.searchType.set(type);
    this.results.first({ word: this.#word, type }).catch((error: unknown) => tellFailure(this.#alertService, error));
  }

  async #search(page: number, search: Search, isNewest: () => boolean): Promise<ListPage<SearchSection, Search>> {
    const { word = '', type = SearchType.all } = search ?? {};
    const { result = [] } = withTypes(accepted(await this.#home.searchForContent<SearchAnswer>(word, type, page)), SEARCH_FIELDS);
    // An answer that was overtaken by a newer search must not touch the history or the tabs.
    if (isNewest()) this.#found(word, type, result);
    // The list over everything has a single page. For one kind the first section's mark decides:
    // `tagCode` 4 means another page, while 2 or an empty result ends the list.
    return { rows: result, hasNext: type !== SearchType.all && result[0]?.tagCode === NEXT_PAGE };
  }

  #found(word: string, type: number, sections: readonly SearchSection[]): void {
    // A word that found nothing doesn't enter the history.
    if (sections.length) this.#home.cacheWord(HISTORY, word);
    this.catchWords.set(this.#home.getHistoryWord(HISTORY));
    // The tabs come from the answer over everything alone; building them from the answer of one
    // tab would drop the other kinds.
    if (type !== SearchType.all) return;
    this.tabs.set([ALL, ...sections.map(({ resultType, tab }) => ({ type: resultType, label: tab }))]);
    void this.#markMatches(sections);
  }

  /** Videos and animations; the rows do without them until they are known. */
  async #markMatches(sections: readonly SearchSection[]): Promise<void> {
    const groups = sections.flatMap(section => (section.resultType === SearchType.matches ? section.resultList : []));
    await Promise.all(
      ([1, 2] as const).map(async raceType => {
        // The data service is asked for one race type at a time. Sport 1 goes to race type 1 and
        // any other value to 2, and a type without matches sends no request.
        const rows = groups
          .filter(({ sport }) => (Number(sport) === FOOTBALL ? 1 : 2) === raceType)
          .flatMap(({ list }) => list.map(({ leagueMatchId }) => ({ matchId: leagueMatchId })));
        if (!rows.length) return;
        // The lookups below read from the service and not from this call's result, so the wait has
        // to come first.
        await this.#data.getVideoAndCartoonInfo(rows, raceType);
        const found = rows.map(({ matchId }): [string, MatchMedia] => [
          String(matchId),
          { is_video: this.#data.hasVideo(matchId, raceType), is_cartoon: this.#data.hasCartoon(matchId, raceType) },
        ]);
        // The two race types finish in either order, so each adds to the newest map; setting a map
        // built earlier could lose what the other one found. The keys are strings because the rows
        // look matches up by `String(leagueMatchId)`.
        this.media.update(known => new Map([...known, ...found]));
      }),
    );
  }

  async #initWord(): Promise<void> {
    // A failure is only logged: the page works without hot words and keeps its default
    // placeholder.
    const answer = await this.#home.queryHomeHotSearch().catch((error: unknown) => console.error(error));
    if (!answer?.isSuccess) return;
    if (answer.inputWords) this.placeholder.set(answer.inputWords);
    // An entry without a word becomes an empty array, which `flatMap` drops.
    this.hotWords.set((answer.hotWords ?? []).flatMap(({ keyWord }) => keyWord ?? []));
  }

  async #fuzzySearch(): Promise<void> {
    const typed = ++this.#typed;
    const word = this.inputWord();
    const isBlank = !word.trim();
    const answer = isBlank
      ? undefined
      : await this.#home.searchByWords<SuggestionsAnswer>(word).catch((error: unknown) => console.error(error));
    // The number has moved on if newer letters were asked for or typing was left. With request 3
    // under way, submitting a word raises the count to 4, and answer 3 is dropped.
    if (typed !== this.#typed) return;
    this.results.clear(null);
    // Blank input gives undefined, meaning no suggestions at all; a failed request or an answer
    // without a list gives an empty list.
    this.suggestions.set(isBlank ? undefined : (answer?.list ?? []).map(({ keyWord }) => keyWord));
  }

  /** What is still on its way for typed letters comes too late. */
  #leaveTyping(): void {
    // Both steps are needed: clearing the timer stops a request not yet sent, and raising the
    // count discards one already under way.
    clearTimeout(this.#pause);
    this.#typed++;
    this.suggestions.set(undefined);
  }
}
