import type { Id } from '@app/core/sports/sport';
import type { PlaceLine } from '@app/ui/data/league-standings/place-table';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

/** One team of a league's table, in the order of the table. */
export interface BkStandingsRow {
  teamId: Id;
  teamName?: string;
  teamLogo?: string;
  locationName?: string;
  /** The division. */
  areaName?: string;
  /** 1: its place leads to the play-offs. */
  playoffFlag?: Id;
  winNum?: Id;
  loseNum?: Id;
  winRate?: Id;
  /** Games behind the first. */
  winLose?: Id;
  getScore?: Id;
  loseScore?: Id;
  /** Games won in a row, below zero games lost. */
  state?: Id | null;
}

export interface BkCupStandingsRow {
  /** The stage. */
  type: string;
  groupName: string;
  /** What its place leads to; empty for nothing. */
  promotionDesc?: string;
  rank?: Id;
  teamId: Id;
  teamName?: string;
  teamLogo?: string;
  winNum?: Id;
  loseNum?: Id;
  avgGet?: Id;
  avgLoss?: Id;
}

export interface StandingsTable {
  heading: string;
  rows: readonly BkStandingsRow[];
}

const EAST = '东部排名';
const WEST = '西部排名';
const ALL = '全部排名';

/** One table for each conference, and one for the teams of neither. */
export function conferenceTables(rows: readonly BkStandingsRow[]): StandingsTable[] {
  const tableOf = ({ locationName = '' }: BkStandingsRow): string =>
    locationName.includes('东部') ? EAST : locationName.includes('西部') ? WEST : ALL;
  return [EAST, WEST, ALL]
    .map(heading => ({ heading, rows: rows.filter(row => tableOf(row) === heading) }))
    .filter(table => table.rows.length);
}

/** Whether every team belongs to a conference, so that games within one can be told from the others. */
export const hasConferencesOnly = (tables: readonly StandingsTable[]): boolean =>
  tables.length > 0 && tables.every(({ heading }) => heading !== ALL);

/** In the order of each key's first row; whole numbers come first, in their own order. */
function grouped<Row>(rows: readonly Row[], keyOf: (row: Row) => string): [string, Row[]][] {
  const groups: Record<string, Row[] | undefined> = {};
  for (const row of rows) (groups[keyOf(row)] ??= []).push(row);
  return Object.entries(groups) as [string, Row[]][];
}

export function divisionTables(rows: readonly BkStandingsRow[]): StandingsTable[] {
  return grouped(rows, row => row.areaName ?? '').map(([heading, teams]) => ({ heading, rows: teams }));
}

export const leadsToPlayoffs = ({ playoffFlag }: BkStandingsRow): boolean => Number(playoffFlag) === 1;

export interface CupStage {
  name: string;
  groups: { heading: string; rows: BkCupStandingsRow[] }[];
  /** What places of the stage lead to, each once. */
  legend: { name: string; colour: string }[];
}

/** The token of a place's mark. */
export function promotionColour(promotion: string | undefined): string | undefined {
  if (!promotion) return undefined;
  return promotion.includes('排位赛') ? '--k-orange' : '--k-green';
}

export function cupStages(rows: readonly BkCupStandingsRow[]): CupStage[] {
  return grouped(rows, ({ type }) => type).map(([name, teams]) => ({
    name,
    groups: grouped(teams, ({ groupName }) => groupName).map(([group, own]) => ({ heading: `${name}${group}组`, rows: own })),
    legend: [...new Set(teams.flatMap(({ promotionDesc }) => promotionDesc || []))].map(promotion => ({
      name: promotion,
      colour: promotionColour(promotion) ?? '',
    })),
  }));
}

const points = (value: Id | undefined): Id => (Number(value) ? (value ?? '-') : '-');

export const PLAY_OFFS = [{ name: '季后赛', colour: '--k-green' }];
export const TEAM_HEADS = ['胜/负', '胜率', '胜差', '均得', '均失', '状态'];
export function teamLine(row: BkStandingsRow, index: number): PlaceLine {
  const streak = Number(row.state);
  return {
    id: row.teamId,
    place: index + 1,
    name: shortTeamName(row.teamName),
    logo: row.teamLogo,
    colour: leadsToPlayoffs(row) ? '--k-green' : undefined,
    figures: [
      `${row.winNum ?? ''}/${row.loseNum ?? ''}`,
      `${row.winRate ?? ''}%`,
      row.winLose,
      points(row.getScore),
      points(row.loseScore),
    ],
    last: { text: streakText(row.state), look: streak > 0 ? 'is-win' : streak < 0 ? 'is-lose' : '' },
  };
}

export const CUP_HEADS = ['赛', '胜', '负', '均得', '均失'];
export const cupLine = (row: BkCupStandingsRow): PlaceLine => ({
  id: row.teamId,
  place: row.rank ?? '',
  name: row.teamName,
  logo: row.teamLogo,
  colour: promotionColour(row.promotionDesc),
  figures: [Number(row.winNum) + Number(row.loseNum), row.winNum, row.loseNum, points(row.avgGet), points(row.avgLoss)],
});

export function streakText(state: Id | null | undefined): string {
  if (state === undefined || state === null || state === '') return '';
  const count = Number(state);
  return count ? `${Math.abs(count)}连${count > 0 ? '胜' : '败'}` : '-';
}
