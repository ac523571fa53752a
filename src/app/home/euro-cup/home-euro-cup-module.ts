/*
 * Shows a cup's matches, groups, favourites, experts and publications in one block of the home
 * tab, on top of what CupBlock provides. A refresh starts the side requests without waiting for
 * them, each filling a signal of its own, and awaits only the base class's part. The hooks arrange
 * and matchesChanged put pinned matches first and fetch a count for each large card. These counts
 * are asked for again on a timer while the block is shown. What the template displays is mostly
 * computed from the signals, so a late answer simply updates its own part.
 */
import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import {
  type ChampionOddsEntry,
  CupBlock,
  type CupExpertEntry,
  CupExpertRow,
  type CupMatch,
  cupMatchView,
  CupStrip,
  dayOf,
  EuroCupService,
  EuroMatchCard,
  quiet,
} from '@app/activities';
import { MINUTE } from '@app/core/dates/spans';
import { sportsData } from '@app/core/http/answers';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { whileShown } from '@app/core/screens/shown-page';
import type { Id } from '@app/core/sports/sport';
import { StandingsTable } from '@app/data_football';
import { InterpretationListComponent, type JieduListItem, ReplayListComponent, type SnsMsgInfo } from '@app/interpretations';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import { HomeVideoJdListComponent } from '../blocks/home-video-jd-list';
import { HomeService } from '../home-service';

/**
 * Compared with the round's name from the league statistics, character for character.
 */
const GROUP_STAGE = '小组赛';
/**
 * By place in the group: the first two rows are red, the third blue, and a fourth gets undefined,
 * so no colour.
 */
const COLOURS = ['--k-red', '--k-red', '--k-blue'];
const TOP = 3;
/**
 * An end index, not a count: slice(3, 7) yields at most four experts after the top three.
 */
const COMPACT = 7;
/** Tabs of the league's page. */
const LEAGUE = { schedule: 2, score: 3 };

/** The 2024 euro cup on the home tab: matches by day, the groups, who may win it, experts and what they publish. */
@Component({
  selector: 'home-euro-cup-module',
  imports: [
    CupExpertRow,
    CupStrip,
    EuroMatchCard,
    HomeVideoJdListComponent,
    Icon,
    InterpretationListComponent,
    NavPushDirective,
    ReplayListComponent,
    StandingsTable,
    TeamLogo,
    TeamNamePipe,
    UserIconComponent,
  ],
  templateUrl: './home-euro-cup-module.html',
  styleUrl: './home-euro-cup-module.css',
})
export class HomeEuroCupModuleComponent extends CupBlock {
  /**
   * Has to stand before leagueId, whose initializer already reads it; fields are set in the order
   * they are written.
   */
  protected override readonly service = inject(EuroCupService);
  readonly #home = inject(HomeService);
  readonly #controller = inject(NavController);

  /** The interpretations that the home tab has brought along. */
  readonly jdList = input<readonly JieduListItem[] | undefined>();
  /** Without any, the block's own, which stay until new ones come. */
  protected readonly jdList2 = linkedSignal<readonly JieduListItem[] | undefined, readonly JieduListItem[]>({
    source: this.jdList,
    // The value before includes one set by doRefresh, so an input that turns empty does not wipe
    // the list. A filled input replaces it.
    computation: (list, before) => (list?.length ? list : (before?.value ?? [])),
  });

  protected readonly leagueTab = LEAGUE;
  protected readonly leagueId = this.service.getEurocupLeagueId();
  protected readonly days = computed(() => this.dates().map(text => ({ name: dayOf(text).name })));
  /** Of three matches only the first is large, of four the first two. */
  readonly #large = computed(() => (this.matchList().length === 3 ? 1 : 2));
  /**
   * Three matches split into 1 large and 2 small, four into 2 and 2; a single match is large and
   * leaves no small one.
   */
  protected readonly large = computed(() => this.matchList().slice(0, this.#large()));
  protected readonly small = computed(() => this.matchList().slice(this.#large()).map(cupMatchView));
  /**
   * Keyed by countKey, that is by state and match, not by match alone.
   */
  readonly #counts = signal<Readonly<Record<string, number | undefined>>>({});

  protected readonly round = signal('');
  protected readonly isGroupStage = computed(() => this.round() === GROUP_STAGE);
  /**
   * Undefined until the chosen group has teams. The rows are copied, so the colour does not touch
   * the loaded records.
   */
  protected readonly rows = computed(() => this.groups()[this.group()]?.teams?.map((row, place) => ({ ...row, colour: COLOURS[place] })));
  protected readonly expertList = signal<readonly CupExpertEntry[]>([]);
  protected readonly experts = computed(() => this.expertList().slice(0, TOP));
  /** In a smaller form, with a smaller picture and without the cup's name. */
  protected readonly moreExperts = computed(() =>
    this.expertList()
      .slice(TOP, COMPACT)
      .map(expert => ({
        ...expert,
        icon: expert.icon?.replace('220_260', '160_160'),
        record: expert.record?.replace('欧洲杯', ''),
      })),
  );
  protected readonly rankList = signal<readonly ChampionOddsEntry[]>([]);
  protected readonly champions = computed(() => this.rankList().slice(0, TOP));
  protected readonly replayList = signal<readonly SnsMsgInfo[]>([]);

  private readonly videos = viewChild(HomeVideoJdListComponent);
  /**
   * The promise rather than its result, so that calls which overlap share one request.
   */
  #top?: Promise<string[]>;

  constructor() {
    super();
    // The function returned ends the timer; without it the requests would go on after the block is
    // no longer shown.
    whileShown(this.shown, () => {
      const timer = setInterval(() => this.#count(), 2 * MINUTE);
      return () => clearInterval(timer);
    });
  }

  /**
   * The returned promise follows the base class's refresh only; the side requests may still be
   * running when it resolves. None of them depends on another, so their order is free.
   */
  override async doRefresh(): Promise<void> {
    // An answer without statistics clears the round, which also ends the group stage for the
    // template.
    void this.#take(this.service.getLeagueStatistics(), ({ oddsStatisticsVo }) => this.round.set(oddsStatisticsVo?.round ?? ''));
    // An empty list is ignored, so the ranking shown before stays.
    void this.#take(this.service.getTeamData(), ({ list }) => list?.length && this.rankList.set(list));
    // Judged by isSuccess instead of sportsData. Unlike the ranking, a successful answer without a
    // list empties the experts.
    void quiet(this.service.getExpertData()).then(answer => answer?.isSuccess && this.expertList.set(answer.list ?? []));
    void this.#loadReplays();
    void this.videos()?.doRefresh();
    // The block asks for interpretations of its own only when the home tab has brought none.
    if (!this.jdList()?.length) {
      void quiet(this.service.getJdData<JieduListItem>()).then(answer => answer?.isSuccess && this.jdList2.set(answer.list ?? []));
    }
    await super.doRefresh();
  }

  /**
   * Undefined while no number has arrived for the match in its present state.
   */
  protected countOf(match: CupMatch): number | undefined {
    return this.#counts()[countKey(match)];
  }

  protected goToTeamData(teamId: Id): void {
    const [leagueId, seasonId] = [this.leagueId, this.service.getEurocupSeasonId()];
    void this.nav.push('TeamDataPage', { teamId, leagueId, seasonId, seasonName: '2024' });
  }

  protected toEuroRank(): void {
    void this.#controller.navigateForward('/euro/rank');
  }

  /** The pinned matches first. Which these are is asked once. */
  protected override async arrange(matches: readonly CupMatch[]): Promise<readonly CupMatch[]> {
    // Without matches nothing needs sorting, and the single request is left for a later call.
    if (!matches.length) return matches;
    this.#top ??= quiet(this.service.getMatchTop()).then(answer => (answer?.top ?? '').split(','));
    // Follows the order of the pinned ids, not of the schedule. With '105,999' and no match 999,
    // the fallback [] makes flatMap drop that id.
    const pinned = (await this.#top).flatMap(id => matches.find(({ qtMatchId }) => String(qtMatchId) === id) ?? []);
    // The comparison by identity works because pinned holds the very objects of matches; the
    // others keep their order.
    return [...pinned, ...matches.filter(match => !pinned.includes(match))];
  }

  protected override matchesChanged(): void {
    this.#count();
  }

  /** What the large cards tell besides the score. Each state of a match has a number of its own. */
  #count(): void {
    // Reads the large cards at the time of the call, so the timer picks up a match that has
    // changed its state or position.
    const of = (state: string): CupMatch[] => this.large().filter(match => cupMatchView(match).state === state);
    void this.#countTips(of('open'), ids => this.service.getMatchTjNum(ids));
    void this.#countTips(of('final'), ids => this.service.getMatchHitTjNum(ids));
    // The chat room is asked match by match, while the two requests above take a whole list of
    // ids.
    for (const match of of('live')) {
      void this.#take(this.service.getChatroomOnlineCount(match.matchId), ({ online }) => this.#keepCount(match, online));
    }
  }

  async #countTips(matches: readonly CupMatch[], ask: (ids: Id[]) => ReturnType<EuroCupService['getMatchTjNum']>): Promise<void> {
    if (!matches.length) return;
    // The answer is looked up by the same qtMatchId that was sent, not by matchId.
    const answer = await quiet(ask(matches.map(({ qtMatchId = '' }) => qtMatchId)));
    matches.forEach(match => this.#keepCount(match, answer?.data?.[match.qtMatchId ?? '']));
  }

  /** An answer without a number leaves the one before. */
  #keepCount(match: CupMatch, count: number | undefined): void {
    // Zero is dropped like a missing number: after 7 an answer of 0 leaves 7. The object is
    // replaced, not changed, since the signal notifies only on a new reference.
    if (count) this.#counts.update(counts => ({ ...counts, [countKey(match)]: count }));
  }

  async #loadReplays(): Promise<void> {
    const answer = await quiet(this.#home.queryInformation(0, undefined, true));
    const rows = answer?.homeData?.homeModel?.[0]?.snsMsgResultList ?? [];
    // Rows with coverType 1 are shown as type 2, through a copy. Without an answer the list stays;
    // an answer without rows empties it.
    if (answer) this.replayList.set(rows.map(row => (row.coverType === 1 ? { ...row, coverType: 2 } : row)));
  }

  /**
   * For answers in the usual form with a code. As sportsData runs inside the promise, an error it
   * throws reaches quiet as a rejection, just like a failed request; take runs only when there is
   * an answer.
   */
  async #take<T extends { code?: string | number }>(asked: Promise<T>, take: (answer: T) => unknown): Promise<void> {
    const answer = await quiet(asked.then(sportsData));
    if (answer) take(answer);
  }
}

/**
 * The same match counts tips before it starts and people in the chat while it is played. With keys
 * such as 'open 1' and 'live 1' the old number cannot appear under the new label.
 */
const countKey = (match: CupMatch): string => `${cupMatchView(match).state} ${match.matchId}`;
