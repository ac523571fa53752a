import { formatDate } from '@app/core/dates/date-format';
import type { Id } from '@app/core/sports/sport';
import { FEEDERS, type Pairing, type PairingSide, type ScoreLine, scoreLine } from '@app/ui/data/bracket/pairing';

/** One pairing of a knockout draw as the service sends it. Scores have the pairing's home side first. */
export interface BracketSlot {
  /** The final has the largest. */
  roundNum: number;
  roundName?: string;
  /** Its place in the round, from 1. */
  number: number;
  groupNum?: number;
  /** 5, 6, 8 and 11 are several matches, 8 the best of three. */
  typeId?: number;
  homeTeamId: Id;
  awayTeamId: Id;
  homeTeamName?: string;
  awayTeamName?: string;
  homeTeamLogo?: string;
  awayTeamLogo?: string;
  winnerTeamId?: Id;
  /** JSON: a score for each match. */
  score?: string;
  /** JSON: for each match JSON again, with its score, extra time and penalties. */
  scoreDetail?: string;
  matchIds?: string;
  minMatchTime?: number;
}

type Sum = [home: number, away: number];
type Leg = [score: string, extra: string, penalties: string] | null;

/** A pairing with what its matches add up to. */
export interface BracketEntry extends BracketSlot {
  legs: Leg[];
  sum: Sum;
  extraSum?: Sum;
  penaltySum?: Sum;
}

export type BracketMap = Readonly<Record<string, BracketEntry | undefined>>;

export const BEST_OF_THREE = 8;
const NAME_LENGTH = 4;
const LEVELS = 4;
const isThird = ({ roundName }: BracketSlot): boolean => !!roundName?.includes('3rd');
const isScore = (text: unknown): text is string => typeof text === 'string' && text !== '' && text !== '-' && text !== 'null';
const isPenalties = (text: unknown): text is string => isScore(text) && text !== '0:0';
const isKnown = (id: Id): boolean => String(id) !== '0';
const same = (one: Id | undefined, other: Id | undefined): boolean => one !== undefined && String(one) === String(other);

/** Places the pairings so that the last round is the final; rounds before the last four fall out of sight. */
export function placeSlots(slots: readonly BracketSlot[]): BracketMap {
  const last = Math.max(0, ...slots.filter(slot => !isThird(slot)).map(({ roundNum }) => Number(roundNum)));
  const entries = slots.map(slot => {
    const key = isThird(slot) ? '4_2' : `${Number(slot.roundNum) + LEVELS - last}_${slot.number}`;
    return [key, withLegs(slot)] as const;
  });
  return Object.fromEntries(entries);
}

function withLegs(slot: BracketSlot): BracketEntry {
  const { score, scoreDetail, homeTeamName, awayTeamName } = slot;
  const legs = scoreDetail ? (JSON.parse(scoreDetail) as (string | null)[]).map(leg => JSON.parse(leg ?? 'null') as Leg) : [];
  return {
    ...slot,
    homeTeamName: homeTeamName?.slice(0, NAME_LENGTH),
    awayTeamName: awayTeamName?.slice(0, NAME_LENGTH),
    legs,
    sum: add((legs.some(Boolean) ? legs.map(leg => leg?.[0]) : parsed(score)).filter(isScore)) ?? [0, 0],
    extraSum: add(legs.map(leg => leg?.[1]).filter(isScore)),
    penaltySum: add(legs.map(leg => leg?.[2]).filter(isPenalties)),
  };
}

function add(scores: readonly string[]): Sum | undefined {
  if (!scores.length) return undefined;
  return scores
    .map(score => score.split(':').map(Number))
    .reduce<Sum>(([home, away], [more = 0, others = 0]) => [home + more, away + others], [0, 0]);
}

/** The whole draw as it is drawn. */
export function pairingsOf(map: BracketMap): Record<string, Pairing> {
  return Object.fromEntries(Object.entries(map).flatMap(([key, slot]) => (slot ? [[key, pairingOf(map, key, slot)]] : [])));
}

function pairingOf(map: BracketMap, key: string, slot: BracketEntry): Pairing {
  const side = (id: Id, name: string | undefined, logo: string | undefined): PairingSide => ({
    name: name ?? '',
    logo,
    isKnown: key.startsWith('1_') ? !!name : cameThrough(map, key, id),
    isWinner: isKnown(id) && same(slot.winnerTeamId, id),
  });
  return {
    home: side(slot.homeTeamId, slot.homeTeamName, slot.homeTeamLogo),
    away: side(slot.awayTeamId, slot.awayTeamName, slot.awayTeamLogo),
    lines: scoreLines(slot),
    detail: detailOf(slot),
  };
}

/** A team is doubtful only when both places it could come from are there and neither holds it. */
function cameThrough(map: BracketMap, key: string, id: Id): boolean {
  const feeders = (FEEDERS[key] ?? []).map(feeder => map[feeder]);
  if (!feeders.length || !feeders.every(Boolean)) return true;
  return isKnown(id) && feeders.some(feeder => same(feeder?.homeTeamId, id) || same(feeder?.awayTeamId, id));
}

function scoreLines({ typeId, score, legs, minMatchTime }: BracketEntry): ScoreLine[] {
  const scores = parsed(score);
  const isTold = legs.some(Boolean);
  if (!scores.length && !isTold) return ['-'];
  if (Number(typeId) === BEST_OF_THREE) return [winsOf(legs.length ? scores : []), 'BO3'];
  const shown = isTold ? legs.map(leg => leg?.[0] ?? null) : scores;
  if (!shown.some(Boolean)) return startOf(minMatchTime);
  return shown.map(text => (typeof text === 'string' || text === null ? scoreLine(text) : String(text)));
}

function parsed(score: string | undefined): unknown[] {
  try {
    const list: unknown = JSON.parse(score || '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

function winsOf(games: readonly unknown[]): ScoreLine {
  const leads = games.filter(isScore).map(game => {
    const [home, away] = game.split(':').map(Number);
    return (home ?? 0) - (away ?? 0);
  });
  const [home, away] = [leads.filter(lead => lead > 0).length, leads.filter(lead => lead < 0).length];
  return home || away ? { home: String(home), away: String(away) } : '-';
}

function startOf(time: number | undefined): ScoreLine[] {
  return [formatDate(time, 'MM/dd'), formatDate(time, 'HH:mm')];
}

/** How the last match went on after ninety minutes. */
function detailOf({ typeId, legs }: BracketEntry): Pairing['detail'] {
  const [, extra, penalties] = legs.at(-1) ?? [];
  if (Number(typeId) === BEST_OF_THREE) return undefined;
  if (isPenalties(penalties)) return { word: '点球', score: scoreLine(penalties) };
  return isScore(extra) ? { word: '加时', score: scoreLine(extra) } : undefined;
}
