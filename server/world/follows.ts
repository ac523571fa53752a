import type { Sport } from './leagues.ts';

export interface Follow {
  followId: number;
  qtMatchId: number;
  sport: Sport;
  /** The supported side: 0 none, 1 home, 2 away. */
  homeAway: number;
  features: string;
}

/** Which matches the users follow, by their login tokens. */
export class Follows {
  readonly #users = new Map<string, Map<number, Follow>>();
  #count = 0;

  of(token: string, sport?: Sport): Follow[] {
    return [...(this.#users.get(token)?.values() ?? [])].filter(follow => !sport || follow.sport === sport);
  }

  has(token: string, qtMatchId: number): boolean {
    return !!this.#users.get(token)?.has(qtMatchId);
  }

  add(token: string, sport: Sport, qtMatchId: number): void {
    const follows = this.#users.get(token) ?? new Map<number, Follow>();
    this.#users.set(token, follows);
    if (!follows.has(qtMatchId)) follows.set(qtMatchId, { followId: ++this.#count, qtMatchId, sport, homeAway: 0, features: '' });
  }

  remove(token: string, qtMatchId: number): void {
    this.#users.get(token)?.delete(qtMatchId);
  }

  /** False when the user has no such follow. */
  note(token: string, followId: number, homeAway: number, features: string): boolean {
    const follow = this.of(token).find(one => one.followId === followId);
    if (follow) Object.assign(follow, { homeAway, features });
    return !!follow;
  }
}
