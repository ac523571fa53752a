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
  readonly #samples = new Map<string, () => void>();
  #count = 0;

  /** What a sample user follows from the beginning: chosen when first asked for, to keep the start quick. */
  beginWith(token: string, follow: () => void): void {
    this.#samples.set(token, follow);
  }

  of(token: string, sport?: Sport): Follow[] {
    return [...this.#followsOf(token).values()].filter(follow => !sport || follow.sport === sport);
  }

  has(token: string, qtMatchId: number): boolean {
    return this.#followsOf(token).has(qtMatchId);
  }

  add(token: string, sport: Sport, qtMatchId: number): void {
    const follows = this.#followsOf(token);
    if (!follows.has(qtMatchId)) follows.set(qtMatchId, { followId: ++this.#count, qtMatchId, sport, homeAway: 0, features: '' });
  }

  remove(token: string, qtMatchId: number): void {
    this.#followsOf(token).delete(qtMatchId);
  }

  /** False when the user has no such follow. */
  note(token: string, followId: number, homeAway: number, features: string): boolean {
    const follow = this.of(token).find(one => one.followId === followId);
    if (follow) Object.assign(follow, { homeAway, features });
    return !!follow;
  }

  #followsOf(token: string): Map<number, Follow> {
    let follows = this.#users.get(token);
    if (follows) return follows;
    follows = new Map();
    if (token) this.#users.set(token, follows);
    this.#samples.get(token)?.();
    return follows;
  }
}
