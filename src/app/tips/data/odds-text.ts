import { ballsWord } from './balls-word';

/** One play of an odds text. */
export interface PlayOdds {
  /** Odds by option code. */
  sp?: Record<string, string>;
  /** The handicap. */
  concede?: string;
  /** Basketball: the line of points. */
  advancedScore?: string;
  /** The word for the handicap or the goal line. */
  tapDesc?: string;
}

/** The options of each play in the order in which an odds text lists them. */
const OPTIONS: Record<string, readonly string[]> = {
  4071: ['3', '1', '0'],
  4076: ['3', '1', '0'],
  4078: ['3', '0'],
  4079: ['3', '0'],
  4072: ['0', '1', '2', '3', '4', '5', '6', '7'],
  4073: '90 10 20 21 30 31 32 40 41 42 50 51 52 99 00 11 22 33 09 01 02 12 03 13 23 04 14 24 05 15 25'.split(' '),
  4074: ['33', '31', '30', '13', '11', '10', '03', '01', '00'],
  4061: ['2', '1'],
  4062: ['2', '1'],
  4063: ['11', '01', '12', '02', '13', '03', '14', '04', '15', '05', '16', '06'],
  4064: ['1', '2'],
};
/** Worth nothing without odds; the others at least tell their line. */
const ODDS_ONLY = ['4071', '4072', '4073', '4074'];

/** Reads a match's plays from a text such as "{4076}[-1](1.95-3.40-3.10)~{4071}(1.50-3.90-5.20)". */
export function formatCt(text: string | null | undefined): Record<string, PlayOdds> {
  const plays: Record<string, PlayOdds> = {};
  for (const segment of (text ?? '').split('~')) {
    const play = /\{([^}]*)\}/.exec(segment)?.[1] ?? '';
    const options = OPTIONS[play];
    const odds = /\(([^)]*)\)/.exec(segment)?.[1];
    if (!options || (!odds && ODDS_ONLY.includes(play))) continue;
    const line = /\[([^\]]*)\]/.exec(segment)?.[1] ?? '-';
    plays[play] = { ...lineOf(play, line, !!odds), ...(odds && { sp: oddsOf(options, odds) }) };
  }
  return plays;
}

/** The odds of one play as the text lists them: a record puts its codes in an order of their own. */
export function listedOdds(text: string | undefined, play: number): string[] {
  const odds = formatCt(text)[play]?.sp ?? {};
  return (OPTIONS[play] ?? []).flatMap(option => odds[option] ?? []);
}

/** Odds without a decimal point are in ten-thousandths. */
export function resetSp(odds: string): string {
  if (odds.indexOf('.') > 0) return odds;
  return odds
    .split('-')
    .map(value => (Number(value) / 10_000).toFixed(2))
    .join('-');
}

function oddsOf(options: readonly string[], odds: string): Record<string, string> {
  const values = resetSp(odds).split('-');
  return Object.fromEntries(options.slice(0, values.length).map((option, i) => [option, values[i] ?? '']));
}

function lineOf(play: string, line: string, hasOdds: boolean): PlayOdds {
  if (play === '4076' || play === '4062') return { concede: Number(line) > 0 ? `+${line}` : line };
  if (play === '4064') return { advancedScore: line };
  if (play === '4078') return { concede: line, ...(hasOdds && { tapDesc: (Number(line) < 0 ? '受' : '') + lineWord(line) }) };
  if (play === '4079') return { concede: line, ...(hasOdds && { tapDesc: lineWord(line) }) };
  return {};
}

/** Lines are in ten-thousandths of a goal. */
const lineWord = (line: string): string => ballsWord(Math.abs(Number(line)) / 10_000);
