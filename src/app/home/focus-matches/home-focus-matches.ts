/*
 * Loads the configured matches of both sports, turns them into cards and keeps their scores
 * current. A change of the configuration starts a full load, which joins records to
 * configurations, lets shownMatches choose and then adds ranks and animations. While the block is
 * shown, a poll either repeats a failed load or merges live scores into the matches that are not
 * over. All of these write to one signal of matches, from which cards and pages are computed.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { RfcDirective } from '@app/core/statistics/rfc';
import { pollWhile } from '@app/core/screens/poll-while';
import { BtDataService, type LiveScoreAnswer } from '@app/core/sports/bt-data-service';
import type { SportsMatch } from '@app/core/sports/match-row';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { Slides } from '@app/ui/slides/slides';

import { HomeService } from '../home-service';
import type { HomeModule, RaceConfig } from '../records';
import { type FocusMatch, type FocusView, focusView, isOver, type MatchExtras, shownMatches, sportOf } from './focus-match';

/**
 * The lists come grouped under keys that are not used here; the groups are flattened into one.
 */
type Matches = SportsAnswer & { matchListMap?: Record<string, SportsMatch[]> };
/**
 * Keyed by fxid, unlike the live scores, which are keyed by matchId.
 */
type Extras = SportsAnswer & { matchJuheInfoByIdMapResp?: Record<string, MatchExtras | undefined> };

const INNER_PAGE = 1;
const FOOTBALL_SCORES = 14;

/** Today's matches that the editors chose, with their scores as they stand. */
@Component({
  selector: 'home-focus-matches',
  imports: [Icon, RfcDirective, Slides, TeamLogo],
  templateUrl: './home-focus-matches.html',
  styleUrl: './home-focus-matches.css',
  host: { '[hidden]': 'modelItem() && !configs().length' },
})
export class HomeFocusMatchesComponent {
  readonly #data = inject(BtDataService);
  readonly #home = inject(HomeService);
  readonly #nav = inject(NavService);
  /**
   * A frequency that is missing or 0 falls back to ten seconds.
   */
  readonly #period = inject(AppConfig).scoreFreq || 10_000;

  /** Missing until the page knows its blocks. */
  readonly modelItem = input.required<HomeModule | undefined>();
  readonly shown = input(false);

  protected readonly configs = computed(() => this.modelItem()?.raceConfigs ?? []);
  /**
   * Failed means that at least one sport could not be loaded; matches of the other may be on show
   * all the same.
   */
  protected readonly state = signal<'waiting' | 'loaded' | 'failed'>('waiting');
  readonly #matches = signal<readonly FocusMatch[]>([]);
  protected readonly cards = computed(() => this.#matches().map(focusView));
  /**
   * Two cards to a page, so five cards make three pages.
   */
  protected readonly pages = computed(() => Math.ceil(this.cards().length / 2));
  /**
   * A failure keeps the poll going even without matches; otherwise one match that is not over is
   * enough.
   */
  readonly #isOpen = computed(() => this.state() === 'failed' || this.#matches().some(focus => !isOver(focus)));
  /**
   * Number of the latest load, by which an older one notices that it has been overtaken.
   */
  #run = 0;

  constructor() {
    effect(() => {
      // Read outside untracked, so that the configuration is what restarts the effect. Signals
      // touched while the load starts do not become dependencies.
      const configs = this.configs();
      untracked(() => void this.#load(configs));
    });
    // Ends by itself once every match is over. What could not be loaded is asked for again.
    pollWhile(
      computed(() => this.shown() && this.#isOpen()),
      this.#period,
      () => (this.state() === 'failed' ? this.#load(this.configs()) : this.#refresh()),
    );
  }

  protected toScores(): void {
    this.#home.stateGo(INNER_PAGE, FOOTBALL_SCORES);
  }

  protected open({ focus }: FocusView): void {
    void this.#nav.push(matchPage(focus.sport), { fxId: focus.config.fxid });
  }

  async #load(configs: readonly RaceConfig[]): Promise<void> {
    // Raised before the check for an empty configuration, so that clearing the block also outdates
    // a load still under way.
    const run = ++this.#run;
    if (!configs.length) {
      this.#matches.set([]);
      this.state.set('waiting');
      return;
    }
    // A race for which sportOf gives undefined lands in neither list and is never asked for.
    const ids = (sport: 1 | 2): RaceConfig['fxid'][] => configs.filter(config => sportOf(config) === sport).map(({ fxid }) => fxid);
    const [football, basketball] = [ids(1), ids(2)];
    // The failure of one sport must not hide the other's matches.
    const answers = await Promise.allSettled([
      football.length ? this.#data.getFtMatchListByIds<Matches>(football).then(sportsData) : undefined,
      basketball.length ? this.#data.getBkMatchListByIds<Matches>(basketball).then(sportsData) : undefined,
    ]);
    // Newer configurations may have come during the wait; their load alone may write the result.
    if (run !== this.#run) return;
    const hasFailed = answers.some(({ status }) => status === 'rejected');
    // Ids may be numbers or strings, so both sides of the lookup are turned into strings: 7 and
    // '7' meet.
    const records = new Map(
      answers
        .flatMap(answer => (answer.status === 'fulfilled' ? Object.values(answer.value?.matchListMap ?? {}).flat() : []))
        .map(match => [String(match.qtMatchId), match]),
    );
    // Walks the configurations, not the answers, which keeps the editors' order. An entry without
    // a known sport or a record is left out.
    const found = configs.flatMap((config): FocusMatch[] => {
      const [sport, match] = [sportOf(config), records.get(String(config.fxid))];
      return sport && match ? [{ config, sport, match }] : [];
    });
    // A refresh that failed leaves what is there.
    if (records.size || !hasFailed) this.#matches.set(shownMatches(found, configs.length, Date.now()));
    // Set even when matches of the other sport were found, so the next tick loads both sports
    // again.
    this.state.set(hasFailed ? 'failed' : 'loaded');
    // Started after the matches are in place, because the extras are merged into those present
    // when the answer arrives. Nothing waits for them.
    if (football.length) void this.#addExtras(this.#data.getHomeFtMatchInfo<Extras>(football));
    if (basketball.length) void this.#addExtras(this.#data.getHomeBkMatchInfo<Extras>(basketball));
  }

  /** Ranks and animations. The cards do without them. */
  async #addExtras(request: Promise<Extras>): Promise<void> {
    const extras = (await quietly(request))?.matchJuheInfoByIdMapResp ?? {};
    // A match without an entry keeps the extras it had, so the football answer does not wipe those
    // of basketball.
    this.#matches.update(matches => matches.map(focus => ({ ...focus, extras: extras[focus.config.fxid] ?? focus.extras })));
  }

  async #refresh(): Promise<void> {
    // Matches that are over are no longer asked about; their last score stays.
    const open = this.#matches().filter(focus => !isOver(focus));
    const ids = (sport: 1 | 2): SportsMatch['matchId'][] => open.filter(focus => focus.sport === sport).map(({ match }) => match.matchId);
    const [football, basketball] = [ids(1), ids(2)];
    // A sport without open matches contributes 0, which Promise.all passes through without a
    // request.
    await Promise.all([
      football.length && this.#take(this.#data.queryTimelyMatchInfo(football)),
      basketball.length && this.#take(this.#data.queryTimelyBkMatchInfo(basketball)),
    ]);
  }

  async #take(request: Promise<LiveScoreAnswer>): Promise<void> {
    const scores = (await quietly(request))?.matchIdLiveMap ?? {};
    // Merges into the matches present now, not those at the time of asking, so an answer that
    // comes after a new load cannot bring back old cards.
    this.#matches.update(matches =>
      matches.map(focus => {
        const live = scores[focus.match.matchId];
        // Live fields win over the loaded ones, and fields the answer lacks stay. The spread makes
        // new objects, leaving the earlier ones unchanged.
        return live ? { ...focus, match: { ...focus.match, ...live } } : focus;
      }),
    );
  }
}

/** The answer when it has data; a failure is only logged. */
async function quietly<T extends SportsAnswer>(request: Promise<T>): Promise<T | undefined> {
  // The await inside the try catches a rejected request as well as an error thrown by sportsData.
  // Callers get undefined and fall back to an empty map, which changes no match.
  try {
    return sportsData(await request);
  } catch (error) {
    console.error(error);
    return undefined;
  }
}
