/*
 * Searches experts by name and, until an answer is there, offers hot users and earlier words. A
 * search stores its word in a signal, loads the first page through the paged list and switches the
 * view only if that word is still the current one. The service keeps the earlier words; this page
 * holds a copy that it reads again after each change. Opening a result also reports the click.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { SearchBar } from '@app/ui/fields/search-bar';
import { SearchWords } from '@app/ui/fields/search-words';
import { ListEnd } from '@app/ui/lists/list-end';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { ExpertSearchService } from './expert-search-service';
import type { ExpertSearchRow, HotUserRow } from './search-types';

/** A shorter page is the last one. */
const FULL_PAGE = 5;
/**
 * Experts of this level have a page of their own.
 */
const VIDEO_EXPERT = 14;

/** Finds experts by their names. */
@Component({
  selector: 'page-expert-search',
  imports: [IonContent, IonHeader, LevelIcon, ListEnd, SearchBar, SearchWords, UserIconComponent],
  templateUrl: './expert-search-page.html',
  styleUrl: './expert-search-page.css',
})
export class ExpertSearchPage {
  readonly #expertSearchService = inject(ExpertSearchService);
  readonly #nav = inject(NavService);

  /** 1 finds only those who sell tips. */
  readonly type = input<string>();
  /**
   * An empty or missing parameter counts as "0". The value goes into the search and the hot users
   * alike.
   */
  readonly #type = computed(() => this.type() || '0');
  protected readonly placeholder = computed(() => (this.#type() === '1' ? '请输入红人昵称' : '请输入专家或红人昵称'));

  protected readonly word = signal('');
  protected readonly nameOf = ({ account }: HotUserRow): string => account;
  /** An answer is on screen, in place of hot users and earlier words. */
  protected readonly hasSearch = signal(false);
  protected readonly hotUsers = signal<HotUserRow[]>([]);
  protected readonly historyWords = signal<string[]>([]);
  protected readonly list = new PagedList<ExpertSearchRow, string>(async (page, word) => {
    const rows = await this.#expertSearchService.searchUser(word, this.#type(), page);
    // The answer doesn't tell whether more follows, so the row count decides: 5 rows ask for
    // another page, 4 end the list. If the last page is exactly full, one further request returns
    // nothing.
    return { rows, hasNext: rows.length >= FULL_PAGE };
  });

  /**
   * Ionic calls this whenever the page is about to show, also on the way back from an expert, so
   * both lists are renewed each time. If the hot users fail, the earlier ones stay.
   */
  ionViewWillEnter(): void {
    this.#readHistory();
    this.#expertSearchService.queryHotUser(this.#type()).then(
      users => this.hotUsers.set(users),
      (error: unknown) => console.error('hot users', error),
    );
  }

  /**
   * Runs for the typed word or for one passed in, such as an earlier word. A failure is only
   * logged: the view doesn't switch and the word isn't remembered.
   */
  protected async search(word = this.word()): Promise<void> {
    if (!word) return;
    // Puts a passed word into the field as well; the comparison after the load relies on it.
    this.word.set(word);
    try {
      await this.list.first(word);
    } catch (error) {
      console.error('search', error);
      return;
    }
    // A newer search has overtaken this one, or is being typed.
    if (this.list.loading() || word !== this.word()) return;
    this.hasSearch.set(true);
    // Only a word whose search was answered is stored, and the copy on screen must be read again
    // afterwards.
    this.#expertSearchService.cacheWord(word);
    this.#readHistory();
  }

  protected openExpert({ memberId }: HotUserRow): void {
    void this.#nav.push('ExpertHomePage', { expertId: memberId });
  }

  /**
   * Returns to the hot users and earlier words; the word and the loaded rows stay.
   */
  protected setSearch(): void {
    this.hasSearch.set(false);
  }

  protected clearHistory(): void {
    this.#expertSearchService.clearHistoryWord();
    this.historyWords.set([]);
  }

  protected goDetail({ memberId, level, expertLevel }: ExpertSearchRow): void {
    // `||` rather than `??`, so a level of 0 also falls back to `expertLevel`. With `level` 0 and
    // `expertLevel` 14 the video page opens.
    const known = level || expertLevel;
    void this.#nav.push(known === VIDEO_EXPERT ? 'VideoExpertHome' : 'ExpertHomePage', { expertId: memberId });
    this.#expertSearchService.addClick(memberId, known);
  }

  #readHistory(): void {
    this.historyWords.set(this.#expertSearchService.getHistoryWord());
  }
}
