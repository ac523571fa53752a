import { type BkMatchDetail, pointsOf } from '../data/bk-match-detail';

const HALF_TIME = 50;

export interface Period {
  name: string;
  away: string;
  home: string;
  isOn: boolean;
}

/** The periods of a match, the overtimes too when it comes to them: three at most. */
export function periodsOf({ status, score, extraScore }: BkMatchDetail): Period[] {
  const running = Number(status);
  const period = (name: string, number: number, text: string | null | undefined): Period => {
    const isToCome = number < 5 && running > 0 && (running === HALF_TIME ? number > 2 : running < number);
    const [away, home] = isToCome ? [] : (text ?? '').split(':');
    return { name, away: away || '-', home: home || '-', isOn: running === number };
  };
  const overtimes = [0, 1, 2].filter(place => (running >= 5 + place && running <= 12) || extraScore?.[place]);
  return [
    ...[1, 2, 3, 4].map(number => period(`Q${number}`, number, score?.[number - 1])),
    ...overtimes.map(place => period(`OT${place + 1}`, 5 + place, extraScore?.[place])),
  ];
}

/** Difference and sum of a score; a dash for 0. */
export function marginOf(text: string | null | undefined): { difference: number | string; sum: number | string } {
  const [away, home] = pointsOf(text) ?? [0, 0];
  return { difference: home - away || '-', sum: away + home || '-' };
}
