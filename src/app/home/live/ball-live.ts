/*
 * Keeps one sport's running and later matches up to date while the page is shown, with one of them
 * chosen. Answers with lists and answers with scores both end in liveList, from which the views,
 * the chosen view and the media mode are derived. The choice is held as an id, so it survives when
 * rows are replaced by newer copies. Choosing a match asks for its video and chat count and
 * remembers it in the list service. A full refresh chooses anew, while the reload by the clock
 * chooses only when the match has left the list.
 */
import { Component, computed, DestroyRef, inject, input, linkedSignal, output, signal } from '@angular/core';

import { MatchRedPacketsService } from '@app/activities';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { sportsData, sportsOutcome } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { pollWhile } from '@app/core/screens/poll-while';
import { whileShown } from '@app/core/screens/shown-page';
import { untilShown } from '@app/core/screens/until-shown';
import { FOOTBALL, type RaceType } from '@app/core/sports/sport';
import type { MatchMediaInfo } from '@app/live';
import { MatchStandingFootballComponent } from '@app/match_detail_football';
import { LiveListService, MatchListUtilsService, type MatchRow, MatchScoreService } from '@app/matches';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { ScrollPreventRefreshDirective } from '@app/ui/gestures/scroll-prevent-refresh';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { SortTabs } from '../blocks/sort-tabs';
import { EmbeddedMatchList } from '../league-matches/embedded-match-list';
import { LiveMedia } from './live-media';
import { liveView, mediaMode, type MediaMode } from './live-view';
import { QuarterTable } from './quarter-table';

/**
 * In milliseconds: six score requests fall into the time between two list requests.
 */
const SCORES = 10_000;
const LISTS = 60_000;
/** Tabs of the match pages. */
const Tab = { analysis: 0, chat: 5, events: 6 } as const;

/** Today's broadcasts of one sport: what is on, with one match to watch, and what comes later. */
@Component({
  selector: 'ball-live',
  imports: [
    AutoScrollDirective,
    DateFormatPipe,
    EmbeddedMatchList,
    EmptyBlock,
    Icon,
    LiveMedia,
    MatchStandingFootballComponent,
    QuarterTable,
    ScrollPreventRefreshDirective,
    SortTabs,
    TeamLogo,
  ],
  templateUrl: './ball-live.html',
  styleUrl: './ball-live.css',
})
export class BallLive {
  readonly #lists = inject(LiveListService);
  readonly #scores = inject(MatchScoreService);
  readonly #utils = inject(MatchListUtilsService);
  readonly #nav = inject(NavService);
  readonly #redPackets = inject(MatchRedPacketsService);
  readonly #life = inject(DestroyRef);

  readonly raceType = input.required<RaceType>();
  readonly shown = input(false);
  readonly onChangeRace = output<{ target: number }>();

  /** The day that the lists are of. */
  protected readonly time = signal(Date.now());
  protected readonly sports = [
    { index: 1, name: '足球' },
    { index: 2, name: '篮球' },
  ];

  readonly liveList = signal<readonly MatchRow[]>([]);
  readonly liveTimeList = signal<readonly MatchRow[]>([]);
  readonly loading = signal(true);
  protected readonly failed = signal(false);
  protected readonly views = computed(() => this.liveList().map(match => liveView(match, this.raceType())));
  /** One that has ended stays in the list for a moment. */
  protected readonly playing = computed(() => this.views().filter(({ isOver }) => !isOver).length);
  /** A single match needs no choice. */
  protected readonly only = computed(() => (this.views().length === 1 ? this.views()[0] : undefined));

  readonly #selectedId = signal('');
  /**
   * Undefined once the chosen match has left the list, which is how #reload knows that it must
   * choose another. Ids are compared as text, since the choice is kept as text.
   */
  readonly selected = computed(() => this.views().find(({ match }) => String(match.matchId) === this.#selectedId()));
  protected readonly video = signal<MatchMediaInfo | undefined>(undefined);
  protected readonly number = signal(0);
  /** The goals of some football matches let red packets rain. */
  protected readonly redPacket = computed(() =>
    this.raceType() === FOOTBALL ? this.#redPackets.getRedPacketMatche(this.#selectedId()) : undefined,
  );

  /** On a hidden page nothing plays. */
  protected readonly mode = linkedSignal<{ id: string; mode: (before: MediaMode) => MediaMode }, MediaMode>({
    // All four are read up front, so a change of any one works out the mode again. The mode before
    // isn't known here, so a function that takes it is handed on to the computation.
    source: () => {
      const [view, video, shown, raceType] = [this.selected(), this.video(), this.shown(), this.raceType()];
      return {
        id: this.#selectedId(),
        // Being hidden outweighs the rest. On a shown page without a chosen row there is nothing
        // to fill the area with.
        mode: before => (!shown ? 'card' : view ? mediaMode(view, raceType, !!video?.is_video, before) : 'none'),
      };
    },
    // The mode before counts only for the same match. Another id starts from 'none'; otherwise a
    // match without a video would inherit the player of the last one.
    computation: ({ id, mode }, before) => mode(before?.source.id === id ? before.value : 'none'),
  });

  /**
   * The number of the latest list request; answers to earlier ones are dropped.
   */
  #run = 0;

  constructor() {
    // Only the first showing loads everything. When the page comes back, its rows and choice are
    // still there and the polls carry on from them.
    let isLoaded = false;
    const shown = computed(() => this.shown());
    whileShown(shown, () => {
      if (!isLoaded) void this.doRefresh();
      isLoaded = true;
      return () => undefined;
    });
    pollWhile(shown, SCORES, () => this.#getLiveScore());
    pollWhile(shown, LISTS, () => this.#reload());
    // The condition yields the id and not just true, so its value changes with the chosen match
    // too. It is falsy on a hidden page, for basketball and while no match is chosen.
    whileShown(
      computed(() => this.shown() && this.raceType() === FOOTBALL && this.#selectedId()),
      () => {
        this.#redPackets.setRedPacketRainMatch(this.#selectedId());
        return () => this.#redPackets.stopRedPacketSubscribe();
      },
    );
  }

  /** Loads everything anew, the chosen match's video and chat count too. */
  async doRefresh(refresher?: Pick<HTMLIonRefresherElement, 'complete'>): Promise<void> {
    this.loading.set(true);
    await this.#getMatchInfo();
    // selectMatch ignores the id that is already chosen, so without this a refresh would leave the
    // same match with its old video and count. It waits for the lists, so the old choice stays
    // visible until then.
    this.#selectedId.set('');
    this.#autoSelect();
    this.loading.set(false);
    await refresher?.complete();
  }

  protected selectMatch(match: MatchRow): void {
    const id = String(match.matchId);
    if (id === this.#selectedId()) return;
    this.#selectedId.set(id);
    // #autoSelect looks here first after a refresh, or when the chosen match is gone.
    this.#lists.todayMatchSelected = match;
    // The last match's video must not stand under this one while the new answer is on its way.
    this.video.set(undefined);
    void this.#getVideo(id);
    void this.#getChatroomInfo(id);
  }

  protected toMatch(tab: number): void {
    const matchId = this.#selectedId();
    if (matchId) void this.#nav.push(matchPage(this.raceType()), { matchId, tab });
  }
  protected readonly tab = Tab;

  protected showRedPacketRule(): void {
    void this.#redPackets.showRedPacketRule();
  }

  protected toMatchList(): void {
    this.#nav.popToRoot(this.raceType() === FOOTBALL ? 'ZqMatchListPage' : 'BkMatchListPage');
  }

  async #reload(): Promise<void> {
    await this.#getMatchInfo();
    if (!this.selected()) this.#autoSelect();
  }

  /** A failure leaves what is there, and so does an answer without a list. */
  async #getMatchInfo(): Promise<void> {
    // Suppose request 1 still waits when request 2 starts: #run is then 2, so the answer or
    // failure of request 1 changes nothing, whichever of the two ends first.
    const run = ++this.#run;
    try {
      const [live, later] = await this.#queryLists();
      if (run !== this.#run) return;
      this.failed.set(false);
      this.time.set(Date.now());
      // An empty list does replace the old one, since an empty array is truthy; only a missing one
      // leaves the rows as they are.
      if (live) this.liveList.set(live);
      if (later) this.liveTimeList.set(later);
    } catch (error) {
      console.error(error);
      if (run === this.#run) this.failed.set(true);
    }
  }

  async #queryLists(): Promise<[live?: MatchRow[], later?: MatchRow[]]> {
    if (this.raceType() === FOOTBALL) {
      const answer = await this.#lists.queryFtBallLiveList();
      return [answer.liveMatchList, answer.liveScheduleMatchList];
    }
    const answer = await this.#lists.queryBkBallLiveList();
    return [answer.bkLiveMatchList, answer.bkLiveScheduleMatchList];
  }

  /** The match that the user looked at last, as long as it is on. */
  #autoSelect(): void {
    // With nothing remembered this is the text 'undefined', which equals no numeric id, so the
    // first row is taken. An empty list leaves the choice as it was.
    const known = String(this.#lists.todayMatchSelected?.matchId);
    const match = this.liveList().find(({ matchId }) => String(matchId) === known) ?? this.liveList()[0];
    if (match) this.selectMatch(match);
  }

  async #getLiveScore(): Promise<void> {
    // The empty array makes flatMap drop rows whose id is 0 or missing.
    const ids = this.liveList().flatMap(({ matchId }) => matchId || []);
    if (!ids.length) return;
    // A failure is logged and turns into undefined, so the rows keep the scores they have.
    const answer = await this.#scores.queryTimelyMatchInfo(this.raceType(), ids).catch((error: unknown) => console.error(error));
    if (!answer || sportsOutcome(answer) !== 'ok') return;
    const scores = answer.matchIdLiveMap ?? {};
    // Merges into the rows as they are now, since a new list may have come during the wait. Fields
    // of the answer win: a row with status 12 and an entry with 14 becomes 14, its names
    // untouched. Rows without an entry stay the same objects.
    this.liveList.update(rows => rows.map(row => (scores[row.matchId] ? { ...row, ...scores[row.matchId] } : row)));
  }

  async #getVideo(id: string): Promise<void> {
    type Answer = { data?: Record<string, MatchMediaInfo | undefined> };
    await untilShown(async () => {
      // By the time this runs the component may be gone or another match chosen; then there is
      // nothing to ask for.
      if (this.#life.destroyed || id !== this.#selectedId()) return;
      const answer = sportsData(await this.#utils.getVideoAndCartoonInfoWithIds<Answer>([id], this.raceType()));
      // Checked again after the wait, or the video of match 1 could land under match 2. An answer
      // without this id sets undefined, the same as not known.
      if (id === this.#selectedId()) this.video.set(answer?.data?.[id]);
    });
  }

  async #getChatroomInfo(id: string): Promise<void> {
    const answer = await this.#scores.getChatroomOnlineCountApi(id, this.raceType()).catch((error: unknown) => console.error(error));
    // A late answer for a match that is no longer chosen is dropped; an accepted one without a
    // count shows as 0.
    if (id === this.#selectedId() && answer && sportsOutcome(answer) === 'ok') this.number.set(answer.online ?? 0);
  }
}
