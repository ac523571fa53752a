/*
 * Collects a match's events, highlights and team figures in signals from which the parts of the
 * tab are drawn. The first load, the polling during play and a pull all go through doRefresh,
 * which asks only for what the current tab needs, besides the highlights and the child components.
 * timelineOf joins events, highlights and match into rows again whenever one of them changes. A
 * failed request leaves the earlier data in place and sets at most a flag, so a short loss of
 * network doesn't empty the page.
 */
import { Component, computed, effect, inject, input, type OnInit, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { sportsData } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { whilePlaying } from '@app/core/screens/while-playing';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { FOOTBALL, type Id } from '@app/core/sports/sport';
import { SessionStorageService } from '@app/core/storage/storage-service';
import { TimelyScoreDataComponent } from '@app/live';
import { MatchDetailService } from '@app/matches';
import type { EventGif } from '@app/ui/match/event-gif-viewer/event-gif';
import { openEventGifs } from '@app/ui/match/event-gif-viewer/event-gif-viewer';
import { ListState } from '@app/ui/lists/list-state';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';

import type { FtMatchDetail } from '../ft-match-detail';
import { MatchDetailArrangeComponent } from '../line-up/match-detail-arrange';
import { MatchWeatherComponent } from '../weather/match-weather';
import { EventGifStrip } from './event-gif-strip';
import { EventLegend } from './event-legend';
import { EventTimeline } from './event-timeline';
import { MatchStandingFootballComponent } from './standing/match-standing-football';
import { NO_STANDING, standingGroups, TeamStanding, type TeamLeagueMatchStanding } from './team-standing';
import { type MatchEvent, timelineOf } from './timeline';

/** The parts of the tab. */
const Part = { events: 1, statistics: 2, lineUp: 3 } as const;

/**
 * Milliseconds between two refreshes.
 */
const REFRESH = 5000;

/** 赛况: what has happened in the match, kept current while it is in play. */
@Component({
  selector: 'match-detail-football-live-event',
  imports: [
    IonContent,
    IonRefresher,
    DateFormatPipe,
    ListState,
    VmoxRefresherContentComponent,
    Segment,
    TimelyScoreDataComponent,
    MatchDetailArrangeComponent,
    MatchWeatherComponent,
    EventGifStrip,
    EventLegend,
    EventTimeline,
    MatchStandingFootballComponent,
    TeamStanding,
  ],
  templateUrl: './match-detail-football-live-event.html',
  styleUrl: './match-detail-football-live-event.css',
})
export class MatchDetailFootballLiveEventComponent implements OnInit {
  readonly #matchDetail = inject(MatchDetailService);
  readonly #data = inject(MatchDataService);
  readonly #alert = inject(AlertService);
  readonly #session = inject(SessionStorageService);

  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  /** The highlight that the link to the page names. */
  readonly gif = input<string>();
  /**
   * While false, polling rests and a linked highlight isn't opened. The first load doesn't wait
   * for it.
   */
  readonly shown = input(false);

  /**
   * These children are undefined while the template doesn't render them, so each call to them
   * needs the optional chaining.
   */
  protected readonly standingComponent = viewChild(MatchStandingFootballComponent);
  protected readonly timelyScoreData = viewChild(TimelyScoreDataComponent);
  protected readonly matchFtWeather = viewChild(MatchWeatherComponent);
  protected readonly matchDetailArrange = viewChild(MatchDetailArrangeComponent);

  protected readonly Part = Part;
  protected readonly parts = ['事件', '统计', '阵容'];
  readonly tab = signal<number>(Part.events);
  readonly eventGifList = signal<readonly EventGif[]>([]);
  /**
   * Starts with empty groups and changes only when an answer holds both clubs.
   */
  readonly standingInfo = signal(NO_STANDING);
  /**
   * True only after a failed request. An answer without usable figures clears it, so the part then
   * reads as empty, not as failed.
   */
  protected readonly isStandingMissing = signal(false);
  protected readonly onlyShowScore = signal(false);

  protected readonly showWaiwei = inject(AppConfig).showWaiwei;
  /** No odds in play, as far as is known. */
  protected readonly noScoreData = signal(true);

  /** As they were told; nothing before the first answer. */
  readonly #events = signal<readonly MatchEvent[] | undefined>(undefined);
  /**
   * Matters only until the first answer; after that `state` finds #events set and no longer looks
   * at it.
   */
  readonly #failed = signal(false);
  /**
   * Depends on the match too, because the score markers take their text from its status and
   * scores.
   */
  protected readonly timeline = computed(() => timelineOf(this.#events() ?? [], this.eventGifList(), this.match()));
  /**
   * A missing status counts as 0, and negative ones count as before the match as well.
   */
  protected readonly isBefore = computed(() => (this.match().matchStatus ?? 0) <= 0);
  /** What stands in the place of the events. */
  protected readonly events = {
    state: computed(() => {
      // Rows win over all else, so a failed refresh doesn't hide them. An empty list from the
      // service is still an answer and gives 'empty', while undefined means that none has come
      // yet.
      if (this.timeline().eventList.length) return 'rows';
      return this.#events() ? 'empty' : this.#failed() ? 'failed' : 'waiting';
    }),
    refresh: () => this.#loadEvents(),
  };

  constructor() {
    // The status is passed as a function so that it is read anew: polling can begin at kick-off
    // without the page being opened again.
    whilePlaying(
      this.shown,
      FOOTBALL,
      () => this.match().matchStatus,
      REFRESH,
      () => this.doRefresh(),
    );
    // Each answer with highlights sets a new array and runs this again; the session mark in
    // #openLinkedGif keeps the viewer from opening twice. untracked keeps the signals read there
    // from becoming further triggers.
    effect(() => {
      if (this.shown() && this.eventGifList().length) untracked(() => this.#openLinkedGif());
    });
  }

  /**
   * The first load can't be in the constructor, because required inputs have no value there and
   * reading matchId would throw.
   */
  ngOnInit(): void {
    void this.doRefresh();
  }

  /** Everything that is on the tab. With the refresher after a pull, which it lets go when all is there. */
  async doRefresh(refresher?: HTMLIonRefresherElement): Promise<void> {
    // These three are started but not awaited, so a slow one doesn't hold up the refresher.
    void this.standingComponent()?.doRefresh();
    void this.timelyScoreData()?.getScoreData();
    void this.matchFtWeather()?.doRefresh();
    // Read before the requests start. The check after the highlights reads the tab anew, so events
    // are loaded only if their tab is open by then.
    const isLineUp = this.tab() === Part.lineUp;
    // #loadGifs catches its own errors, so the events are asked for even when the highlights fail.
    // The line-up gets true when no pull began the refresh.
    await Promise.all([
      isLineUp ? this.matchDetailArrange()?.doRefresh(!refresher) : this.getStangingData(),
      // Events are marked by their highlights.
      this.#loadGifs().then(() => (this.tab() === Part.events ? this.#loadEvents() : undefined)),
    ]);
    await refresher?.complete();
  }

  protected changeTab(tab: number): void {
    // Choosing the open tab again asks for nothing.
    if (tab === this.tab()) return;
    this.tab.set(tab);
    // Polling loads events only while their tab is open, so they may be old on return. The line-up
    // needs no call here.
    if (tab === Part.events) void this.#loadEvents();
    if (tab === Part.statistics) void this.getStangingData();
  }

  protected showBigGif(index: number | string): void {
    openEventGifs(this.#alert, this.eventGifList(), index, this.match()).catch(console.error);
  }

  async getStangingData(): Promise<void> {
    try {
      // Numbers that the service holds for both clubs come in one list, told apart by team id.
      const answer = sportsData(await this.#data.getTeamLeagueMatchStanding<TeamLeagueMatchStanding>(this.matchId()));
      const groups = standingGroups(answer?.list ?? [], this.match().homeTeamId);
      // With a club missing the groups are undefined, and the figures from an earlier answer stay.
      if (groups) this.standingInfo.set(groups);
      this.isStandingMissing.set(false);
    } catch (error) {
      console.warn('team standing', error);
      this.isStandingMissing.set(true);
    }
  }

  async #loadGifs(): Promise<void> {
    try {
      const answer = sportsData(await this.#matchDetail.queryMatchEventGif<EventGif>(this.matchId()));
      // No data keeps the former highlights, whereas data without a list empties them.
      if (answer) this.eventGifList.set(answer.list ?? []);
    } catch (error) {
      console.warn('event highlights', error);
    }
  }

  async #loadEvents(): Promise<void> {
    // Cleared first, so that a retry shows as waiting again.
    this.#failed.set(false);
    try {
      const answer = sportsData(await this.#matchDetail.queryMatchEvent<MatchEvent>(this.matchId()));
      // Without data the former events stay, or an empty list if there were none, which ends the
      // waiting.
      this.#events.update(events => (answer ? (answer.eventList ?? []) : (events ?? [])));
    } catch (error) {
      console.warn('match events', error);
      this.#failed.set(true);
    }
  }

  /** Once in the life of the app. */
  #openLinkedGif(): void {
    // The input is text, so '0' counts as given and the first highlight can be linked too.
    const index = this.gif();
    const key = `showGif${this.matchId()}${index}`;
    // A place that the list doesn't reach yet leaves no mark, so a later refresh with more
    // highlights can still open it.
    if (!index || !this.eventGifList()[Number(index)] || this.#session.get(key)) return;
    this.#session.set(key, '1');
    this.showBigGif(index);
  }
}
