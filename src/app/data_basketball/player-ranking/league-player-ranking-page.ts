/*
 * Shows the players of a league season ranked by one statistic, on a podium. The league's seasons
 * load first, and the ranking is asked for only when they are there and both a season and a
 * statistic are chosen. The type and season inputs give the starting choice, and the frame's
 * events then change it. Statistics count from 1 in the request but from 0 in the frame, so they
 * are converted on the way in and out.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { inOrder, LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { PodiumFrame, type PodiumPlayer } from '@app/ui/data/podium/podium-frame';

import { bkLeagueInfo } from '../league-info';
import type { BkPlayerRankRow } from '../league/players/league-players-page';
import { sameId, toNumber } from '../records';

/**
 * The position plus 1 is the type sent with the request, so reordering the labels would ask for
 * other statistics.
 */
const TYPES = ['得分榜', '篮板榜', '助攻榜', '封盖榜', '抢断榜', '失误榜', '犯规榜'];
/** Points, rebounds, and actions that are counted; the last is a rating without a list of its own. */
const UNITS = ['分', '个', '次', '次', '次', '次', '次', 'ws'];
/**
 * The season list is cut to its first ten entries.
 */
const SEASONS = 10;

/** The players of a basketball league season by one statistic. */
@Component({
  selector: 'league-player-ranking',
  imports: [PodiumFrame],
  template: `
    <podium-frame
      [types]="types"
      [typePlace]="chosenType() - 1"
      [seasons]="seasonOptions()"
      [seasonPlace]="seasonPlace()"
      [players]="players()"
      [answer]="leagueId() && chosenSeason() && chosenType() ? shown : undefined"
      (chooseType)="changeType($event)"
      (chooseSeason)="changeSeason($event)"
      (choose)="detailPage($event)"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class LeaguePlayerRankingPage {
  readonly #data = inject(BtDataService);
  readonly #nav = inject(NavService);
  readonly leagueId = input(0, { transform: toNumber });
  /** What the page opens on: the place of a statistic, from 1, and a season. */
  readonly type = input(0, { transform: toNumber });
  readonly seasonId = input<Id, unknown>(0, { transform: toNumber });

  protected readonly types = TYPES.map(label => ({ label }));
  /**
   * It can be set by the user, yet starts again from the input whenever that changes.
   */
  protected readonly chosenType = linkedSignal(this.type);
  protected readonly chosenSeason = linkedSignal(this.seasonId);
  /**
   * A league id of 0, the input's default, becomes undefined and so is no key for a request.
   */
  readonly #seasons = new LatestAnswer(
    () => this.leagueId() || undefined,
    async leagueId => (await bkLeagueInfo(this.#data, leagueId))?.seasonList?.slice(0, SEASONS),
  );
  protected readonly season = computed(() => this.#seasons.value() ?? []);
  /**
   * A season or type of 0 also leaves the key undefined, so an empty choice is not sent.
   */
  readonly #ranking = new LatestAnswer(
    () =>
      this.season().length && this.chosenSeason() && this.chosenType()
        ? { seasonId: this.chosenSeason(), type: this.chosenType() }
        : undefined,
    async ({ seasonId, type }) => {
      type Answer = SportsAnswer & { list?: BkPlayerRankRow[] };
      return sportsData<Answer>(await this.#data.getBkTeamPlayerRankList(this.leagueId(), seasonId, type))?.list;
    },
  );
  /**
   * Joins both answers for the frame, seasons before ranking, as the second depends on the first.
   */
  protected readonly shown = inOrder(this.#seasons, this.#ranking);

  protected readonly seasonOptions = computed(() => this.season().map(({ name }) => ({ label: `${name}赛季` })));
  /**
   * This is -1 when the chosen season is not among the listed ones.
   */
  protected readonly seasonPlace = computed(() => this.season().findIndex(({ id }) => sameId(id, this.chosenSeason())));
  /**
   * The unit follows the chosen type: a rate of 25.3 with type 1 reads 25.3分. A missing rate
   * leaves the unit alone, and missing games count as 0场.
   */
  protected readonly players = computed((): PodiumPlayer[] =>
    (this.#ranking.value() ?? []).map(({ playerId, playerName, playerLogo, teamName, played, rate }) => ({
      id: playerId,
      name: playerName,
      photo: playerLogo,
      teamName,
      value: `${rate ?? ''}${UNITS[this.chosenType() - 1] ?? ''}`,
      detail: `${played ?? 0}场`,
    })),
  );

  /**
   * The frame reports a place from 0: place 2, 助攻榜, becomes type 3.
   */
  protected changeType(place: number): void {
    this.chosenType.set(place + 1);
  }

  protected changeSeason(place: number): void {
    // A place outside the list sets 0, which holds the ranking back until a season is chosen.
    this.chosenSeason.set(this.season()[place]?.id ?? 0);
  }

  protected detailPage(id: Id): void {
    void this.#nav.push('BkPlayerPage', { id, leagueId: this.leagueId(), seasonId: this.chosenSeason() });
  }
}
