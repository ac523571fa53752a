/** One side of a pairing as its box shows it. */
export interface PairingSide {
  name: string;
  logo?: string | null;
  /** The team is known: else a pennant stands for it. */
  isKnown: boolean;
  isWinner: boolean;
  /** Leads a series that may still be on; without it the winner stands out. */
  isAhead?: boolean;
  /** The pennant's colour, where a half of the draw has its own. */
  colour?: 'red' | 'blue';
}

/** A text, or two numbers of which the smaller is greyed. */
export type ScoreLine = string | { home: string; away: string };

export interface Pairing {
  home: PairingSide;
  away: PairingSide;
  lines: readonly ScoreLine[];
  /** Extra time or penalties, with their word. */
  detail?: { word: string; score: ScoreLine };
  /** A final that has no champion to show. */
  withoutTrophy?: boolean;
}

/** The places whose teams may enter a place of the next level. */
export const FEEDERS: Readonly<Record<string, readonly [string, string] | undefined>> = {
  '2_1': ['1_1', '1_2'],
  '2_2': ['1_3', '1_4'],
  '2_3': ['1_5', '1_6'],
  '2_4': ['1_7', '1_8'],
  '3_1': ['2_1', '2_2'],
  '3_2': ['2_3', '2_4'],
  '4_1': ['3_1', '3_2'],
  '4_2': ['3_1', '3_2'],
};

/** "2:1" as a line of two numbers; a text without both of them is "-". */
export function scoreLine(text: unknown): ScoreLine {
  const [home, away] = (typeof text === 'string' ? text : '').split(':');
  return home && away ? { home, away } : '-';
}
