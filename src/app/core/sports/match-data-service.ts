/*
 * Turns the questions of a match page into requests that name their operation in `apiName`. Nearly
 * all run through `#ask`; `#figures` adds a conversion of number fields for past matches and
 * line-ups. Odds methods first pick the operation from a table by odds type. The last three public
 * methods return no data: they ask first, then `#openWithData` either opens a page or shows a
 * message, and deals with failures itself. Nothing is cached, so each call sends a request.
 */
import { inject, Injectable } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '../http/answers';
import { AppHttp } from '../http/app-http';
import { DataHttp } from '../http/data-http';
import { fieldTypes, withTypes } from '../http/typed-fields';
import { NavService, type PageParams } from '../navigation/nav-service';
import type { PageKey } from '../navigation/pages';
import { AlertService } from '../overlays/alert-service';
import { tellFailure } from '../overlays/tell-failure';
import type { FightInfo } from './fight-info';
import type { Id } from './sport';

/** 1 europe, 2 handicap, 3 goals or points. */
export type OddsType = 1 | 2 | 3;
/** Callers name the fields they read: `queryMatchLineup<{ matchLineupVO: Lineup }>(id)`. */
type Answer<T> = Promise<SportsAnswer & T>;

/**
 * One page of a longer list. All fields are optional, so a caller has to cope with an answer that
 * brings no `list`.
 */
interface Rows<Row> {
  list?: Row[];
  pageNo?: number;
  totalPage?: number;
  totalCount?: number;
}

/** What the head-to-head and form blocks are narrowed to. */
export interface FightFilter {
  /**
   * How many past matches to take; 10 when left out.
   */
  number?: number;
  isHomeAway?: unknown;
  leagueId?: Id;
}

/**
 * The tables from here to `SAME_ODDS` are indexed by `OddsType`, so a new type needs an entry in
 * each. The names are sent to the server exactly as written, odd spellings included.
 */
const ODDS_LIST = { 1: 'getOneMatchEuropeOdds', 2: 'getOneMatchAsiaPrimaryOdds', 3: 'getOneMatchBigSmallOdds' };
const BK_ODDS_LIST = { 1: 'getBkMatchEuropeOdds', 2: 'getBkLetMatchOddds', 3: 'getBkMatchBigSmallOdds' };
const ODDS_HISTORY = { 1: 'getOneEuropeOddsDetail', 2: 'getOneAsiaDetailOdds', 3: 'getOneBigSmallDetailOdds' };
const BK_ODDS_HISTORY = {
  1: 'getBkMatchEuropeOddsChangeDetail',
  2: 'getBkLetMatchOddsChangeDetail',
  3: 'getBkMatchBigsmallOddsChangeDetail',
};
const SAME_ODDS = { 1: 'getEuropeSameOddsDetail', 2: 'getAsiaSameOddsDetail', 3: 'getBigsmallSameOddsDetail' };

/** Of past matches and line-ups: zero is shown like nothing. */
const FIGURE_TYPES = fieldTypes({ numbers: ['avgGoals', 'avgLoseGoals', 'goals', 'loseGoals', 'type', 'pos'] });

/** What the tabs of a match page ask for: odds, analysis, standings, line-ups and weather. */
@Injectable({ providedIn: 'root' })
export class MatchDataService {
  readonly #http = inject(AppHttp);
  readonly #dataHttp = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);

  // Odds

  /** `isPrimary`, the main companies alone, counts for europe odds only. */
  queryOdds<Row>(type: OddsType, matchId: Id, isPrimary?: unknown, pageNo = 1, pageSize = 10): Answer<Rows<Row>> {
    // For types 2 and 3 the condition is false, and spreading false adds no field, so `isPrimary`
    // is then absent from the request.
    return this.#ask(ODDS_LIST[type], { matchId, ...(type === 1 && { isPrimary }), pageNo, pageSize });
  }
  /** Every company of a basketball match, the average first. */
  queryBkOdds<Row>(type: OddsType, matchId: Id): Answer<Rows<Row>> {
    // One page of 100 rows takes the place of paging.
    return this.#ask(BK_ODDS_LIST[type], { matchId, pageNo: 1, pageSize: 100 });
  }
  queryAllCompany<Company>(matchId: Id, oddsType: OddsType): Answer<{ list?: Company[] }> {
    return this.#ask('getOddsProviderByMatch', { matchId, oddsType });
  }
  /** Opening and live values of the three kinds. */
  getMatchOdds<T>(matchId: Id): Answer<T> {
    return this.#ask('getMatchOdds', { matchId });
  }
  /** How one company changed its odds, the latest first. */
  getOddDetail<Row>(oddsId: Id, matchId: Id, type: OddsType, pageNo: number, pageSize: number): Answer<Rows<Row>> {
    return this.#ask(ODDS_HISTORY[type], { matchId, oddsId, pageNo, pageSize });
  }
  getBkOddDetail<Row>(oddsId: Id, matchId: Id, type: OddsType, pageNo: number, pageSize: number): Answer<Rows<Row>> {
    return this.#ask(BK_ODDS_HISTORY[type], { matchId, oddsId, pageNo, pageSize });
  }

  // How matches ended for which a company had the same odds: opening or live, in this league or in all

  getFirstOdd<T>(type: OddsType, matchId: Id, providerId: Id): Answer<{ result?: T }> {
    return this.#sameOdds(type, matchId, providerId, 2, 1);
  }
  getFirstOddAll<T>(type: OddsType, matchId: Id, providerId: Id): Answer<{ result?: T }> {
    return this.#sameOdds(type, matchId, providerId, 3, 1);
  }
  getInTimeOdd<T>(type: OddsType, matchId: Id, providerId: Id): Answer<{ result?: T }> {
    return this.#sameOdds(type, matchId, providerId, 2, 2);
  }
  getInTimeOddAll<T>(type: OddsType, matchId: Id, providerId: Id): Answer<{ result?: T }> {
    return this.#sameOdds(type, matchId, providerId, 3, 2);
  }

  // Analysis and standings

  queryTeamFightInfo<Row>(matchId: Id, { number = 10, isHomeAway, leagueId }: FightFilter = {}): Answer<FightInfo<Row>> {
    // The default of 10 applies only when `number` is undefined, or when no filter is given; a 0
    // would be sent as 0.
    return this.#figures('getTeamBoutExploits', { matchId, number, isHomeAway, leagueId });
  }
  queryTeamNearStatus<Row>(
    matchId: Id,
    { number = 10, isHomeAway, leagueId }: FightFilter = {},
  ): Answer<{ homeNearStatus?: FightInfo<Row>; awayNearStatus?: FightInfo<Row> }> {
    return this.#figures('getTeamNearStatus', { matchId, number, isHomeAway, leagueId });
  }
  getTeamLeaguePointRank<T>(leagueMatchId: Id): Answer<T> {
    return this.#ask('getTeamLeaguePointRank', { leagueMatchId });
  }
  queryMatchPointRank<T>(leagueMatchId: Id, hostGuest: Id | null = null): Answer<{ leagueMatchTeamRankVO?: T }> {
    // Without a choice `hostGuest` is sent as an explicit null, not left undefined.
    return this.#ask('getMatchPointRank', { leagueMatchId, hostGuest });
  }
  getMatchPointRankNew<Row>(leagueMatchId: Id): Answer<{ list?: Row[]; stageName?: string; groupName?: string }> {
    return this.#ask('getMatchPointRankNew', { leagueMatchId });
  }
  queryTeamScheduleList<Row>(matchId: Id): Answer<{ homeLeagueMatchVOList?: Row[]; awayLeagueMatchVOList?: Row[] }> {
    return this.#ask('getMatchScheduleList', { matchId });
  }
  getMatchAnalysisNumber<T>(isSameHomeaway: unknown, isSameLeague: unknown, leagueMatchId: Id, number?: number): Answer<T> {
    // Here `||` turns 0 into 10 as well, unlike the parameter defaults of the two methods above
    // that take a `FightFilter`.
    return this.#ask('getMatchAnalysisNumberNew', { isSameHomeaway, isSameLeague, leagueMatchId, number: number || 10 });
  }
  getMatchAnalysisAbility<T>(leagueMatchId: Id): Answer<T> {
    return this.#ask('getMatchAnalysisAbility', { leagueMatchId });
  }
  getTeamScorePointTime<T>(matchId: Id): Answer<T> {
    return this.#ask('getTeamScorePointTime', { matchId });
  }
  getTeamLeagueMatchStanding<Team>(matchId: Id): Answer<{ list?: Team[] }> {
    return this.#ask('getTeamLeagueMatchStanding', { matchId }, { silent: true });
  }
  queryMatchAiTidian<Hint>(matchId: Id): Answer<{ list?: Hint[] }> {
    return this.#ask('getMatchAiTidian', { matchId });
  }

  // Line-ups and weather

  queryMatchLineup<T>(leagueMatchId: Id): Answer<{ matchLineupVO?: T }> {
    // Needs both extras: the conversion of figures such as `pos`, and a silent request.
    return this.#figures('getMatchLineup', { leagueMatchId }, { silent: true });
  }
  getMatchLineupStanding<T>(leagueMatchId: Id, playerId: Id): Answer<{ matchLineupStandingVo?: T }> {
    return this.#ask('getMatchLineupStanding', { leagueMatchId, playerId });
  }
  getWeatcher<T>(matchId: Id): Answer<T> {
    // The server spells it so.
    return this.#ask('getLegaueMatchWeather', { matchId }, { silent: true });
  }

  // Pages that open only when the server has something for them

  queryKLdata(matchId: Id, page: PageKey, params?: PageParams): Promise<void> {
    // Only the outcome of the answer decides whether the page opens; its content is not passed on.
    // The promise is handed over unawaited so that a rejection is caught in `#openWithData`.
    const asked = this.#ask('getkellyDetail', { leagueMatchId: matchId });
    return this.#openWithData(
      asked.then(answer => sportsOutcome(answer) === 'ok'),
      page,
      params,
    );
  }
  queryTPdata(matchId: Id, page: PageKey, params?: PageParams): Promise<void> {
    // Built by hand because `#sameOdds` identifies the company by `providerId`, while this request
    // goes by name. As there, 3 means all leagues and 2 the live odds.
    const request = { matchId, leagueType: 3, providerName: 'bet365', type: 2 };
    const asked = this.#ask<{ result?: { matchList?: unknown } }>('getEuropeSameOddsDetail', request);
    // A good outcome is not enough: the answer must also carry a `matchList`, otherwise the
    // message appears instead of the page.
    return this.#openWithData(
      asked.then(answer => sportsOutcome(answer) === 'ok' && !!answer.result?.matchList),
      page,
      params,
    );
  }
  queryBFdata(matchId: Id, page: PageKey, params?: PageParams): Promise<void> {
    const asked = this.#http.get<{ bfMatch?: Partial<Record<'homeAmount' | 'drawAmount' | 'awayAmount', number>> }>(
      '/api/matchcenter/queryBFMatch',
      { params: { matchId } },
    );
    // All three amounts must be above zero. Amounts of 120, 0 and 80 keep the page closed, and so
    // does a missing one, since `Number(undefined)` is NaN and no comparison with NaN holds.
    return this.#openWithData(
      asked.then(({ bfMatch }) => [bfMatch?.homeAmount, bfMatch?.drawAmount, bfMatch?.awayAmount].every(amount => Number(amount) > 0)),
      page,
      params,
    );
  }

  /**
   * Takes the check as a running promise and awaits it inside the `try`, so a failed request and a
   * failed navigation end up in the same place. Callers get no rejection from either; they cannot
   * tell from the result whether the page opened.
   */
  async #openWithData(asked: Promise<boolean>, page: PageKey, params?: PageParams): Promise<void> {
    try {
      // The `await` before `push` is needed: without it a rejected navigation would escape the
      // `catch`. The message, by contrast, is not waited for.
      if (await asked) await this.#nav.push(page, params);
      else void this.#alertService.msg('暂无数据');
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }

  /**
   * `leagueType` 2 is this league and 3 is all of them; `type` 1 is the opening odds and 2 the
   * live ones. So `getInTimeOddAll` passes 3 and 2. `kind` only picks the operation and is not
   * sent.
   */
  #sameOdds<T>(kind: OddsType, matchId: Id, providerId: Id, leagueType: 2 | 3, type: 1 | 2): Answer<{ result?: T }> {
    return this.#ask(SAME_ODDS[kind], { num: 100, matchId, providerId, leagueType, type });
  }

  /**
   * Takes the same arguments as `#ask` and passes them on unchanged. The answer has to be awaited
   * first, because the conversion works on the answer and not on its promise.
   */
  async #figures<T>(...asked: [apiName: string, fields: Record<string, unknown>, options?: { silent: true }]): Answer<T> {
    return withTypes(await this.#ask<T>(...asked), FIGURE_TYPES);
  }

  /** Silent: what is asked for again and again while a match is in play. */
  #ask<T = object>(apiName: string, fields: Record<string, unknown>, options?: { silent: true }): Answer<T> {
    // Without `options` the request is not marked silent. The path is left to `DataHttp`; only the
    // body is built here.
    return this.#dataHttp.post({ apiName, ...fields }, options);
  }
}
