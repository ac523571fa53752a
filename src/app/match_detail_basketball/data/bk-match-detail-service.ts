/*
 * Turns the questions of a basketball match's tabs into requests and keeps one small setting for
 * each match. Most methods hand an API name and their fields to `#ask`, which posts both in one
 * body through `DataHttp`. The answer comes back unread, so callers have to check its outcome
 * themselves. Two methods go other ways: the intelligence list is a GET through `AppHttp`, and the
 * articles are passed on to `MatchDetailService`. The fold flags need no request; saving and
 * reading share one stored record with the match ids as keys.
 */
import { inject, Injectable } from '@angular/core';

import type { ApiAnswer, SportsAnswer } from '@app/core/http/answers';
import { AppHttp, type RequestOptions } from '@app/core/http/app-http';
import { DataHttp } from '@app/core/http/data-http';
import type { Id } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';
import { MatchDetailService } from '@app/matches';

import type { BkMatchDetail } from './bk-match-detail';
import type { BkAnalysisMatch, BkFightInfo } from './past-games';

/** Callers name the fields they read. */
type Answer<T = unknown> = Promise<SportsAnswer & T>;
/**
 * Callers pass these by position, so the order here is the signature of the three methods that
 * spread it; `gamesOf` gives the values their names.
 */
type GamesFilter = [matchId: Id, sameHomeAway: unknown, sameLeague: unknown, partFlag: unknown, pageSize: number | null];

/**
 * One key for all matches: the stored value is a record of flags by match id.
 */
const FLAG_CACHE = 'bk_match_detail_cache_name';
/**
 * Spread into three of the odds requests. No second page is asked for here, so rows after the
 * hundredth would not arrive.
 */
const ALL_COMPANIES = { pageNo: 1, pageSize: 100 };

/** What the tabs of a basketball match ask for. */
@Injectable({ providedIn: 'root' })
export class BkMatchDetailService {
  readonly #http = inject(AppHttp);
  readonly #dataHttp = inject(DataHttp);
  readonly #matchDetail = inject(MatchDetailService);
  readonly #storage = inject(StorageService);

  getBkMatchDetail(matchId: Id, qtMatchId?: Id): Answer<{ matchDetail?: BkMatchDetail }> {
    return this.#ask('getBkMatchDetail', { matchId, qtMatchId });
  }

  // Analysis

  getKeyPoint(matchId: Id): Answer {
    return this.#ask('getBkMatchTidianList', { matchId });
  }
  /** How both teams do against the conferences. */
  getRankData<T>(matchId: Id, homeAway?: Id): Answer<T> {
    return this.#ask('getBkMatchTeamRankAndCount', { matchId, homeAway });
  }
  getRankDataNew<T>(matchId: Id): Answer<T> {
    return this.#ask('getBkMatchTeamRank', { matchId });
  }
  getBkTeamBoutMatch(...filter: GamesFilter): Answer<BkFightInfo> {
    return this.#ask('getBkTeamBoutMatch', gamesOf(filter));
  }
  getBkTeamRecentMatch(...filter: GamesFilter): Answer<{ homeRecent?: BkFightInfo; awayRecent?: BkFightInfo }> {
    return this.#ask('getBkTeamRecentMatch', gamesOf(filter));
  }
  getBkTeamFutureMatch(...filter: GamesFilter): Answer<{ homeFutures?: BkAnalysisMatch[]; awayFutures?: BkAnalysisMatch[] }> {
    return this.#ask('getBkTeamFutureMatch', gamesOf(filter));
  }
  getBkMatchAnalyzeStandingData<Team>(
    matchId: Id,
    stageName: 1 | null,
    homeAway: 0 | 1,
    isPart: Id,
    number: number | null,
  ): Answer<{ list?: (Team | undefined)[] }> {
    return this.#ask('getBkMatchAnalyzeStandingData', { matchId, stageName, homeAway, isPart, number });
  }
  getBkMatchLineup(matchId: Id): Answer {
    return this.#ask('getBkMatchLineup', { matchId });
  }
  getBkMatchInjury(matchId: Id): Answer {
    return this.#ask('getBkMatchInjury', { matchId });
  }
  getBkMatchInfomationList(matchId: Id): Answer {
    return this.#ask('getBkMatchInfomationList', { matchId });
  }

  // Odds

  /** The server spells it so. */
  getBkLetMatchOddds<T>(matchId: Id): Answer<T> {
    return this.#ask('getBkLetMatchOddds', { matchId, ...ALL_COMPANIES });
  }
  getBkMatchBigSmallOdds<T>(matchId: Id): Answer<T> {
    return this.#ask('getBkMatchBigSmallOdds', { matchId, ...ALL_COMPANIES });
  }
  getBkMatchEuropeOdds<T>(matchId: Id): Answer<T> {
    return this.#ask('getBkMatchEuropeOdds', { matchId, ...ALL_COMPANIES });
  }
  getBkMatchOdds<T>(matchId: Id): Answer<T> {
    return this.#ask('getBkMatchOdds', { matchId });
  }

  // The match as it is played: asked for again and again

  getBkMatchStanding<T>(matchId: Id): Answer<T> {
    // Sent with `silent`, like the other two calls that the live tab repeats on a timer.
    return this.#ask('getBkMatchStanding', { matchId }, { silent: true });
  }
  getBkMatchTextLive(matchId: Id): Answer {
    return this.#ask('getBkMatchTextLive', { matchId });
  }
  getBkMatchTextLiveOne<Entry>(matchId: Id): Answer<{ textLiveList?: Entry[] }> {
    // The API name differs from the method's. The answer is still a list, of which the live tab
    // reads the first entry.
    return this.#ask('getBkMatchTextLiveLastOne', { matchId }, { silent: true });
  }
  /** What followed a change; all of them without one. */
  getBkScoreChangeList<Change>(matchId: Id, changeId: Id | null): Answer<{ bkScoreChangeList?: Change[]; allQuarter?: number }> {
    // The score chart sends the id of the last change it holds and appends what comes back, so a
    // wrong id would leave gaps or doubles in its lines.
    return this.#ask('getBkScoreChangeList', { matchId, changeId }, { silent: true });
  }

  // What is written about the match

  getMatchInfomationList<T>(matchId: Id, matchStatus: Id): Promise<ApiAnswer & T> {
    return this.#http.get('/api/matchcenter/queryIntelligence', { params: { matchId, qiuFlag: 2, matchStatus } });
  }
  getArticleListForMatchDetail<T>(raceType: 1 | 2, fxId: Id, pageNo = 1): Promise<ApiAnswer & { list?: T[] }> {
    return this.#matchDetail.getArticleListForMatchDetail(raceType, fxId, pageNo);
  }

  // What the user has folded away, by match

  saveHideFlagCache(matchId: Id, flag: unknown): void {
    // The old flags are spread first, so other matches keep theirs and the new flag wins for this
    // one: `{5: true}` becomes `{5: true, 7: flag}` after saving match 7.
    this.#storage.setObject(FLAG_CACHE, { ...this.#flags(), [matchId]: flag });
  }
  getHideFlagCache(matchId: Id): unknown {
    // Undefined for a match whose flag was never saved.
    return this.#flags()[matchId];
  }
  #flags(): Record<string, unknown> {
    // Before the first save there may be no record; without the empty one the lookup by match id
    // would throw.
    return this.#storage.getObject<Record<string, unknown>>(FLAG_CACHE) ?? {};
  }

  /**
   * `T` is the caller's word for the answer and is not checked at run time.
   */
  #ask<T>(apiName: string, fields: object, options?: RequestOptions): Answer<T> {
    return this.#dataHttp.post({ apiName, ...fields }, options);
  }
}

/**
 * A constant below the class is enough, as it is read when a method runs, after the module has
 * loaded.
 */
const gamesOf = ([matchId, sameHomeAway, sameLeague, partFlag, pageSize]: GamesFilter): object => ({
  matchId,
  sameHomeAway,
  sameLeague,
  partFlag,
  pageSize,
});
