/*
 * Finds finished football matches of recent days whose average prices were close to given ones,
 * and turns them into sample records. Each search filters one kept list that holds opening and
 * closing prices side by side, so either kind can be asked for. The list is built at the first
 * search and again once the last day has changed.
 */
import type { SameOddsSample } from '../../src/app/models/catalog/detail-records.ts';
import { dayNumber, dayOfNumber } from './days.ts';
import { pricesOfAverage, type Prices } from './model-figures.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';

/**
 * The last day counts too: from day 100 back to day 76.
 */
const DAYS = 25;
/** Odds count as the same when none differs by more than this share. */
const CLOSE = 0.06;

interface Past {
  match: Match;
  opening: Prices;
  closing: Prices;
}

/** Which finished matches had the odds that another one has, by its opening or its current ones. */
export class PastOdds {
  readonly #sports: Sports;
  #day = '';
  #past: Past[] = [];

  constructor(sports: Sports) {
    this.#sports = sports;
  }

  /** The latest first. */
  like(match: Match, when: 'opening' | 'closing', prices: Prices): SameOddsSample[] {
    // The share is of the price asked about: 2.00 fits past prices between 1.88 and 2.12, and
    // every outcome must fit.
    return this.#all()
      .filter(past => past.match.kickOff < match.kickOff && past[when].every((price, i) => Math.abs(price / (prices[i] ?? 1) - 1) < CLOSE))
      .map(past => this.#sample(past));
  }

  /** Found once a day. */
  #all(): Past[] {
    const day = this.#sports.lastDay;
    if (day === this.#day) return this.#past;
    this.#day = day;
    const last = dayNumber(day);
    this.#past = Array.from({ length: DAYS }, (_, ago) => this.#sports.matchesOf(dayOfNumber(last - ago), 1))
      .flat()
      .flatMap(match => {
        const opening = pricesOfAverage(match, match.kickOff, 'opening');
        const closing = pricesOfAverage(match, match.kickOff, 'live');
        return opening && closing && this.#sports.stateOf(match) === 2 ? [{ match, opening, closing }] : [];
      });
    return this.#past;
  }

  #sample({ match, opening, closing }: Past): SameOddsSample {
    // Parts of 1:0 and 2:1 give the half 1:0, the final 2:1 and the result 3.
    const [half, full = [0, 0]] = this.#sports.board(match).parts;
    return {
      matchId: match.matchId,
      matchTime: match.kickOff,
      leagueId: match.league.id,
      leagueName: match.league.name,
      homeTeamName: match.home.name,
      awayTeamName: match.away.name,
      finalResult: full.join(':'),
      halfResult: half?.join(':'),
      result: full[0] > full[1] ? 3 : full[0] < full[1] ? 0 : 1,
      firstHomeWinOdds: opening[0].toFixed(2),
      firstDrawOdds: opening[1].toFixed(2),
      firstAwayWinOdds: opening[2].toFixed(2),
      homeWinOdds: closing[0].toFixed(2),
      drawOdds: closing[1].toFixed(2),
      awayWinOdds: closing[2].toFixed(2),
    };
  }
}
