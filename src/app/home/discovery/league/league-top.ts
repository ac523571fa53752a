/*
 * Shows the head of a league: its name, the season with the round or stage, and buttons into its
 * pages. A new league or a new refresh count starts the requests, which differ between football
 * and basketball. Season, round and scoreboard arrive on their own, so one that fails leaves the
 * rest standing. Since answers can outlive their league, the methods that write round or
 * scoreboard first compare the league they were called for with the present one.
 */
import { Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { GameType } from '@app/core/sports/game-type';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { HomeService } from '../../home-service';
import type { ShownLeague } from '../../records';

interface Season {
  id: number;
  name: string;
  seasonFlag: number;
  /**
   * Missing when the answer does not give it; the round is then shown alone.
   */
  maxRound?: number | string;
}

interface Entry {
  label: string;
  icon: IconName;
  /** The tab of the league's page; -1 its rules. */
  tab: number;
}

/**
 * No real tab: toLeagueDetail turns it into other parameters. It also has to differ from the tabs
 * in entries, because the template tracks the buttons by this number.
 */
const RULES = -1;
const FOOTBALL_LEAGUE = 10;
const BASKETBALL_LEAGUE = 15;

/** The head of a league's tab: the league with its season, what stands between, and the ways into its pages. */
@Component({
  selector: 'league-top',
  imports: [Icon, TeamLogo],
  template: `
    <button class="league" (click)="toLeaguePage()">
      <team-logo [src]="league().logoUrl" [size]="40" />
      <span
        ><b class="k-cut">{{ league().name }}</b
        >{{ season.value() }} {{ round() }}</span
      >
      <k-icon name="chevron-forward" />
    </button>
    <ng-content />
    @if (entries().length) {
      <nav class="k-entries" [style.--n]="entries().length">
        @for (entry of entries(); track entry.tab) {
          <button class="k-entry" (click)="toLeagueDetail(entry.tab)"><k-icon [name]="entry.icon" />{{ entry.label }}</button>
        }
      </nav>
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 140px;
      margin-bottom: var(--k-2);
      background: var(--k-surface);
    }
    .league {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      width: 100%;
      min-height: 64px;
      padding: var(--k-2) var(--k-gutter);
      background: none;
      font-size: var(--k-fs-note);
      line-height: 20px;
      text-align: left;
      color: var(--k-text-3);
    }
    .league:active {
      background: var(--k-press);
    }
    .league > span {
      flex: 1;
      min-width: 0;
      min-height: 44px;
    }
    .league b {
      display: block;
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      line-height: 24px;
      color: var(--k-text);
    }
  `,
})
export class LeagueTop {
  readonly #config = inject(AppConfig);
  readonly #data = inject(BtDataService);
  readonly #home = inject(HomeService);
  readonly #nav = inject(NavService);

  readonly league = input.required<ShownLeague>();
  /** Counts the page's refreshes. */
  readonly refreshes = input.required<number>();

  /** The name of the current season. */
  readonly season = new LatestAnswer(this.league, league =>
    GameType.isFootball(league.sport) ? this.#footballSeason(league) : this.#basketballSeason(league),
  );
  /**
   * Written by the season requests and set back whenever the league changes, so a round is not
   * carried over to the next league. A refresh of the same league object leaves it standing until
   * a new answer comes.
   */
  protected readonly round = linkedSignal({ source: this.league, computation: () => '' });
  /**
   * False until the check has answered, so in football the button for the table appears later than
   * the others.
   */
  protected readonly hasScoreBoard = linkedSignal({ source: this.league, computation: () => false });

  /**
   * The ways into the league's pages, in the order of the buttons. Football with a scoreboard and
   * iosSwitchOff set gives the tabs 2, 3, 4, 5, 6 and -1; basketball with the same setting gives
   * 2, 3, 6, 7, 8 and -1.
   */
  protected readonly entries = computed((): Entry[] => {
    const { sport } = this.league();
    const isFootball = sport === FOOTBALL;
    // For any other sport the list is empty, and the template then leaves out the whole row.
    if (!isFootball && sport !== BASKETBALL) return [];
    // The same page has a different tab number in each sport's pages, hence the pair.
    const tab = (football: number, basketball: number): number => (isFootball ? football : basketball);
    const table: Entry = { label: isFootball ? '积分榜' : '排行榜', icon: 'trophy-outline', tab: 3 };
    return [
      { label: '赛程', icon: 'calendar-outline', tab: 2 },
      ...(!isFootball || this.hasScoreBoard() ? [table] : []),
      ...(this.#config.iosSwitchOff ? [{ label: '联赛特征', icon: 'stats-chart-outline', tab: tab(4, 6) } as const] : []),
      { label: '球队', icon: 'people-outline', tab: tab(5, 7) },
      { label: '球员', icon: 'person-outline', tab: tab(6, 8) },
      { label: '赛制', icon: 'document-text-outline', tab: RULES },
    ];
  });

  constructor() {
    effect(() => {
      const league = this.league();
      // Read only to be tracked: a refresh of the same league has to run the effect again.
      this.refreshes();
      // Refreshing the season touches state that is also asked for here. Tracked, it could start
      // the effect again by its own doing.
      untracked(() => {
        // The head does without what fails.
        if (GameType.isFootball(league.sport)) this.#checkScoreboard(league).catch(console.error);
        // That of another league is on its way already.
        if (!this.season.loading()) this.season.refresh().catch(console.error);
      });
    });
  }

  protected toLeaguePage(): void {
    const { sport, qtLeagueId } = this.league();
    this.#home.stateGo(GameType.isFootball(sport) ? FOOTBALL_LEAGUE : BASKETBALL_LEAGUE, undefined, qtLeagueId);
  }

  protected toLeagueDetail(tab: number): void {
    const { sport, qtLeagueId: leagueId } = this.league();
    // The rules open tab 1 with showRule set, while an entry with tab 3 passes just that number.
    const params = tab === RULES ? { tab: 1, showRule: true } : { tab };
    void this.#nav.push(sport === FOOTBALL ? 'LeagueDataPage' : 'LeagueTabsPage', { leagueId, ...params });
  }

  /**
   * Asked for football only, as basketball shows its table without a check.
   */
  async #checkScoreboard(league: ShownLeague): Promise<void> {
    const answer = sportsData(await this.#data.checkScoreboard<{ flag?: boolean }>(league.qtLeagueId));
    // The league is compared after the wait, since the user may have moved on. No answer keeps the
    // present value, while an answer without a flag counts as no scoreboard.
    if (this.league() === league && answer) this.hasScoreBoard.set(!!answer.flag);
  }

  async #footballSeason(league: ShownLeague): Promise<string | undefined> {
    type Seasons = SportsAnswer & { leagueInfoSimpleVo?: { leagueSeasons?: Season[] } };
    const answer = sportsData((await this.#data.getFtLeagueSeasons<Seasons>(league.qtLeagueId)) as Seasons);
    // The first season in the list is taken as the current one; the others are not looked at.
    const season = answer?.leagueInfoSimpleVo?.leagueSeasons?.[0];
    // Not awaited, so the name can be shown before the round is known, and a failed round does not
    // cost the season its name.
    if (season) this.#findRound(league, season).catch(console.error);
    return season?.name;
  }

  /**
   * Needs the season's id and flag, so it can only follow the request for the seasons.
   */
  async #findRound(league: ShownLeague, season: Season): Promise<void> {
    type Rounds = { oddsStatisticsVo?: { round?: number | string } };
    const now = await this.#data.getCurrentLeagueSeason<Rounds>(season.seasonFlag, league.qtLeagueId, season.id, league.sport);
    const round = sportsData(now)?.oddsStatisticsVo?.round;
    // Round 12 of at most 38 becomes '12/38', and without a maximum '12'. A missing round or one
    // of 0 writes nothing.
    if (round && this.league() === league) this.round.set([round, season.maxRound].filter(Boolean).join('/'));
  }

  /**
   * One answer brings both parts: the season's name is returned, and the stage is written to round
   * on the way, where football puts its round.
   */
  async #basketballSeason(league: ShownLeague): Promise<string | undefined> {
    type Detail = { bkLeagueInfo?: { currMatchSeason?: string; currStageName?: string } };
    const info = sportsData((await this.#data.getBkLeagueSeasons<Detail>(league.qtLeagueId)) as SportsAnswer & Detail)?.bkLeagueInfo;
    // Unlike in football, an answer without a stage clears what stood there. The comparison guards
    // this write only, not the name that is returned.
    if (this.league() === league) this.round.set(info?.currStageName ?? '');
    return info?.currMatchSeason || undefined;
  }
}
