/*
 * Invents a player's career: personal details, moves between clubs and a history of market worth.
 * Nothing is stored; each function draws its values again from generators seeded with the player's
 * id, so they can call one another without passing results on. The birth date gives the day he
 * turns 17, which cuts off earlier moves, and the worth and moves together shape the market
 * history. Adding or reordering draws changes the values drawn after them.
 */
import { dayNumber, dayOfNumber, dayText, timeOf } from './days.ts';
import { isNational, type Team } from './leagues.ts';
import { Random } from './random.ts';
import { seasonOf } from './schedule.ts';
import type { Sports } from './sports.ts';
import type { Player } from './squads.ts';

export interface PlayerDetails {
  country: string;
  isForeign: boolean;
  nameEn: string;
  birthDate: string;
  age: number;
  height: number;
  feet: string;
  contractUntil: string;
  /** In ten thousands of euros, 0 when nobody knows. */
  worth: number;
}

/** A move between clubs. */
export interface Move {
  from: Team;
  to: Team;
  time: number;
  type: string;
  money: number;
}

const COUNTRIES = ['巴西', '阿根廷', '法国', '葡萄牙', '荷兰', '克罗地亚', '塞内加尔', '日本', '韩国', '特立尼达和多巴哥'];
/** Where players of clubs come from that have a continent in place of a country. */
const OF_CONTINENTS: Readonly<Record<string, string[] | undefined>> = {
  欧洲: ['希腊', '塞尔维亚', '西班牙', '立陶宛', '法国', '德国'],
  非洲: ['埃及', '突尼斯', '塞内加尔', '安哥拉', '尼日利亚'],
};
const FIRST_NAMES = ['Karl', 'Soren', 'Fabio', 'Renan', 'Torvald', 'Ivan', 'Diogo', 'Oliver', 'Javi', 'Lude'];
const LAST_NAMES = ['Deskov', 'Vilares', 'Gomsen', 'Lamira', 'Taveira', 'Nostrand', 'Milovic', 'Salento'];
const YEAR = 365.25;
/** Ages are told for this day's squads: they don't change by the day. */
const COUNTED_ON = '2027-01-01';
const GROWN_UP = 17;
const BASKETBALL_SEASONS = 4;
/** In which players moved last. */
const LAST_SUMMER = 2026;

export function detailsOf(sports: Sports, player: Pick<Player, 'id' | 'teamId'>): PlayerDetails {
  const random = new Random(`details ${player.id}`);
  const team = sports.team(player.teamId);
  const continent = OF_CONTINENTS[team?.country ?? ''];
  // A separate generator keeps this extra draw, made just for continental clubs, from shifting the
  // other details.
  const home = continent ? new Random(`home ${player.id}`).pick(continent) : team?.country || '中国';
  // Nobody plays for a country that isn't his.
  const isForeign = !(team && isNational(team)) && random.chance(0.3);
  // Counted back from a fixed day, so the birth date stays put while the age follows sports.today.
  const born = dayNumber(COUNTED_ON) - Math.round(random.int(18, 36) * YEAR) - random.int(0, 364);
  // Cubed below, so worth climbs steeply: strength 0.5 and a draw of 800 give 0.125 * 800 * 10 +
  // 10 = 1010. The added 10 keeps a known worth above 0.
  const strength = sports.team(player.teamId)?.strength ?? 0.5;
  return {
    country: isForeign ? random.pick(COUNTRIES.filter(country => country !== home)) : home,
    isForeign,
    nameEn: random.chance(0.9) ? `${random.pick(FIRST_NAMES)} ${random.pick(LAST_NAMES)}` : '',
    birthDate: dayOfNumber(born),
    age: Math.floor((dayNumber(sports.today) - born) / YEAR),
    height: random.int(168, 196),
    feet: random.pick(['右脚', '右脚', '左脚', '双脚']),
    contractUntil: `${Number(sports.today.slice(0, 4)) + random.int(0, 4)}-06-30`,
    worth: random.chance(0.06) ? 0 : Math.round(strength ** 3 * random.int(20, 1400)) * 10 + 10,
  };
}

/** The day from which on a player's seasons with his team are told. */
export function joinedOn(sports: Sports, player: Pick<Player, 'id' | 'teamId'>): string {
  const grownUp = grownUpOn(sports, player);
  const league = sports.league(Math.floor(player.teamId / 100));
  const [move] = movesOf(sports, player);
  const came = league?.sport === 2 ? sports.seasons(league, BASKETBALL_SEASONS).at(-1)?.from : move && dayText(move.time);
  // Compared as text, which needs both days written year first. Without a move or season the 17th
  // birthday counts.
  return came && came > grownUp ? came : grownUp;
}

function grownUpOn(sports: Sports, player: Pick<Player, 'id' | 'teamId'>): string {
  const { birthDate } = detailsOf(sports, player);
  return `${Number(birthDate.slice(0, 4)) + GROWN_UP}${birthDate.slice(4)}`;
}

/** The clubs a player had, the latest move first. All moved shortly before a season. */
export function movesOf(sports: Sports, player: Pick<Player, 'id' | 'teamId'>): Move[] {
  const random = new Random(`moves ${player.id}`);
  const own = sports.team(player.teamId);
  const league = sports.league(own?.leagueId ?? 0);
  if (!own || !league || isNational(own)) return [];
  // The chain is built backwards: each older move must end at the club that the newer one left.
  let to = own;
  let year = LAST_SUMMER - random.int(0, 3);
  const grownUp = timeOf(grownUpOn(sports, player));
  return Array.from({ length: random.int(0, 3) }, () => {
    const from = random.pick(league.teams.filter(team => team !== to));
    const type = random.pick(['转会', '转会', '租借', '自由转会']);
    const money = type === '转会' ? random.int(5, 400) * 10 : 0;
    // The last day of the year selects the season; the move then falls 3 to 40 days before it
    // begins.
    const begin = dayNumber(seasonOf(league, `${year}-12-31`)?.from ?? '');
    const move = { from, to, time: timeOf(dayOfNumber(begin - random.int(3, 40))), type, money };
    to = from;
    year -= random.int(1, 3);
    return move;
  }).filter(({ time }) => time > grownUp);
}

/** What a player was worth over the years, in euros, the oldest first. */
export function marketOf(sports: Sports, player: Player): { worth: number; time: number; team: Team; age: number }[] {
  const { worth, age } = detailsOf(sports, player);
  const own = sports.team(player.teamId);
  if (!worth || !own) return [];
  const random = new Random(`market ${player.id}`);
  const moves = movesOf(sports, player);
  // Two points for each year since 16: at age 25 there are 18, spaced 182 days apart.
  const [today, count] = [dayNumber(sports.today), (age - 16) * 2];
  return Array.from({ length: count }, (_, ago) => {
    const time = timeOf(dayOfNumber(today - ago * 182));
    // The newest point has share 1 and so equals the worth in the details. Older ones fall evenly
    // with some noise, but not below 0.05: point 9 of 18 lies around 0.5.
    const share = Math.max(0.05, 1 - ago / count + (ago ? random.next() * 0.3 - 0.15 : 0));
    // Moves run from latest to oldest, so findLast gives the first move after this time, and he
    // was still at the club it left. With moves in 2023 and 2025, a point in 2024 takes the club
    // left in 2025.
    const team = moves.findLast(move => move.time > time)?.from ?? own;
    return { worth: Math.round(worth * share) * 10_000, time, team, age: age - Math.floor(ago / 2) };
  }).reverse();
}
