import type { MatchRow } from '@app/matches';

export interface Quarter {
  name: string;
  away: string;
  home: string;
  mark: '' | 'is-now' | 'is-live' | 'is-final';
}

const HALF_TIME = 50;
/** Of each quarter but the first: the states before it. */
const BEFORE = [[], [1], [1, 2, HALF_TIME], [1, 2, 3, HALF_TIME]];
const [FIRST_OVERTIME, LAST_OVERTIME] = [5, 12];

/** The points of a basketball match by quarter. Without a list of overtimes the server knows no points. */
export function quartersOf({ status: text, score, extraScore }: MatchRow): Quarter[] {
  if (!extraScore) return [];
  const status = Number(text);
  const column = (name: string, points: string | null | undefined, mark: Quarter['mark']): Quarter => {
    const [away = '', home = ''] = (points ?? '').split(':');
    return { name, away, home, mark };
  };
  const quarters = BEFORE.map((before, place) =>
    column(`${place + 1}th`, before.includes(status) ? '-:-' : score?.[place], status === place + 1 ? 'is-now' : ''),
  );
  const overtimes = [0, 1].flatMap(place => {
    const begins = FIRST_OVERTIME + place;
    const isPlayed = (status >= begins && status <= LAST_OVERTIME) || extraScore[place];
    return isPlayed ? [column(`加时${place + 1}`, extraScore[place], status === begins ? 'is-now' : '')] : [];
  });
  const isLive = status >= 1 && status <= HALF_TIME;
  return [...quarters, ...overtimes, column('总分', score?.[5], isLive ? 'is-live' : status === -1 ? 'is-final' : '')];
}
