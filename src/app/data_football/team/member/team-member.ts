import { DatePipe } from '@angular/common';
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { Id } from '@app/core/sports/sport';
import { PlayerPhoto } from '@app/ui/pictures/player-photo';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { TeamSelection } from '../selection';
import { byPosition, count, fee, playerWorth, squadWorth, type TeamSquad, type TransferRecord } from './squad';

/** A team's players by position, and who came and went. */
@Component({
  selector: 'member',
  imports: [DatePipe, PlayerPhoto, TeamLogo],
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
  readonly seasonId = input<Id>();

  protected readonly squad = new LatestAnswer<TeamSquad>();
  protected readonly positions = computed(() => byPosition(this.squad.value()?.players ?? []));
  readonly #transferRecord = signal<readonly TransferRecord[]>([]);
  protected readonly transfers = computed(() =>
    ['转入', '转出']
      .map(name => ({ name, rows: this.#transferRecord().filter(({ status }) => status === name) }))
      .filter(({ rows }) => rows.length),
  );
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
  protected readonly playerWorth = playerWorth;
  protected readonly fee = fee;

  constructor() {
    effect(() => {
      const selection = this.selection();
      untracked(() => void this.#loadSquad(selection));
    });
    effect(() => {
      const { teamId } = untracked(this.selection);
      const seasonId = this.seasonId();
      untracked(() => void this.#loadTransfers(teamId, seasonId));
    });
  }

  protected goToPlayInfo(playerId: Id): void {
    void this.#nav.push('PlayerInfoPage', { leagueId: this.leagueId(), seasonId: this.seasonId(), playerId });
  }

  async #loadSquad({ teamId, leagueIds = [], seasonName }: TeamSelection): Promise<void> {
    const request = { apiName: 'getTeamAllPlayerList', teamId, leagueIds, seasonName };
    try {
      await this.squad.ask(async () => {
        const answer = await this.#http.post<SportsAnswer & TeamSquad>(request);
        return sportsOutcome(answer) === 'ok' ? answer : undefined;
      });
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }

  async #loadTransfers(teamId: Id, seasonId: Id | undefined): Promise<void> {
    try {
      const request = { apiName: 'getTeamTransferRecord', teamId, seasonId };
      const answer = await this.#http.post<SportsAnswer & { list?: TransferRecord[] }>(request);
      if (sportsOutcome(answer) === 'ok') this.#transferRecord.set(answer.list ?? []);
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }
}
