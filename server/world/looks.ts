import type { User } from './users.ts';

/** How and when a user opened a tip or an interpretation. */
export interface Look {
  planNo: number;
  time: number;
  way?: number;
  /** Nothing for what was free, or paid for by a coupon or a package. */
  paid?: number;
  /** The interpretation that came with it. */
  gift?: number;
  /** The match is over, and so is the sale: the coins have gone where they belong. */
  settled?: boolean;
}

/** What everyone has opened, the latest first. */
export class Looks {
  /** What a sample user had opened before the app was: the world's history tells when it is first asked for. */
  before: (user: User) => Look[] = () => [];
  readonly #all = new Map<User, Look[]>();

  of(user: User): Look[] {
    let looks = this.#all.get(user);
    if (!looks) this.#all.set(user, (looks = this.before(user)));
    return looks;
  }

  /** Only what was opened since the start can be among them, and what was asked for. */
  get known(): [user: User, look: Look][] {
    return [...this.#all].flatMap(([user, looks]) => looks.map((look): [User, Look] => [user, look]));
  }
}
