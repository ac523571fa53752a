/*
 * Shows a team's squad by position, its summary figures and its transfers in and out. Two answers
 * are kept apart: the squad follows the whole selection, the transfers only the team and the
 * season that the page was opened with. The lists and figures are computed from them, with the
 * functions of the squad module turning values into text. Failures of either are told through the
 * alert service.
 */
import { Component, computed, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { Id } from '@app/core/sports/sport';
import { SquadCard } from '@app/ui/data/squad/squad-card';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PlayerPhoto } from '@app/ui/pictures/player-photo';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { TeamSelection } from '../selection';
import { byPosition, count, fee, playerWorth, squadWorth, type TeamSquad, type TransferRecord } from './squad';

/** A team's players by position, and who came and went. */
@Component({
  selector: 'member',
  imports: [DateFormatPipe, EmptyBlock, PlayerPhoto, SquadCard, TeamLogo],
  templateUrl: './team-member.html',
  styleUrl: './team-member.css',
})
export class TeamMemberComponent {
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly selection = input.required<TeamSelection>();
  /** The league and season that the team's page was opened with: transfers and players' pages go by them. */
  readonly leagueId = input<Id>();
  /**
   * Not the season of the selection: choosing another season there leaves this one as it is.
   */
  readonly seasonId = input<Id>();

  /**
   * A computed value of its own, so that a selection with the same team but another season or
   * league doesn't count as a change for the transfers.
   */
  readonly #teamId = computed(() => this.selection().teamId);
  /**
   * Without league ids an empty list is sent, so the field is there in every request.
   */
  protected readonly squad = new LatestAnswer(
    this.selection,
    async ({ teamId, leagueIds = [], seasonName }) =>
      sportsData(await this.#http.post<SportsAnswer & TeamSquad>({ apiName: 'getTeamAllPlayerList', teamId, leagueIds, seasonName })),
    error => void tellFailure(this.#alertService, error),
  );
  /**
   * Before the first answer this gives the four positions with no players in them, not an empty
   * list.
   */
  protected readonly positions = computed(() => byPosition(this.squad.value()?.players ?? []));
  readonly #transferRecord = new LatestAnswer(
    () => ({ teamId: this.#teamId(), seasonId: this.seasonId() }),
    async choice => {
      // The choice is spread into the request, so its property names are also the names of the
      // fields sent.
      const request = { apiName: 'getTeamTransferRecord', ...choice };
      return sportsData(await this.#http.post<SportsAnswer & { list?: TransferRecord[] }>(request))?.list;
    },
    error => void tellFailure(this.#alertService, error),
  );
  /**
   * Splits the records by their status, arrivals first. A direction without records is dropped
   * with its heading, and a record with any other status is shown in neither.
   */
  protected readonly transfers = computed(() =>
    ['转入', '转出']
      .map(name => ({ name, rows: (this.#transferRecord.value() ?? []).filter(({ status }) => status === name) }))
      .filter(({ rows }) => rows.length),
  );
  /**
   * Also runs before the squad is there: the empty object then makes the counts and the worth
   * dashes and the average age an empty text. The worth comes with its unit apart, so the template
   * can set that smaller.
   */
  protected readonly figures = computed(() => {
    const { totalPlayers, allWorth, foreignPlayers, nationalPlayers, averageAge } = this.squad.value() ?? {};
    const [worth, unit] = squadWorth(allWorth);
    return [
      { name: '球员总数', value: count(totalPlayers) },
      { name: '球员总身价', value: worth, unit },
      { name: '外籍球员', value: count(foreignPlayers) },
      { name: '国家队球员', value: count(nationalPlayers) },
      { name: '平均年龄', value: averageAge ?? '' },
    ];
  });
  /**
   * Templates reach only members of their class, so the two imported functions are handed on here.
   */
  protected readonly playerWorth = playerWorth;
  protected readonly fee = fee;

  protected goToPlayInfo(playerId: Id): void {
    // The player's page opens with the league and season of the inputs, not with those of the
    // selection.
    void this.#nav.push('PlayerInfoPage', { leagueId: this.leagueId(), seasonId: this.seasonId(), playerId });
  }
}
