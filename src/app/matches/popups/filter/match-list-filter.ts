/*
 * Offers leagues and lines as options to mark and answers with the filter that results. `simple`
 * sets off the load, the loaded options give both the groups on show and the first marks, and the
 * buttons then change only the marks. Marks are the option objects themselves; they become ids and
 * handicaps again when the popup is confirmed. Without a confirmation the answer is null.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { FOOTBALL, type RaceType } from '@app/core/sports/sport';
import { PullDownCloseDirective } from '@app/ui/gestures/pull-down-close';
import { Icon } from '@app/ui/icon/icon';
import { codeText } from '@app/ui/pipes/code-text-pipe';
import { Segment } from '@app/ui/strips/segment';
import { Tabs } from '@app/ui/strips/tabs';

import type { MatchListFilter } from '../../data/match-records';
import { MatchScoreService } from '../../data/match-score-service';
import { type FilterOption, type FilterOptions, groupWithFirstLetter, listsOf, type OptionGroup, optionsOf } from './filter-choice';

/** Narrows a score list to leagues and, in football, to handicap and goal lines. */
@Component({
  selector: 'match-list-filter',
  imports: [Icon, PullDownCloseDirective, Segment, Tabs],
  templateUrl: './match-list-filter.html',
  styleUrl: './match-list-filter.css',
})
export class MatchListFilterComponent {
  readonly #alertService = inject(AlertService);
  readonly #matchScoreService = inject(MatchScoreService);
  readonly #config = inject(AppConfig);

  readonly filterParams = input.required<MatchListFilter>();
  readonly raceType = input.required<RaceType>();
  readonly modalId = input<string>();

  protected readonly lineWord = codeText('P2K3');
  protected readonly waiting = Array.from({ length: 18 });
  /**
   * `Number` lets a race type that arrives as text compare like a number.
   */
  protected readonly isFootball = computed(() => Number(this.raceType()) === FOOTBALL);
  protected readonly hasLines = computed(() => this.isFootball() && this.#config.showWaiwei);
  protected readonly shouldGroup = computed(() => this.isFootball() && Number(this.filterParams().game) === 0);

  /** 1 by league, 2 by handicap and goal line. */
  protected readonly filterType = signal<1 | 2>(1);
  /**
   * Starts from the filter and is then the user's to change; new `filterParams` set it back.
   */
  protected readonly simple = linkedSignal(() => this.filterParams().simple);
  /** The button that was just tapped: 1 all, 2 the others. */
  protected readonly buttonClick = signal<0 | 1 | 2>(0);
  /**
   * Loads anew whenever `simple` changes. When two requests overlap, the answer for the earlier
   * choice is dropped, so the options fit the button that is chosen.
   */
  readonly #options = new LatestAnswer(
    () => this.simple(),
    simple => this.getLeagueList(simple),
    error => void tellFailure(this.#alertService, error),
  );
  protected readonly loading = this.#options.loading;
  /** Absent until they are loaded. */
  protected readonly filterData = this.#options.value;
  /**
   * Writable, but worked out afresh from `filterParams` when other options arrive, because the old
   * objects are not in the new lists. Marks made before a change of `simple` are therefore gone
   * once the new options are there.
   */
  protected readonly marked = linkedSignal<ReadonlySet<FilterOption>>(() => {
    const options = this.filterData();
    return options ? optionsOf(this.filterParams(), options) : new Set();
  });
  protected readonly groups = computed(() => this.#groups());

  protected changeFilter(filterType: number): void {
    this.filterType.set(filterType === 2 ? 2 : 1);
  }

  protected changeSimple(simple: 0 | 1): void {
    this.simple.set(simple);
  }

  protected chooseOne(option: FilterOption): void {
    this.#invert([option]);
  }

  /**
   * Adds the options on show to the marks, so what was marked under the other `filterType` stays.
   */
  protected chooseAllList(): void {
    this.marked.update(marked => new Set([...marked, ...this.#shownOptions()]));
    this.#press(1);
  }

  /**
   * Touches only the options on show: with 1 of 3 leagues marked the other 2 are marked
   * afterwards, and the lines keep their marks.
   */
  protected reverseAllList(): void {
    this.#invert(this.#shownOptions());
    this.#press(2);
  }

  /**
   * Until options are loaded `lists` is undefined and spreads to nothing, so the filter's own
   * lists remain. Once loaded, `listsOf` replaces all three, and a kind that is marked completely
   * becomes an empty list.
   */
  protected closeConfirm(confirmed = false): void {
    const options = this.filterData();
    const lists = options && listsOf(this.marked(), options);
    const answer = confirmed ? { ...this.filterParams(), ...lists, simple: this.simple() } : null;
    void this.#alertService.closeDialog(this.modalId(), answer);
  }

  /**
   * The lists go out empty, so the request does not depend on what was chosen before. `simple`
   * comes as an argument to tie the answer to the choice that asked for it.
   */
  async getLeagueList(simple: 0 | 1): Promise<FilterOptions | undefined> {
    const filter = { ...this.filterParams(), simple, leagueIdList: [], asiaList: [], bigsmallList: [] };
    const answer = await this.#matchScoreService.getMatchListFilterByDate(this.raceType(), filter, [], 1, 1);
    // A refusal leaves the choice as it was, without a word.
    if (sportsOutcome(answer) === 'refused') return undefined;
    const { leagueList = [], asiaList = [], bigsmallList = [] } = answer;
    return { leagueList, asiaList, bigsmallList };
  }

  #groups(): OptionGroup[] {
    const { leagueList = [], asiaList = [], bigsmallList = [] } = this.filterData() ?? {};
    // One filled list is enough to show both headings; with neither filled there is no group at
    // all.
    if (this.filterType() === 2) {
      const lines = [
        { name: '让球' + this.lineWord, options: asiaList },
        { name: '进球数' + this.lineWord, options: bigsmallList },
      ];
      return lines.some(({ options }) => options.length) ? lines : [];
    }
    if (this.shouldGroup()) return groupWithFirstLetter(leagueList);
    // Without grouping all leagues stand in a single group with no name, and an empty list gives
    // no group.
    return leagueList.length ? [{ name: '', options: leagueList }] : [];
  }

  /**
   * A main league stands in two groups. Without the set `#invert` would flip it twice and leave it
   * as it was.
   */
  #shownOptions(): FilterOption[] {
    return [...new Set(this.groups().flatMap(({ options }) => options))];
  }

  #invert(options: readonly FilterOption[]): void {
    this.marked.update(marked => {
      // The signal needs a new set to notice the change. `delete` answers false for an option that
      // was not marked, which is then added.
      const inverted = new Set(marked);
      for (const option of options) if (!inverted.delete(option)) inverted.add(option);
      return inverted;
    });
  }

  /**
   * Keeps the tapped button lit for 200 ms.
   */
  #press(button: 1 | 2): void {
    this.buttonClick.set(button);
    setTimeout(() => this.buttonClick.set(0), 200);
  }
}
