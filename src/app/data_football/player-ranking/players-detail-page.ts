/*
 * Shows a league season's players ranked by a chosen statistic. Type and season start from the
 * opener's inputs and can then be changed on the page, and both feed the request for the ranking.
 * The rows are filled up to the size of the podium and given their units before the frame draws
 * them. The frame speaks in places from 0, which the methods here turn into a type or a season's
 * id.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { PODIUM, PodiumFrame, type PodiumPlayer } from '@app/ui/data/podium/podium-frame';

import type { LeagueSeason, PlayerRankRow } from '../records';

/**
 * The order is that of the service's types from 1 on, so a label's index plus one is what the
 * request sends.
 */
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
      [typePlace]="chosenType() - 1"
      [seasons]="seasonOptions()"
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
  readonly leagueId = input<string>();
  readonly type = input<string>();
  /** As JSON text. */
  readonly seasons = input<string>();
  readonly seasonId = input<string>();

  /**
   * The input is text: '4' opens 抢断榜, while a missing one, '0' or a word falls back to 1.
   */
  protected readonly chosenType = linkedSignal(() => Number(this.type()) || 1);
  protected readonly seasonList = computed(() => seasonsIn(this.seasons()));
  protected readonly chosenSeason = linkedSignal((): Id | undefined => {
    // Without a list of seasons none is chosen, even if `seasonId` is given. Otherwise that id
    // comes first and the list's first season second.
    const [newest] = this.seasonList();
    return newest && (this.seasonId() || newest.id);
  });
  protected readonly ranking = new LatestAnswer(
    () => ({ type: this.chosenType(), leagueId: this.leagueId(), seasonId: this.chosenSeason() }),
    async choice => {
      // `type`, `leagueId` and `seasonId` go into the request under these very names.
      const request = { apiName: 'getPlayerMonthlyFocusList', ...choice };
      return sportsData(await this.#http.post<SportsAnswer & { list?: PlayerRankRow[] }>(request))?.list;
    },
  );

  protected readonly typeOptions = TYPES.map(label => ({ label }));
  protected readonly seasonOptions = computed(() => this.seasonList().map(({ name = '' }) => ({ label: name })));
  /**
   * Compared as text, since the input's id is a string and those of the list may be numbers. It is
   * -1 if the chosen season isn't in the list.
   */
  protected readonly seasonPlace = computed(() => this.seasonList().findIndex(({ id }) => String(id) === String(this.chosenSeason())));
  protected readonly players = computed((): PodiumPlayer[] => {
    // Types 1 to 3 count in 球, 4 to 6 in 次.
    const unit = this.chosenType() < FIRST_OF_ACTIONS ? '球' : '次';
    const rows = this.ranking.value() ?? [];
    // A place that nobody holds keeps its card.
    const free = Array.from({ length: rows.length ? Math.max(0, PODIUM - rows.length) : 0 }, (): PlayerRankRow => ({}));
    // With `PODIUM` at 3, two players are followed by one blank card, which has no id and shows
    // the bare unit. An empty ranking gets no blanks.
    return [...rows, ...free].map(row => ({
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
    this.chosenType.set(place + 1);
  }

  protected chooseSeason(place: number): void {
    // The signal holds the season's id, and setting it asks for the ranking anew.
    this.chosenSeason.set(this.seasonList()[place]?.id);
  }

  protected goToPlayInfo(playerId: Id): void {
    void this.#nav.push('PlayerInfoPage', { leagueId: this.leagueId(), seasonId: this.chosenSeason(), playerId });
  }
}

/** Openers hand the seasons over as JSON text. */
function seasonsIn(text: string | undefined): LeagueSeason[] {
  // A missing or empty text reads as an empty list. Text that isn't JSON, or JSON that isn't a
  // list, gives one too, so the page still opens, without a choice of seasons.
  try {
    const seasons: unknown = JSON.parse(text || '[]');
    return Array.isArray(seasons) ? (seasons as LeagueSeason[]) : [];
  } catch {
    return [];
  }
}
