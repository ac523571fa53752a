import { basketballRounds } from './basketball-stages.ts';
import { basketballSquad, boxScore, type BoxPlayer, type BoxScore } from './box-score.ts';
import type { League, Team } from './leagues.ts';
import { seasonMatches, type SeasonEntry } from './league-seasons.ts';
import type { Side } from './play.ts';
import type { Match } from './match.ts';
import { isCounted } from './schedule.ts';
import type { Sports } from './sports.ts';

const SUMMED = [
  'score',
  'attack',
  'defend',
  'helpAttack',
  'rob',
  'cover',
  'misplay',
  'foul',
  'shoot',
  'shootHit',
  'punishBall',
  'punishBallHit',
  'three',
  'threeHit',
] as const;
export type Counts = Record<(typeof SUMMED)[number], number>;
export type Figures = ReturnType<typeof figuresOf>;

/** What a player did in one game; nothing when he sat it out. */
export interface PlayerGame {
  match: Match;
  line: BoxPlayer;
}

const boxes = new WeakMap<Match, Record<Side, BoxScore>>();

/** The box score; that of a game that is over is worked out once. */
export function boxOf(sports: Sports, match: Match): Record<Side, BoxScore> {
  const box = boxes.get(match) ?? boxScore(sports, match);
  if (sports.stateOf(match) === 2) boxes.set(match, box);
  return box;
}

/** The parts of a season that have names of their own, the regular season first. Leagues that only count rounds have none. */
export function stagesOf(sports: Sports, league: League, season: SeasonEntry, team?: Team): string[] {
  const plays = ({ home, away }: Match): boolean => !team || home === team || away === team;
  const names = basketballRounds(sports, league, season).flatMap(({ name, matches }) =>
    /^第\d+轮$/.test(name) || !matches.some(plays) ? [] : name,
  );
  return names.includes('常规赛') ? ['常规赛', ...names.filter(name => name !== '常规赛')] : names;
}

/** In the order of their kick-offs; without a stage what a league's table counts, or all of a cup. */
export function seasonGames(sports: Sports, league: League, season: SeasonEntry, stage?: unknown, team?: Team): Match[] {
  const all = stage
    ? (basketballRounds(sports, league, season).find(({ name }) => name === stage)?.matches ?? [])
    : seasonMatches(sports, league, season).filter(match => league.kind !== 'league' || isCounted(match));
  const own = team ? all.filter(({ home, away }) => home === team || away === team) : all;
  return own.toSorted((one, other) => one.kickOff - other.kickOff);
}

export const isOver =
  (sports: Sports) =>
  (match: Match): boolean =>
    sports.stateOf(match) === 2;

export const sideOf = (match: Match, team: Team): Side => (match.home === team ? 'home' : 'away');

export const round = (value: number): number => Math.round(value * 10) / 10;
const rate = (hits: number, tries: number): number => (tries ? round((hits * 100) / tries) : 0);

/** Per game, rates in percent. */
export function figuresOf(games: readonly Counts[]) {
  const sum = (field: keyof Counts): number => games.reduce((all, game) => all + game[field], 0);
  const mean = (field: keyof Counts): number => (games.length ? round(sum(field) / games.length) : 0);
  const means = Object.fromEntries(SUMMED.map(field => [field, mean(field)])) as Counts;
  const two = sum('shoot') - sum('three');
  const twoHit = sum('shootHit') - sum('threeHit');
  return {
    ...means,
    rebound: round(means.attack + means.defend),
    two: round(means.shoot - means.three),
    twoHit: round(means.shootHit - means.threeHit),
    shootHitRate: rate(sum('shootHit'), sum('shoot')),
    punishBallHitRate: rate(sum('punishBallHit'), sum('punishBall')),
    threeHitRate: rate(sum('threeHit'), sum('three')),
    twoHitRate: rate(twoHit, two),
  };
}

export const playerGames = (sports: Sports, games: readonly Match[], team: Team, playerId: number): PlayerGame[] =>
  games.flatMap(match => {
    const line = boxOf(sports, match)[sideOf(match, team)].players.find(player => player.playerId === playerId);
    return line?.playTime ? [{ match, line }] : [];
  });

export interface PlayerFigures {
  player: ReturnType<typeof basketballSquad>[number];
  team: Team;
  games: PlayerGame[];
  figures: Figures;
}

/** Everybody who was on court in these games. */
export function playersOf(sports: Sports, teams: readonly Team[], games: readonly Match[]): PlayerFigures[] {
  return teams.flatMap(team => {
    const own = games.filter(({ home, away }) => home === team || away === team);
    return basketballSquad(sports, team).flatMap(player => {
      const played = playerGames(sports, own, team, player.id);
      return played.length ? [{ player, team, games: played, figures: figuresOf(played.map(({ line }) => line)) }] : [];
    });
  });
}

const POSITIONS: Readonly<Record<string, string | undefined>> = {
  控球后卫: '后卫',
  得分后卫: '后卫',
  小前锋: '前锋',
  大前锋: '前锋',
  中锋: '中锋',
};
/** Some play in two positions, written in either order, and of some nobody knows. */
const SEVERAL: Readonly<Record<number, string | undefined>> = { 6: '后卫/前锋', 7: '前锋/后卫', 8: '前锋/中锋', 11: '' };

export const rosterPosition = ({ id, position }: { id: number; position: string }): string =>
  SEVERAL[id % 100] ?? POSITIONS[position] ?? position;
