/*
 * Adds up a season's figures for a league's teams and players and keeps the sums until the
 * season's results change. One pass over the finished matches fills the team rows from match
 * statistics and seeded draws, while the events give players their goals, assists, cards and
 * minutes. Only then are the team sums split among the squad, since that needs the final minutes.
 * Callers get the kept objects themselves, so a change to them would show up in later calls.
 */
import type { League, Team } from './leagues.ts';
import { seasonMatches, type SeasonEntry } from './league-seasons.ts';
import { matchStatistics } from './match-statistics.ts';
import { CHANGE, GOAL, PENALTY_GOAL, RED_CARD, SECOND_YELLOW, SIDES, YELLOW_CARD } from './play.ts';
import { Random } from './random.ts';
import type { Sports } from './sports.ts';
import type { Player } from './squads.ts';

/** What is counted of teams and players alike. */
interface Figures {
  played: number;
  shots: number;
  shotsOnTarget: number;
  passes: number;
  passesAccuracy: number;
  keyPasses: number;
  interceptions: number;
  blockedShots: number;
  clearances: number;
  tackles: number;
  dribbles: number;
  yellowCards: number;
  redCards: number;
}

/** What a team did in a season; possession in percent, the others in sum. */
export interface TeamSeason extends Figures {
  team: Team;
  goals: number;
  penalty: number;
  goalsAgainst: number;
  ballPossession: number;
}

export interface PlayerSeason extends Figures {
  player: Player;
  team: Team;
  minutes: number;
  goals: number;
  penalties: number;
  assists: number;
}

/** What players share of their team's figures, by position. */
const SHARED = {
  shots: { 门将: 0, 后卫: 1, 中场: 3, 前锋: 7 },
  shotsOnTarget: { 门将: 0, 后卫: 1, 中场: 3, 前锋: 8 },
  passes: { 门将: 3, 后卫: 6, 中场: 8, 前锋: 3 },
  passesAccuracy: { 门将: 2, 后卫: 6, 中场: 8, 前锋: 3 },
  keyPasses: { 门将: 0, 后卫: 2, 中场: 6, 前锋: 5 },
  interceptions: { 门将: 0, 后卫: 6, 中场: 5, 前锋: 1 },
  blockedShots: { 门将: 0, 后卫: 6, 中场: 2, 前锋: 1 },
  clearances: { 门将: 2, 后卫: 8, 中场: 2, 前锋: 1 },
  tackles: { 门将: 0, 后卫: 6, 中场: 6, 前锋: 2 },
  dribbles: { 门将: 0, 后卫: 2, 中场: 5, 前锋: 7 },
} as const;
const FULL_TIME = 90;

interface SeasonStatistics {
  teams: TeamSeason[];
  players: PlayerSeason[];
}

const known = new WeakMap<Sports, Map<string, SeasonStatistics & { state: string }>>();

/** Summed from all that was played. */
export function seasonStatistics(sports: Sports, league: League, season: SeasonEntry): SeasonStatistics {
  const kept = known.get(sports) ?? new Map<string, SeasonStatistics & { state: string }>();
  known.set(sports, kept);
  const key = `${league.id} ${season.id} ${season.flag}`;
  const state = sports.stateOfResults(league, season);
  let found = kept.get(key);
  // With no entry or another state everything is counted anew; nothing is added to old sums, so no
  // match counts twice.
  if (found?.state !== state) kept.set(key, (found = { ...sumUp(sports, league, season), state }));
  return found;
}

function sumUp(sports: Sports, league: League, season: SeasonEntry): SeasonStatistics {
  const teams = new Map(league.teams.map(team => [team, emptyTeam(team)]));
  // Rows stand in squad order, since events name players by their place in the squad.
  const players = new Map(league.teams.map(team => [team, sports.squad(team).map(player => emptyPlayer(player, team))]));
  for (const match of seasonMatches(sports, league, season).filter(one => sports.resultOf(one))) {
    const statistics = matchStatistics(sports, match);
    // Each match has a generator of its own, seeded with its id, so its draws don't depend on the
    // other matches. Both sides draw from it in turn.
    const random = new Random(`season ${match.matchId}`);
    for (const [side, place] of SIDES) {
      const sum = teams.get(match[side]);
      if (!sum) continue;
      const { goals, shots, shotsOnTarget, possession, keyPasses, yellows, reds } = statistics[side];
      const passes = Math.round(possession * 8.5 + random.int(-30, 30));
      // The mean so far is weighted with the matches before this one, so this must run before
      // played goes up below: 60 after one match, then 50, gives (60 * 1 + 50) / 2 = 55.
      sum.ballPossession = (sum.ballPossession * sum.played + possession) / (sum.played + 1);
      add(sum, {
        played: 1,
        goals,
        goalsAgainst: statistics[place ? 'home' : 'away'].goals,
        shots,
        shotsOnTarget,
        passes,
        passesAccuracy: Math.round(passes * (0.74 + random.next() * 0.14)),
        keyPasses,
        interceptions: random.int(4, 14),
        blockedShots: random.int(1, 6),
        clearances: random.int(8, 30),
        tackles: random.int(9, 22),
        dribbles: random.int(4, 15),
        yellowCards: yellows,
        redCards: reds,
      });
      // The first eleven of the squad count as starters with full time; the changes among the
      // events correct that.
      for (const player of players.get(match[side])?.slice(0, 11) ?? []) add(player, { played: 1, minutes: FULL_TIME });
    }
    for (const { type, side, player = -1, other = -1, minute } of sports.eventsOf(match)) {
      const [first, second] = [players.get(match[side])?.[player], players.get(match[side])?.[other]];
      if (type === GOAL || type === PENALTY_GOAL) add(first, { goals: 1, penalties: Number(type === PENALTY_GOAL) });
      if (type === GOAL && player !== other) add(second, { assists: 1 });
      if (type === PENALTY_GOAL) add(teams.get(match[side]), { penalty: 1 });
      if (type === YELLOW_CARD) add(first, { yellowCards: 1 });
      // A second yellow counts as a red card alone, not as another yellow.
      if (type === RED_CARD || type === SECOND_YELLOW) add(first, { redCards: 1 });
      if (type === CHANGE) {
        // A change in minute 60 leaves the one who goes off 90 - 30 = 60 minutes and gives the
        // other 30.
        add(first, { minutes: minute - FULL_TIME });
        add(second, { played: 1, minutes: FULL_TIME - minute });
      }
    }
  }
  for (const [team, sum] of teams) shareOut(sum, players.get(team) ?? []);
  return { teams: [...teams.values()], players: [...players.values()].flat() };
}

/** A player has of his team's figures what his position and his time on the pitch make likely. */
function shareOut(sum: TeamSeason, squad: PlayerSeason[]): void {
  for (const field of Object.keys(SHARED) as (keyof typeof SHARED)[]) {
    const weights = squad.map(({ player, minutes }) => {
      const lot = new Random(`${field} ${player.id}`).next();
      // A 前锋 with 90 minutes and a lot of 0.5 weighs 7 * 90 * 1 = 630 for shots. Without minutes
      // the weight is 0, and so is the share.
      return SHARED[field][player.position] * Math.max(0, minutes) * (0.5 + lot);
    });
    // With no weight at all the divisor is 1, so that shares become 0 and not NaN.
    const all = weights.reduce((total, weight) => total + weight, 0) || 1;
    squad.forEach((row, place) => (row[field] = Math.round((sum[field] * (weights[place] ?? 0)) / all)));
  }
  // Nobody scores without a shot, nor with every one.
  for (const row of squad) {
    // The order matters, as shots build on shots on target: 5 goals need at least 7 on target, and
    // those ceil(10.5) = 11 shots.
    row.shotsOnTarget = Math.max(row.shotsOnTarget, Math.ceil(row.goals * 1.4));
    row.shots = Math.max(row.shots, Math.ceil(row.shotsOnTarget * 1.5));
    row.passesAccuracy = Math.min(row.passesAccuracy, row.passes);
  }
}

/**
 * Changes the row in place. A missing row is ignored, so callers can pass on a lookup that found
 * nothing, such as an event's player at place -1.
 */
function add<T extends object>(to: T | undefined, values: Partial<Record<keyof T, number>>): void {
  if (!to) return;
  const sums = to as Record<string, number>;
  for (const [field, value] of Object.entries(values as Record<string, number>)) sums[field] = (sums[field] ?? 0) + value;
}

const nothing = (): Figures => ({
  played: 0,
  shots: 0,
  shotsOnTarget: 0,
  passes: 0,
  passesAccuracy: 0,
  keyPasses: 0,
  interceptions: 0,
  blockedShots: 0,
  clearances: 0,
  tackles: 0,
  dribbles: 0,
  yellowCards: 0,
  redCards: 0,
});

const emptyTeam = (team: Team): TeamSeason => ({ ...nothing(), team, goals: 0, penalty: 0, goalsAgainst: 0, ballPossession: 0 });

const emptyPlayer = (player: Player, team: Team): PlayerSeason => ({
  ...nothing(),
  player,
  team,
  minutes: 0,
  goals: 0,
  penalties: 0,
  assists: 0,
});
