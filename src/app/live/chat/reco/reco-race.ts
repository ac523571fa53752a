/*
 * Turns a recommended match into the three short texts of its row, with the order of the teams
 * depending on the sport.
 */
import { tippedScore } from '@app/core/sports/match-score';
import { BASKETBALL_RACES, type Id } from '@app/core/sports/sport';

/** One match of a recommended interpretation. */
export interface RecoRace {
  matchTime?: number | string;
  matchShortName?: string;
  matchName?: string;
  raceType?: Id;
  homeTeam?: string;
  guestTeam?: string;
  status?: number;
  wholeScore?: string | null;
}

/** The texts of its line. Basketball names the away side first. */
export function recoRow(race: RecoRace): { left: string; middle: string; right: string; isScore: boolean } {
  // Names are cut to four characters, and a missing one becomes empty.
  const home = (race.homeTeam ?? '').slice(0, 4);
  const guest = (race.guestTeam ?? '').slice(0, 4);
  // Both are needed: a match with status 0 shows "VS" even if it carries a score, and so does a
  // started one without a score.
  const isScore = (race.status ?? 0) > 0 && !!race.wholeScore;
  const middle = isScore ? tippedScore(race.wholeScore) : 'VS';
  return BASKETBALL_RACES.includes(Number(race.raceType))
    ? { left: `${guest}(客)`, middle, right: `${home}(主)`, isScore }
    : { left: home, middle, right: guest, isScore };
}
