/*
 * Shows a ranking of players with a side menu of statistics. The list has two sources: for a
 * league the component requests it itself whenever type, league or season changes, for a team the
 * host passes it through ofTeam. Choosing a menu entry sets the type, which triggers the league's
 * request or, with a teamId, an event asking the host to load. Either way the rows pass through
 * rankPlayers before they are drawn.
 */
import { Component, computed, effect, inject, input, output, signal, untracked, viewChild } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer, type Loaded } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { Id } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { SideMenu } from '@app/ui/data/strips/side-menu';

import type { PlayerRankRow } from '../../records';
import { RANK_TYPES } from './rank-types';
import { rankPlayers } from './ranks';

/** Players by one statistic at a time: those of a league season, or of a team whose page loads the list itself. */
@Component({
  selector: 'league-data-players',
  imports: [EmptyBlock, RfcDirective, SideMenu, UserIconComponent],
  templateUrl: './league-data-players.html',
  styleUrl: './league-data-players.css',
})
export class LeagueDataPlayersComponent {
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly leagueId = input<Id>();
  readonly leagueSeasonId = input<Id>();
  readonly teamId = input<Id>();
  readonly seasonName = input<string>();
  readonly ofTeam = input<Loaded<readonly PlayerRankRow[]>>();
  /** A team's page is to load the list of another type. */
  readonly changeRankType = output<{ type: number }>();

  /**
   * Holds the service's number, not the place in the menu; the two differ, since type 3 stands
   * ninth in RANK_TYPES.
   */
  protected readonly type = signal(1);
  /**
   * The choice is undefined with a teamId, because that list comes from the host.
   */
  readonly #ofLeague = new LatestAnswer<readonly PlayerRankRow[]>(
    () => (this.teamId() ? undefined : { type: this.type(), leagueId: this.leagueId(), seasonId: this.leagueSeasonId() }),
    async choice => {
      const request = { apiName: 'getPlayerMonthlyFocusList', ...(choice as object) };
      return sportsData(await this.#http.post<SportsAnswer & { list?: PlayerRankRow[] }>(request))?.list;
    },
    error => void tellFailure(this.#alertService, error),
  );
  /**
   * Both sources offer value(), so the rest of the class needn't know which one is in use. A given
   * ofTeam wins even without a teamId.
   */
  protected readonly ranking = computed(() => this.ofTeam() ?? this.#ofLeague);
  protected readonly sideMenu = viewChild.required(SideMenu);

  protected readonly types = computed(() => RANK_TYPES.filter(({ leagueOnly }) => !leagueOnly || !this.teamId()));
  /**
   * Counted among the types on offer, so it shifts with the filter: type 3 is at 8 for a league
   * and at 6 for a team, where two entries fall out.
   */
  protected readonly place = computed(() => this.types().findIndex(({ type }) => type === this.type()));
  protected readonly menu = computed(() =>
    this.types().map(({ label, report = label }) => ({ label, report: { type: report, leagueSeasonId: this.leagueSeasonId() } })),
  );
  protected readonly valueHead = computed(() => {
    const type = this.types()[this.place()];
    return type?.head ?? type?.label ?? '';
  });
  protected readonly players = computed(() => rankPlayers(this.ranking().value() ?? []));

  constructor() {
    // Reading the value makes the effect run again for each new list. The menu is reached
    // untracked so that signals read there don't trigger it too.
    effect(() => {
      this.ranking().value();
      untracked(() => this.sideMenu().toTop());
    });
  }

  /**
   * A place outside the menu or the type already chosen changes nothing, so the host gets no
   * repeated request.
   */
  protected chooseType(place: number): void {
    const type = this.types()[place]?.type;
    if (!type || type === this.type()) return;
    this.type.set(type);
    if (this.teamId()) this.changeRankType.emit({ type });
  }

  /**
   * Only the scorers' list, type 1, shows penalties in brackets; zero or a missing count shows
   * nothing.
   */
  protected penalties({ penaltyKick }: PlayerRankRow): string {
    return this.type() === 1 && Number(penaltyKick) ? `(${penaltyKick})` : '';
  }

  protected toPlayerInfoPage(playerId: Id | undefined): void {
    void this.#nav.push('PlayerInfoPage', { playerId, seasonId: this.leagueSeasonId(), leagueId: this.leagueId() });
  }
}
