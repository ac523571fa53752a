import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { PodiumFrame, type PodiumPlayer } from '@app/ui/data/podium/podium-frame';

import type { LeagueSeason, PlayerRankRow } from '../records';

const TYPES = ['射手榜', '助攻榜', '威胁球榜', '抢断榜', '封堵榜', '过人榜'];
/** From this type on, actions are counted and not balls. */
const FIRST_OF_ACTIONS = 4;

/** The players of a league season by one statistic: three on the podium, the others below. */
@Component({
  selector: 'players-detail',
  imports: [PodiumFrame],
  template: `
    <podium-frame
      [types]="typeOptions"
      [typePlace]="type() - 1"
      [seasons]="seasonOptions"
      [seasonPlace]="seasonPlace()"
      [players]="players()"
      [answer]="ranking"
      (chooseType)="chooseType($event)"
      (chooseSeason)="chooseSeason($event)"
      (choose)="goToPlayInfo($event)"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PlayersDetailPage {
  readonly #http = inject(DataHttp);
  readonly #nav = inject(NavService);
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;
  readonly #leagueId = this.#params.get('leagueId') ?? undefined;

  protected readonly type = signal(Number(this.#params.get('type')) || 1);
  protected readonly seasons = seasonsIn(this.#params.get('seasons'));
  protected readonly seasonId = signal<Id | undefined>(
    this.seasons.length ? this.#params.get('seasonId') || this.seasons[0]?.id : undefined,
  );
  protected readonly ranking = new LatestAnswer(
    () => ({ type: this.type(), leagueId: this.#leagueId, seasonId: this.seasonId() }),
    async choice => {
      const request = { apiName: 'getPlayerMonthlyFocusList', ...choice };
      return sportsData(await this.#http.post<SportsAnswer & { list?: PlayerRankRow[] }>(request))?.list;
    },
  );

  protected readonly typeOptions = TYPES.map(label => ({ label }));
  protected readonly seasonOptions = this.seasons.map(({ name = '' }) => ({ label: name }));
  protected readonly seasonPlace = computed(() => this.seasons.findIndex(({ id }) => String(id) === String(this.seasonId())));
  protected readonly players = computed((): PodiumPlayer[] => {
    const unit = this.type() < FIRST_OF_ACTIONS ? '球' : '次';
    return (this.ranking.value() ?? []).map(row => ({
      id: row.playerId,
      name: row.playerName,
      photo: row.playerLogo,
      teamName: row.teamName,
      teamLogo: row.teamLogo ?? '',
      value: `${row.number ?? ''}${unit}`,
      detail: `${row.persents ?? ''}${unit}/场`,
    }));
  });

  protected chooseType(place: number): void {
    this.type.set(place + 1);
  }

  protected chooseSeason(place: number): void {
    this.seasonId.set(this.seasons[place]?.id);
  }

  protected goToPlayInfo(playerId: Id): void {
    void this.#nav.push('PlayerInfoPage', { leagueId: this.#leagueId, seasonId: this.seasonId(), playerId });
  }
}

/** Openers hand the seasons over as JSON text. */
function seasonsIn(text: string | null): LeagueSeason[] {
  try {
    const seasons: unknown = JSON.parse(text || '[]');
    return Array.isArray(seasons) ? (seasons as LeagueSeason[]) : [];
  } catch {
    return [];
  }
}
