/*
 * Gathers a player's profile from the player handed in and from four requests of its own. A new
 * playerId sends all four at once, and each fills its own signal when it arrives, so no block
 * waits for another. The facts are computed from the player input, the radar's axes from the
 * ability answer.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import type { Id } from '@app/core/sports/sport';
import { PlayerFacts } from '@app/ui/data/player-facts/player-facts';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { type FtPlayerInfo, type PlayerMarketValue, worthText } from '../records';
import { abilityAxes, type FtPlayerAbilityInfo } from './abilities';
import { AbilityRadar } from './ability-radar';
import { PlayerMarketChartComponent } from './player-market-chart';
import { PlayerPosition } from './player-position';

interface TransferRecord {
  type?: string;
  money?: number;
  transferTime?: number | string;
  teamName?: string;
  teamNowName?: string;
}

interface FtPlayerHonor {
  honor?: string;
  honorLogo?: string;
  seasons?: { seasonName?: string; leagueName?: string; teamName?: string }[];
}

/** Fewer make no area. */
const LEAST_AXES = 3;

/** Who a player is: his club, his value, what he can do, his moves and titles. */
@Component({
  selector: 'player-profile',
  imports: [AbilityRadar, DateFormatPipe, Icon, PlayerFacts, PlayerMarketChartComponent, PlayerPosition, TeamLogo],
  templateUrl: './player-profile.html',
  styleUrl: './player-profile.css',
})
export class PlayerProfile {
  readonly #http = inject(DataHttp);
  readonly playerId = input.required<Id>();
  readonly player = input<FtPlayerInfo>();

  /**
   * Undefined means that no answer has come yet, an empty list that one came without titles.
   * transferRecord keeps the same distinction.
   */
  protected readonly honor = signal<readonly FtPlayerHonor[] | undefined>(undefined);
  /**
   * Starts empty, which gives no axes and therefore no radar.
   */
  protected readonly playerData = signal<FtPlayerAbilityInfo>({});
  protected readonly transferRecord = signal<readonly TransferRecord[] | undefined>(undefined);
  protected readonly teamPlayerMarket = signal<readonly PlayerMarketValue[]>([]);
  protected readonly axes = computed(() => abilityAxes(this.playerData()));
  /**
   * The count is taken after abilityAxes has cut the list, so it lies between 0 and 5.
   */
  protected readonly hasRadar = computed(() => this.axes().length >= LEAST_AXES);
  protected readonly facts = computed(() => {
    // Without a player the fields are all undefined and the facts fall back, mostly to '-'. The
    // default for birthDate gives slice a string to work on; its first ten characters become the
    // label beside the age.
    const { height, age, birthDate = '', country, shirtNum, feet, worth } = this.player() ?? {};
    return [
      { name: '身高', value: height ? `${height} cm` : '-' },
      { name: birthDate.slice(0, 10), value: age ? `${age}岁` : '-' },
      { name: '国家', value: country || '-' },
      { name: '球衣号码', value: shirtNum || '-' },
      { name: '惯用脚', value: feet || '-' },
      { name: '身价', value: worthText(worth) },
    ];
  });

  constructor() {
    effect(() => {
      // The one tracked read: a change of the player input alone sends no request.
      const playerId = this.playerId();
      untracked(() => {
        // The default turns an answer without a list into an empty one, so the signal leaves
        // undefined as soon as an answer has come.
        void this.#load<{ data?: FtPlayerHonor[] }>('getPlayerHonorList', playerId, ({ data = [] }) => this.honor.set(data));
        // Here the fields are taken from the answer itself, with no data or list around them.
        void this.#load<FtPlayerAbilityInfo>('getFtPlayerWithStatList', playerId, answer => this.playerData.set(answer));
        void this.#load<{ list?: TransferRecord[] }>('getPlayerTransferRecord', playerId, ({ list = [] }) => this.transferRecord.set(list));
        void this.#load<{ list?: PlayerMarketValue[] }>('getTeamPlayerMarketList', playerId, ({ list = [] }) =>
          this.teamPlayerMarket.set(list),
        );
      });
    });
  }

  /** Each block comes by itself; one that fails stays away. */
  async #load<T>(apiName: string, playerId: Id, show: (answer: T) => void): Promise<void> {
    // Failures are caught here, so the callers can drop the promise with void and no rejection
    // goes unhandled. The signal then keeps the value it had.
    try {
      const answer = sportsData(await this.#http.post<SportsAnswer & T>({ apiName, playerId }));
      // An answer without data does not reach show, which leaves the block as it was.
      if (answer) show(answer);
    } catch (error) {
      console.warn(apiName, error);
    }
  }
}
