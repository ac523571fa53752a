import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PlayerPhoto } from '@app/ui/pictures/player-photo';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { OptionSheet } from '@app/ui/sheet/option-sheet';

import type { Id, LeagueSeason, PlayerRankRow } from '../records';

const TYPES = ['射手榜', '助攻榜', '威胁球榜', '抢断榜', '封堵榜', '过人榜'];
/** From this type on, actions are counted and not balls. */
const FIRST_OF_ACTIONS = 4;
const PODIUM = 3;

/** The players of a league season by one statistic: three on the podium, the others below. */
@Component({
  selector: 'players-detail',
  imports: [EmptyBlock, Icon, IonContent, IonHeader, NavPopDirective, OptionSheet, PlayerPhoto, TeamLogo],
  templateUrl: './players-detail-page.html',
  styleUrl: './players-detail-page.css',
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
  protected readonly open = signal<'types' | 'seasons' | undefined>(undefined);
  protected readonly ranking = new LatestAnswer<PlayerRankRow[]>();

  protected readonly typeOptions = TYPES.map(label => ({ label }));
  protected readonly seasonOptions = this.seasons.map(({ name = '' }) => ({ label: name }));
  protected readonly title = computed(() => TYPES[this.type() - 1] ?? '');
  protected readonly unit = computed(() => (this.type() < FIRST_OF_ACTIONS ? '球' : '次'));
  protected readonly seasonPlace = computed(() => this.seasons.findIndex(({ id }) => String(id) === String(this.seasonId())));
  readonly #rows = computed(() => this.ranking.value() ?? []);
  /** The second, the first, the third; a place may be empty. */
  protected readonly podium = computed(() => [2, 1, 3].map(no => ({ no, player: this.#rows()[no - 1] })));
  protected readonly others = computed(() => this.#rows().slice(PODIUM));

  constructor() {
    void this.#load();
  }

  protected chooseType(place: number): void {
    if (place + 1 === this.type()) return;
    this.type.set(place + 1);
    this.open.set(undefined);
    void this.#load();
  }

  protected chooseSeason(place: number): void {
    if (place === this.seasonPlace()) return;
    this.seasonId.set(this.seasons[place]?.id);
    this.open.set(undefined);
    void this.#load();
  }

  protected goToPlayInfo(playerId: Id | undefined): void {
    if (playerId) void this.#nav.push('PlayerInfoPage', { leagueId: this.#leagueId, seasonId: this.seasonId(), playerId });
  }

  async #load(): Promise<void> {
    const request = { apiName: 'getPlayerMonthlyFocusList', type: this.type(), leagueId: this.#leagueId, seasonId: this.seasonId() };
    try {
      await this.ranking.ask(async () => {
        const answer = await this.#http.post<SportsAnswer & { list?: PlayerRankRow[] }>(request);
        return sportsOutcome(answer) === 'ok' ? answer.list : undefined;
      });
    } catch (error) {
      console.warn('player ranking', error);
    }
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
