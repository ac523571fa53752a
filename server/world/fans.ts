import { HOUR, SECOND } from '../../src/app/core/dates/spans.ts';
import { Random } from './random.ts';
import { type Reader, readerAt, readerById } from './tip-texts.ts';
import type { World } from './world.ts';

interface Person extends Reader {
  level: number;
}

export interface Fan extends Person {
  time: number;
}

/** Who follows a member: users and experts first, then people without an account. Every list and number of fans is taken from here. */
export class Fans {
  readonly #world: World;
  readonly #start: number;

  constructor(world: World) {
    this.#world = world;
    this.#start = world.clock.now();
  }

  count(memberId: number): number {
    const { experts, users } = this.#world;
    const known = this.#known(memberId).length;
    const expert = experts.byId(memberId);
    if (expert) return Math.max(known, expert.followers);
    return known + (users.byId(memberId)?.registeredAt ? 0 : new Random(`fans ${memberId}`).int(0, 40));
  }

  /** Only those that are asked for are made: the best known have tens of thousands. */
  of(memberId: number, first = 0, count = Infinity): Fan[] {
    const known = this.#known(memberId);
    const length = Math.max(0, Math.min(count, this.count(memberId) - first));
    return Array.from({ length }, (_, row) => known[first + row] ?? this.#reader(first + row - known.length));
  }

  /** The first one comes right after the start, so that there is something new. */
  #reader(place: number): Fan {
    const time = Math.min(this.#world.clock.now(), this.#start + 20 * SECOND - place * 5 * HOUR);
    return { ...readerAt(place), level: 0, time };
  }

  /** An expert, a user or someone without an account. */
  person(memberId: number): Person | undefined {
    const user = this.#world.users.byId(memberId);
    if (user) return { memberId, nickName: user.nickName || user.account, icon: user.icon, level: user.level };
    const expert = this.#world.experts.byId(memberId);
    if (expert) return { memberId, nickName: expert.nickName, icon: expert.icon, level: expert.level };
    const reader = readerById(memberId);
    return reader && { ...reader, level: 0 };
  }

  /** The newest first. */
  #known(memberId: number): Fan[] {
    const fans = this.#world.experts.followersOf(memberId).flatMap(({ id, time }): Fan[] => {
      const person = this.person(id);
      return person ? [{ ...person, time }] : [];
    });
    return fans.sort((one, other) => other.time - one.time);
  }
}
