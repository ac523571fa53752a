import { inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import { type ApiAnswer, type SportsAnswer, sportsData } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import { fieldTypes, isYes, withTypes } from '@app/core/http/typed-fields';
import { AlertService } from '@app/core/overlays/alert-service';
import type { Id } from '@app/core/sports/sport';

import { RULES } from './rules';

export interface RedPacketMatch {
  status?: number;
  /** 0, or the goal whose rain the user may still join. */
  shake: number;
}

export interface PrizeKind {
  /** 0 is no prize, 1 and 2 are coupons, 3 is coins. */
  index: number;
  description: string;
}

export interface RedPacketAward {
  /** The index of its kind. */
  winningType: number;
  winningGiftNum: number;
  winningTypeDesc: string;
}

interface ListAnswer extends SportsAnswer {
  matchs?: { matchId: Id; redStatus?: number; matchStatus?: number; pointJson?: string }[];
}

interface CheckAnswer extends ApiAnswer {
  join?: unknown;
  login?: unknown;
  award?: PrizeKind[];
}

const PRIZE_FIELDS = fieldTypes({ numbers: ['index', 'winningType', 'winningGiftNum'] });

const REFRESH_MS = 10_000;
/** New red-packet matches are rare. */
const SEARCH_MS = 1_003_000;
/** A goal counts once it stands, and for five minutes. */
const GOAL_AGE = { over: 60_000, upTo: 300_000 };
const GAP_MS = 60_000;
/** Refusals that stay as they are. */
const SETTLED = [101, 1007, 1008];

/** Goals of some matches let red packets rain. Looks out for them while the user watches a match. */
@Injectable({ providedIn: 'root' })
export class MatchRedPacketsService {
  readonly #http = inject(AppHttp);
  readonly #data = inject(DataHttp);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavController);
  readonly #config = inject(AppConfig);

  readonly #matches = signal<ReadonlyMap<string, RedPacketMatch>>(new Map());
  /** Of the last list; the frequent question is about these only. */
  #known: Id[] = [];
  #watched?: string;
  #timers: ReturnType<typeof setInterval>[] = [];
  #locked = false;
  readonly #joinedAt = new Map<string, number>();
  /** Goals that are never asked about again, as "match goal". */
  readonly #settled = new Set<string>();

  constructor() {
    const events = inject(Events);
    for (const topic of ['loginSuccess', 'logoutSuccess'] as const) {
      events.subscribe(topic, () => {
        this.#joinedAt.clear();
        this.#settled.clear();
      });
    }
  }

  getRedPacketMatche(matchId: Id): RedPacketMatch | undefined {
    return this.#matches().get(String(matchId));
  }

  /** The match that the user watches: only its goals open a rain. */
  setRedPacketRainMatch(matchId: Id): void {
    this.#watched = String(matchId);
    if (this.#timers.length || !this.#config.showRedPack) return;
    void this.#refresh();
    this.#timers = [
      setInterval(() => this.#known.length && void this.#refresh(this.#known), REFRESH_MS),
      setInterval(() => void this.#refresh(), SEARCH_MS),
    ];
  }

  stopRedPacketSubscribe(): void {
    this.#watched = undefined;
    this.#timers.forEach(clearInterval);
    this.#timers = [];
  }

  async showRedPacketRule(): Promise<void> {
    await this.#alert.show(RULES);
  }

  /** Asks whether the user may join the rain of a goal, or joins it. Rejects with the answer when he may not. */
  async checkCanJoin(matchId: Id, goalCount: Id, checkOrJoin: 0 | 1 = 0): Promise<PrizeKind[]> {
    const params = { matchId, goalCount, checkOrJoin };
    const answer = await this.#http.get<CheckAnswer>('/api/hd/match/redPacket/check', { params, silent: !checkOrJoin });
    if (!answer.isSuccess || !isYes(answer.join) || (checkOrJoin && !isYes(answer.login))) throw answer;
    return withTypes(answer.award ?? [], PRIZE_FIELDS);
  }

  async clickRedPacket(matchId: Id, goalCount: Id): Promise<RedPacketAward> {
    const params = { matchId, goalCount };
    const answer = await this.#http.get<ApiAnswer & { award?: RedPacketAward }>('/api/hd/match/redPacket/clickRed', { params });
    if (!answer.isSuccess || !answer.award) throw answer;
    return withTypes(answer.award, PRIZE_FIELDS);
  }

  setJoinedTime(time: number, matchId: Id, goalCount: Id): void {
    this.#joinedAt.set(String(matchId), time);
    this.cacheJoined(matchId, goalCount);
  }

  cacheJoined(matchId: Id, goalCount: Id): void {
    this.#settled.add(`${matchId} ${goalCount}`);
  }

  toLockRain(): void {
    this.#locked = true;
  }
  toUnlockRain(): void {
    this.#locked = false;
  }

  async #refresh(matchIds?: Id[]): Promise<void> {
    const request = { apiName: 'getRedpackedMatchList', ...(matchIds && { matchIds }) };
    const answer = await this.#data
      .post<ListAnswer>(request, { silent: true })
      .then(sportsData)
      .catch((error: unknown) => console.warn('red packets', error));
    if (!answer?.matchs?.length) return;
    this.#known = answer.matchs.map(({ matchId }) => matchId);
    for (const { matchId, redStatus, matchStatus, pointJson } of answer.matchs) {
      const id = String(matchId);
      if (Number(redStatus) === 1) void this.#findRain(id, matchStatus, pointJson);
      else this.#set(id, undefined);
    }
  }

  async #findRain(id: string, status?: number, pointJson?: string): Promise<void> {
    const goal = goalsInTime(pointJson).find(count => !this.#settled.has(`${id} ${count}`));
    // A button that shakes goes on while the server is asked again.
    const before = this.getRedPacketMatche(id)?.shake;
    this.#set(id, { status, shake: goal && goal === before ? goal : 0 });
    if (!goal) return;
    try {
      await this.checkCanJoin(id, goal);
      this.#set(id, { status, shake: goal });
      await this.#openRain(id, goal);
    } catch (error) {
      if (SETTLED.includes(Number((error as ApiAnswer | undefined)?.errorCode))) this.cacheJoined(id, goal);
      this.#set(id, { status, shake: 0 });
    }
  }

  async #openRain(matchId: string, goalCount: number): Promise<void> {
    // Nobody catches what falls under a popup: it comes once that is closed.
    if (await this.#alert.isOpen()) return;
    const sinceJoined = Date.now() - (this.#joinedAt.get(matchId) ?? 0);
    if (matchId !== this.#watched || this.#locked || sinceJoined < GAP_MS) return;
    // From here on: a second answer may arrive before the page does.
    this.toLockRain();
    this.cacheJoined(matchId, goalCount);
    try {
      await this.#nav.navigateForward(['/match-packet/packet', { matchId, goalCount }], { animated: false });
    } catch (error) {
      console.error('red-packet rain', error);
      this.toUnlockRain();
    }
  }

  #set(id: string, match: RedPacketMatch | undefined): void {
    this.#matches.update(all => {
      const next = new Map(all);
      if (match) next.set(id, match);
      else next.delete(id);
      return next;
    });
  }
}

/** The counts of the goals that are neither too fresh nor too old, the lowest first. */
function goalsInTime(pointJson?: string): number[] {
  try {
    const times = JSON.parse(pointJson || '{}') as Record<string, number | string | null>;
    return Object.entries(times)
      .filter(([, time]) => {
        const age = Date.now() - Number(time);
        return !!time && age > GOAL_AGE.over && age <= GOAL_AGE.upTo;
      })
      .map(([count]) => Number(count))
      .sort((a, b) => a - b);
  } catch {
    return [];
  }
}
