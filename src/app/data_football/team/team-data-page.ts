/*
 * Keeps what the tabs of a team page share: the open tab, the season choice and the selection made
 * from them. Switching tabs empties the choice and the selection; #enter then fetches the seasons
 * for the new tab, fills the choice and calls select(), in that order. A filter makes a new
 * selection from the same choice without fetching the seasons again. The team's name and logo load
 * on their own, beside all this.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { type SportsAnswer, sportsData, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { FoldingHead } from '@app/ui/data/folding-head/folding-head';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListState } from '@app/ui/lists/list-state';
import { MatchFilter } from '@app/ui/data/strips/match-filter';
import { Segment } from '@app/ui/strips/segment';

import { LeagueDataScoreComponent } from '../league/score/league-data-score';
import type { LeagueInfoSimple, LeagueSeason } from '../records';
import { SeasonChoice, type SeasonMap, type SeasonMapFields } from '../season-choice/season-choice';
import { SeasonPicks } from '../season-choice/season-picks';
import { TeamFigures } from './figures/team-figures';
import { TeamHonours } from './honours/team-honours';
import { TeamMemberComponent } from './member/team-member';
import { TeamPlayers } from './players/team-players';
import { TeamSchedule } from './schedule/team-schedule';
import type { TeamSelection } from './selection';

const Tab = { Schedule: 0, Standings: 1, Figures: 2, Honours: 3, Squad: 4, Players: 5 } as const;
/**
 * Five labels for six tabs, in the order of the numbers in Tab. Players has no label of its own;
 * tabPlace puts it in the place of Squad.
 */
const TABS = [
  { label: '赛程', click: 'zqzlk-liansai-zqls-qd-saicheng' },
  { label: '积分', click: 'zqzlk-liansai-zqls-qd-jifen' },
  { label: '数据', click: 'zqzlk-liansai-zqls-qd-shuju' },
  { label: '荣誉', click: 'zqzlk-liansai-zqls-qd-rongyu' },
  { label: '球员', click: 'zqzlk-liansai-zqls-qd-qiuyuan' },
];

type SeasonsAnswer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };

/** A football team in all competitions it plays. */
@Component({
  selector: 'team-data',
  imports: [
    EmptyBlock,
    FoldingHead,
    IonContent,
    IonHeader,
    LeagueDataScoreComponent,
    ListState,
    MatchFilter,
    SeasonPicks,
    Segment,
    TeamFigures,
    TeamHonours,
    TeamMemberComponent,
    TeamPlayers,
    TeamSchedule,
  ],
  templateUrl: './team-data-page.html',
})
export class TeamDataPage implements OnInit {
  readonly #data = inject(BtDataService);
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly teamId = input.required<string>();
  /** The league and the season that the page was opened from, if any. */
  readonly leagueId = input<string>();
  readonly seasonId = input<string>();

  protected readonly Tab = Tab;
  protected readonly tabs = TABS;
  protected readonly season = signal<LeagueSeason | undefined>(undefined);
  protected readonly leagueName = signal<string | undefined>(undefined);
  protected readonly team = signal<{ nameCnShort?: string; teamLogo?: string }>({});

  protected readonly tab = signal<number>(Tab.Schedule);
  protected readonly choice = new SeasonChoice();
  /** Missing while a tab is being entered, and when that failed. */
  protected readonly selection = signal<TeamSelection | undefined>(undefined);
  /**
   * Honours is turned into undefined here, as it isn't a tab that needs a season map.
   */
  protected readonly opening = new LatestAnswer(
    () => (this.tab() === Tab.Honours ? undefined : this.tab()),
    (tab, isNewest) => this.#enter(tab, isNewest),
  );
  /**
   * switchTab leaves this and matchCount alone, so select() carries both filters over into the
   * next tab.
   */
  protected readonly homeAway = signal(0);
  protected readonly matchCount = signal<number | undefined>(undefined);

  /** Squad and player rankings share the last tab. */
  protected readonly tabPlace = computed(() => Math.min(this.tab(), Tab.Squad));

  ngOnInit(): void {
    void this.#loadTeam();
  }

  protected chooseTab(tab: number): void {
    // Players is shown under the label of Squad, so a tap on that label counts as staying.
    // switchTab has no such check and can move between the two.
    if (tab === this.tab() || (tab === Tab.Squad && this.tab() === Tab.Players)) return;
    this.switchTab(tab);
  }

  protected switchTab(tab: number): void {
    this.tab.set(tab);
    // A team still without its short name is asked for again on a switch, which gives a failed
    // first load another chance.
    if (!this.team().nameCnShort) void this.#loadTeam();
    this.choice.clear();
    this.selection.set(undefined);
  }

  /**
   * What the user chose comes first, then what the page was opened with: leagueId "36" becomes
   * [36] when the choice has no leagues, and without either no league is named. A choice without a
   * season counts as current, so the schedule may begin with matches to come.
   */
  protected select(keepsStatus = false): void {
    const { season, leagueIds, hasCurrent } = this.choice;
    this.selection.set({
      teamId: this.teamId(),
      seasonName: season() ?? this.season()?.name,
      leagueIds: leagueIds() ?? (this.leagueId() ? [Number(this.leagueId())] : undefined),
      hasCurrent: hasCurrent() || !season(),
      homeAway: this.homeAway(),
      matchCount: this.matchCount(),
      keepsStatus,
    });
  }

  /**
   * Without a selection the tab is still being entered or has failed. Nothing is lost by doing
   * nothing: select() reads the filters when #enter gets to it.
   */
  protected filter(): void {
    if (this.selection()) this.select(true);
  }

  /** Each tab begins with the seasons of the team as they are now. */
  async #enter(tab: number, isNewest: () => boolean): Promise<boolean> {
    const leagueId = this.leagueId();
    // Once the season is known, later tabs skip this request. It has to finish before the choice
    // is opened below, which is given the season's name.
    if (leagueId && !this.season()) await this.#loadSeasons(leagueId);
    const fields = await this.#loadSeasonMap(tab);
    // The user may have moved on during the requests. A late answer must not fill the choice that
    // now belongs to another tab.
    if (isNewest() && tab === this.tab()) {
      // The standings take their map as it is; the other tabs also pass on the season that the
      // page was opened with.
      if (tab === Tab.Standings) this.choice.take(fields);
      else this.choice.open(fields, this.season()?.name);
      this.select();
    }
    return true;
  }

  /** The seasons of the league that the page was opened from decide where it begins. */
  async #loadSeasons(leagueId: Id): Promise<void> {
    const answer = (await this.#data.getFtLeagueSeasons<SeasonsAnswer>(leagueId)) as SeasonsAnswer;
    // Throwing ends #enter before select(), so the selection stays undefined after a refusal that
    // the user has been told about.
    if (sportsOutcome(answer) === 'refused') {
      void tellFailure(this.#alertService, answer);
      throw answer;
    }
    const { nameCnShort, leagueSeasons = [] } = answer.leagueInfoSimpleVo ?? {};
    const seasonId = this.seasonId();
    this.leagueName.set(nameCnShort);
    // The route gives the season id as text, hence the comparison as strings. If several seasons
    // match, the last wins; if none does, the first of the list is taken, and an empty list leaves
    // the season undefined.
    this.season.set(leagueSeasons.filter(({ id }) => String(id) === seasonId).pop() ?? leagueSeasons[0]);
  }

  /**
   * The standings have a request of their own whose map sits under another name. It is wrapped as
   * seasonMap so that #enter can treat both answers alike.
   */
  async #loadSeasonMap(tab: number): Promise<SeasonMapFields> {
    if (tab === Tab.Standings) {
      const request = { apiName: 'getTeamLeagueSeasonScore', teamId: this.teamId() };
      return { seasonMap: sportsData(await this.#http.post<SportsAnswer & { map?: SeasonMap }>(request))?.map };
    }
    return sportsData(await this.#data.queryTeamSeasonMap<SeasonMapFields>(this.teamId())) ?? {};
  }

  readonly #loadTeam = oneAtATime(async () => {
    try {
      type Answer = SportsAnswer & { nameCnShort?: string; teamLogo?: string };
      const answer = await this.#http.post<Answer>({ apiName: 'getTeamInfo', teamId: this.teamId() });
      // The team is replaced by an answer that is ok and by no other, so an earlier name and logo
      // stay on screen.
      if (sportsOutcome(answer) === 'ok') this.team.set(answer);
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  });
}
