/*
 * Makes up squads, coaches and referees from name parts and random draws. Each function builds its
 * own Random from a text that holds the team or match id, and keeps nothing between calls.
 */
import { pictureUrl } from '../pictures/pictures.ts';
import type { Team } from './leagues.ts';
import { Random } from './random.ts';

export interface Player {
  id: number;
  teamId: number;
  name: string;
  /**
   * Places 0 to 10 wear 1 to 11. A later place adds a drawn multiple of 7: place 12 with a draw of
   * 2 wears 13 + 14 = 27. The seven later places differ modulo 7, so no two players share a
   * number.
   */
  number: number;
  position: '门将' | '后卫' | '中场' | '前锋';
  photo: string;
}

// Everybody here is made up.
const BEGIN = [
  '卡尔',
  '维兰',
  '索伦',
  '阿德',
  '莫雷',
  '法比',
  '雷纳',
  '托尔',
  '贝尔',
  '伊万',
  '路德',
  '桑蒂',
  '迪奥',
  '格兰',
  '哈维',
  '奥利',
];
const MIDDLE = ['德', '维', '戈', '斯', '拉', '米', '诺', '塔'];
const END = ['森', '里奇', '多斯', '曼', '尼奥', '松', '维奇', '特', '洛', '列拉'];
const FAMILY = Array.from('陆季苏顾沈邵温乔聂卓柏殷祁骆');
const GIVEN = Array.from('川野舟珩屿聿霖澈骁亦朗棋铎航');

/** Eighteen players: the first eleven begin, the others may come on. */
export function squadOf(team: Team): Player[] {
  const { country } = team;
  const random = new Random(`squad ${team.id}`);
  const person = (): string =>
    country === '中国'
      ? random.pick(FAMILY) + random.pick(GIVEN) + (random.chance(0.7) ? random.pick(GIVEN) : '')
      : random.pick(BEGIN) + random.pick(MIDDLE) + random.pick(END);
  // A few are known by their full names, which are long.
  const full = new Random(`full names ${team.id}`);
  // Has a Random of its own, so a long name does not shift the draws behind the other names and
  // numbers.
  const before = (): string =>
    country !== '中国' && full.chance(0.12) ? `${full.pick(BEGIN)}${full.pick(MIDDLE)}·${full.pick(['德', '冯', '范'])}·` : '';
  // Name and number draw from the same Random in field order, so swapping these fields changes the
  // squad.
  return Array.from({ length: 18 }, (_, place) => ({
    id: team.id * 100 + place,
    teamId: team.id,
    name: before() + person(),
    number: place + 1 + (place > 10 ? random.int(0, 3) * 7 : 0),
    photo: pictureUrl('avatar', `${team.id * 100 + place}${team.name.includes('女') ? '-w' : ''}`),
    position: place % 11 === 0 ? '门将' : place % 11 < 5 ? '后卫' : place % 11 < 8 ? '中场' : '前锋',
  }));
}

export const coachOf = (team: Team): string =>
  new Random(`coach ${team.id}`).pick(['莫雷诺', '索伦森', '费尔南多·卡斯特罗·里奇', '韦斯特曼', '顾亦川', '奥利维拉']);

export function refereeOf(matchId: number): string {
  const random = new Random(`referee ${matchId}`);
  return random.pick(BEGIN) + random.pick(MIDDLE) + random.pick(END);
}
