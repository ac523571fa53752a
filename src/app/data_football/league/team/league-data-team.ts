/*
 * Ranks the teams of a season by one key figure chosen in a side menu. The number in `orderby`
 * ties everything together: it goes into the request, picks the field that is read from each row,
 * and decides on the column's head, the average and the penalties. A new choice therefore asks the
 * service again, and the rows keep the order in which they come.
 */
import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';
import { SideMenu } from '@app/ui/data/strips/side-menu';

/** In the order of the service's keys, from 1 on. */
const FIGURES = [
  { label: '进球', field: 'goals' },
  { label: '失球', field: 'goalsAgainst' },
  { label: '射门', field: 'shots' },
  { label: '射正', field: 'shotsOnTarget' },
  { label: '控球率', field: 'ballPossession' },
  { label: '传球', field: 'passes' },
  { label: '成功传球', field: 'passesAccuracy' },
  { label: '关键传球', field: 'keyPasses' },
  { label: '拦截', field: 'interceptions' },
  { label: '封堵', field: 'blockedShots' },
  { label: '解围', field: 'clearances' },
  { label: '黄牌', field: 'yellowCards' },
  { label: '红牌', field: 'redCards' },
] as const;
/**
 * These three count from 1 like `orderby`, so they are places in `FIGURES` plus one and must move
 * with its entries: possession is at index 4, red cards at 12.
 */
const GOALS = 1;
const POSSESSION = 5;
const RED_CARDS = 13;

type Figure = (typeof FIGURES)[number]['field'];

/**
 * Figures may be numbers or text, so they go through `Number` before they are compared or divided.
 */
interface TeamKeyDataRow extends Partial<Record<Figure, Id>> {
  teamId: Id;
  teamName?: string;
  teamLogo?: string;
  /** Matches, from which the average is made. */
  played?: Id;
  /**
   * Goals from penalties, shown in brackets behind the goals and with no other figure.
   */
  penalty?: Id;
}

/** The teams of a season by one of their key figures, in the service's order. */
@Component({
  selector: 'league-data-team',
  imports: [EmptyBlock, SideMenu, TeamLogo, TeamNamePipe],
  templateUrl: './league-data-team.html',
  styleUrl: './league-data-team.css',
})
export class LeagueDataTeamComponent {
  readonly #http = inject(DataHttp);
  readonly #nav = inject(NavService);
  readonly leagueId = input.required<Id>();
  readonly leagueSeasonId = input<Id>();
  readonly seasonName = input<string>();

  protected readonly orderby = signal(GOALS);
  /**
   * The season's id only decides whether to ask; the request itself carries the season's name.
   */
  protected readonly ranking = new LatestAnswer(
    () => (this.leagueSeasonId() ? { leagueId: this.leagueId(), seasonName: this.seasonName(), orderby: this.orderby() } : undefined),
    async choice => {
      // The keys of `choice` are spread into the request, so their names are the service's field
      // names.
      const request = { apiName: 'getLeagueSeasonAllTeamStanding', ...choice };
      const answer = sportsData(await this.#http.post<SportsAnswer & { list?: TeamKeyDataRow[] }>(request));
      const field = FIGURES[choice.orderby - 1]?.field ?? 'goals';
      // Teams with 0 are left out, and null counts as 0 here. A team whose figure is missing stays
      // and shows an empty value.
      return answer?.list?.filter(row => row[field] === undefined || Number(row[field]) !== 0);
    },
  );
  protected readonly sideMenu = viewChild.required(SideMenu);
  protected readonly menu = FIGURES;
  protected readonly valueHead = computed(() => FIGURES[this.orderby() - 1]?.label ?? '');
  /**
   * Possession and red cards have no average. For the others the column stays while there are no
   * teams, and goes when none of them has a count of matches.
   */
  protected readonly hasAverage = computed(() => {
    const teams = this.ranking.value();
    return this.orderby() !== POSSESSION && this.orderby() !== RED_CARDS && (!teams?.length || teams.some(({ played }) => Number(played)));
  });

  /**
   * 30 goals in 20 matches give the average '1.5', and 4 penalties '(4)'. Possession ends in one
   * percent sign whether it came as 55 or '55%'. Without matches or a value the average is '-'.
   */
  protected readonly teams = computed(() => {
    const field = FIGURES[this.orderby() - 1]?.field ?? 'goals';
    return (this.ranking.value() ?? []).map(row => {
      const value = row[field] ?? '';
      return {
        ...row,
        number: this.orderby() === POSSESSION && value !== '' ? `${String(value).replace('%', '')}%` : value,
        average: Number(row.played) && value !== '' ? (Number(value) / Number(row.played)).toFixed(1) : '-',
        penalties: this.orderby() === GOALS && Number(row.penalty) ? `(${row.penalty})` : '',
      };
    });
  });

  constructor() {
    effect(() => {
      // Read only so that the effect runs again with each new ranking. The menu is reached in
      // `untracked`, so signals read there don't trigger it.
      this.ranking.value();
      untracked(() => this.sideMenu().toTop());
    });
  }

  protected choose(place: number): void {
    // The menu counts from 0, the service's keys from 1.
    this.orderby.set(place + 1);
  }

  protected goToTeam({ teamId, teamName, teamLogo }: TeamKeyDataRow): void {
    const params = { teamId, nameCnShort: teamName, teamLogo, leagueId: this.leagueId(), seasonId: this.leagueSeasonId() };
    void this.#nav.push('TeamDataPage', params);
  }
}
