import type { StandingsGroup, StandingsRow } from './standings-records';

/** In the order in which a table's zones take them; later zones have none. */
const COLOURS = ['--k-green', '--k-blue', '--k-brand', '--k-orange', '--k-amber', '--k-red', '--k-gold-text'];
const RELEGATED = '--k-text-3';
const PLAYOFF_UP = '升级附加赛';
const PLAYOFF_DOWN = '降级附加赛';
const PLAYOFFS = [PLAYOFF_UP, PLAYOFF_DOWN];

/** A row as a table draws it. */
export interface ZoneRow extends StandingsRow {
  /** The token of the mark before the row. */
  colour?: string;
  /** The name over the first row of a zone. */
  heading?: string;
  /** Over a row that lost points: why. */
  note?: string | null;
}

export interface Legend {
  name: string;
  colour: string;
}

const zoneOf = ({ teamUpgradeStatus }: StandingsRow): string | undefined => teamUpgradeStatus?.split('|')[1];
/** What a zone is called; the service writes "undefined" for one that it has no name for. */
const nameOf = (row: StandingsRow): string | undefined => {
  const name = zoneOf(row);
  return name === 'undefined' ? undefined : name;
};

/** A table whose places lead somewhere. Each table begins with the first colour again. */
export function zoneRows(rows: readonly StandingsRow[]): ZoneRow[] {
  const keys: string[] = [];
  let zones = 0;
  return rows.map(row => {
    const [zone, name] = [zoneOf(row), nameOf(row)];
    // Rows between two zones take a colour too, though they don't show it.
    const key = zone ?? `default${zones}`;
    const isFirst = !keys.includes(key);
    if (isFirst) {
      keys.push(key);
      if (zone !== undefined) zones++;
    }
    const colour = key.includes('降级') ? RELEGATED : COLOURS[keys.indexOf(key)];
    const note = row.deductionExplain && [name, row.deductionExplain].filter(Boolean).join(' ');
    return { ...row, colour: row.teamUpgradeStatus === '-1' ? undefined : colour, heading: isFirst ? name : undefined, note };
  });
}

/** The rows of a group: their marks are told by the legend below. */
export function groupRows(rows: readonly StandingsRow[], legend: readonly Legend[]): ZoneRow[] {
  const names = legend.map(({ name }) => name);
  return rows.map(row => {
    const status = row.teamUpgradeStatus ?? '';
    const rise = Number(row.riseType);
    let colour: string | undefined;
    if (rise === 1 && status !== '-1') colour = '--k-green';
    else if (rise === 2 && status.includes(PLAYOFF_DOWN)) colour = '--k-blue';
    else if (rise === 2 && (status.includes(PLAYOFF_UP) || !names.some(name => PLAYOFFS.includes(name)))) colour = '--k-amber';
    else if (status.includes('|降级|')) colour = RELEGATED;
    return { ...row, colour, note: row.deductionExplain };
  });
}

export function legendOf(groups: readonly StandingsGroup[]): Legend[] {
  let up = '';
  const found = new Set<string>();
  const rows = groups.flatMap(({ teams }) => teams ?? []);
  for (const row of rows) {
    const status = row.teamUpgradeStatus ?? '';
    if (Number(row.riseType) === 1) up = nameOf(row) ?? '';
    else if (Number(row.riseType) === 2 && status.includes(PLAYOFF_UP)) found.add(PLAYOFF_UP);
    else if (Number(row.riseType) === 2 && status.includes(PLAYOFF_DOWN)) found.add(PLAYOFF_DOWN);
    else if (status.includes('|降级|')) found.add('降级');
  }
  return [
    ...(up ? [{ name: up, colour: '--k-green' }] : []),
    found.has(PLAYOFF_UP) || rows.some(({ riseType }) => Number(riseType) === 2)
      ? { name: found.has(PLAYOFF_UP) ? PLAYOFF_UP : '附加赛', colour: '--k-amber' }
      : { name: '未晋级', colour: '--k-line-strong' },
    ...(found.has(PLAYOFF_DOWN) ? [{ name: PLAYOFF_DOWN, colour: '--k-blue' }] : []),
    ...(found.has('降级') ? [{ name: '降级', colour: RELEGATED }] : []),
  ];
}
