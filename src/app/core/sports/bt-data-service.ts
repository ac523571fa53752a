/*
 * Gives typed access to a sports-data endpoint where the `apiName` in the body, not the path,
 * picks the operation. The plain lookups arrange their arguments into fields and hand them to
 * `#get` or `#post`, which differ in the client they use; their failures reach the caller as
 * rejections. Two maps live as long as the service: media flags, and league details that can be
 * cleared. The methods that fill these maps resolve with the error when a request fails, so their
 * callers have to look at the result rather than catch.
 */
import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, type SportsAnswer, sportsOutcome } from '../http/answers';
import type { ApiError } from '../http/api-error';
import { AppHttp } from '../http/app-http';
import { DataHttp } from '../http/data-http';
import { fieldTypes, withTypes } from '../http/typed-fields';
import type { Id } from './sport';

type Fields = Record<string, unknown>;
/** Callers name the fields they read: `getBkTeamInfo<{ teamInfo: BkTeam }>(id)`. */
type Answer<T> = SportsAnswer & T;

/** A match as it stands now; `extraScore` and `remainTime` in basketball, the minute, corners and cards in football. */
export interface LiveScore {
  status: number;
  /** Football: half time, ninety minutes, extra time, penalties. Basketball: the quarters, 4 half time, 5 now. */
  score?: readonly (string | undefined)[];
  elapsedTime?: number | string;
  /** "4-2" */
  corner?: string;
  /** "red-yellow" of the home and of the away team. */
  card?: readonly string[];
  remainTime?: string;
  extraScore?: readonly string[];
  /** How a tie was decided, as JSON text. */
  note?: string;
}

/** Live scores by match id. */
export interface LiveScoreAnswer extends SportsAnswer {
  /**
   * A match the answer does not mention reads as undefined, so check the entry before using its
   * fields.
   */
  matchIdLiveMap?: Record<string, LiveScore | undefined>;
}

/**
 * The shape after `queryFollowStatusAndTjNumber` has converted the fields; on the wire the same
 * values may be text such as '0'.
 */
export interface MatchFollowStatus {
  isFollow?: boolean;
  /** Tips and video interpretations published for the match. */
  tjNum?: number;
  videoTjNum?: number;
}

/** By the `qtMatchId` of the matches. */
export interface FollowStatusAnswer extends ApiAnswer {
  data?: Record<string, MatchFollowStatus | undefined>;
}

/**
 * A flag that is missing counts as false when read through `hasVideo` or `hasCartoon`.
 */
export interface MediaFlags {
  is_video?: boolean;
  is_cartoon?: boolean;
}

const PATH = '/sportdata/f';
/**
 * Lists the fields that may arrive as text. A new number or flag in `MatchFollowStatus` has to be
 * named here as well, or it keeps the form the server gave it.
 */
const FOLLOW_TYPES = fieldTypes({ numbers: ['tjNum', 'videoTjNum'], flags: ['isFollow'] });

/** The operations of the sports-data service that several screens share. */
@Injectable({ providedIn: 'root' })
export class BtDataService {
  readonly #http = inject(AppHttp);
  readonly #dataHttp = inject(DataHttp);
  /**
   * Keyed by `mediaKey`. An entry means that the match was answered for and is not asked about
   * again, even when both flags are false; nothing here removes entries.
   */
  readonly #media = new Map<string, MediaFlags>();
  /**
   * Holds only answers whose outcome was 'ok'. Later callers get the same object, so a change made
   * to it by one screen would show in the others.
   */
  readonly #leagueDetails = new Map<string, SportsAnswer>();

  // Matches

  getMatchListByIds<T>(matchIdList: Id[], groupByDate?: boolean) {
    return this.#get<T>('getMatchListById', { matchIdList, groupByDate });
  }
  /** With the results of a team when it is given. */
  getBkMatchListByMatchIds<T>(matchIdList: Id[], groupByDate?: boolean, teamId?: Id) {
    return this.#get<T>('getBkMatchListById', { matchIdList, groupByDate, teamId });
  }
  /**
   * Same operation as `getMatchListByIds`, but the ids go under `qtMatchIdList`: the field name
   * tells the server which kind of id it gets, so the two methods are not interchangeable.
   */
  getFtMatchListByIds<T>(qtMatchIdList: Id[]) {
    return this.#get<T>('getMatchListById', { qtMatchIdList });
  }
  getBkMatchListByIds<T>(qtMatchIdList: Id[]) {
    return this.#get<T>('getBkMatchListById', { qtMatchIdList });
  }
  getHomeFtMatchInfo<T>(qtMatchIds: Id[]) {
    return this.#get<T>('getMatchJuheInfoByIdList', { qtMatchIds, includeVideo: true, onlyVideo: true });
  }
  getHomeBkMatchInfo<T>(qtMatchIds: Id[]) {
    return this.#get<T>('getBkMatchJuheInfoByIdList', { qtMatchIds, includeVideo: true, onlyVideo: true });
  }
  queryTimelyMatchInfo(matchIdList: Id[]): Promise<LiveScoreAnswer> {
    return this.#post('getMatchListLiveScore', { matchIdList });
  }
  queryTimelyBkMatchInfo(matchIdList: Id[]): Promise<LiveScoreAnswer> {
    return this.#post('getBkMatchListLiveScore', { matchIdList });
  }

  /** Whether the user follows each match, and how many tips it has; `ids` are `qtMatchId`s. */
  async queryFollowStatusAndTjNumber(ids: Id[], matchType: Id, includeVideo?: boolean, onlyVideo?: boolean): Promise<FollowStatusAnswer> {
    const request = { ids, matchType, includeVideo, onlyVideo };
    // Has a path of its own and therefore no `apiName`. A failure is not caught here, so it
    // rejects, unlike that of the media request.
    const answer = await this.#http.post<FollowStatusAnswer>('/api/matchcenter/queryFollowStatusAndTjNumber', request, { silent: true });
    return withTypes(answer, FOLLOW_TYPES);
  }

  // Football leagues, teams and players

  /** Kept until `clearLeagueDetailCache`. */
  getFtLeagueSeasons<T>(leagueId: Id) {
    return this.#leagueDetail<T>('queryLeagueSeasons', leagueId);
  }
  getCurrentLeagueSeason<T>(seasonFlag: Id, leagueId: Id, seasonId: Id, rateType: Id): Promise<Answer<T>> {
    // Calls the client's plain `post` instead of going through `#get` or `#post`, which is why it
    // adds `apiName` to the body itself.
    return this.#http.post(PATH, { apiName: 'queryLeagueStatistics', seasonFlag, leagueId, seasonId, rateType });
  }
  checkScoreboard<T>(leagueId: Id) {
    return this.#get<T>('getLeagueScoreFlag', { leagueId });
  }
  getFtLeagueHotMatchList<T>(leagueId: Id, seasonName: string, seasonFlag?: Id) {
    return this.#get<T>('getLeagueHotMatchList', { leagueId, seasonName, seasonFlag });
  }
  getLeagueMatchList<T>(seasonFlag: Id | undefined, seasonName: string, round: Id | undefined, group: Id | undefined, leagueId: Id) {
    return this.#post<T>('getLeagueMatchList', { seasonFlag, seasonName, round, group, leagueId });
  }
  getLeagueSeasonStageList<T>(leagueId: Id, seasonId: Id) {
    return this.#get<T>('getLeagueSeasonStageList', { leagueId, seasonId });
  }
  getLeagueSeasonBracket<T>(seasonId: Id, sportType: Id) {
    return this.#post<T>('getLeagueSeasonBracketNew', { seasonId, sportType });
  }
  queryTeamScoreListStage<T>(leagueId: Id, leagueSeasonId: Id, stageSoleIds: Id | Id[] | undefined, homeAway?: Id) {
    return this.#get<T>('queryTeamScoreListStage', { leagueId, leagueSeasonId, stageSoleIds, homeAway });
  }
  queryTeamSeasonMap<T>(teamId: Id) {
    return this.#get<T>('getTeamSeasonMap', { teamId });
  }
  queryPlayerSeasonMap<T>(playerId: Id) {
    return this.#get<T>('getPlayerSeasonMap', { playerId });
  }

  // Basketball leagues

  getTodayGroupLeagueMatchList<T>() {
    return this.#get<T>('getBkTodayGroupLeagueMatchList');
  }
  getBkHotLeagueList<T>() {
    return this.#get<T>('getBkHotLeagueList');
  }
  getBkCountryList<T>(areaCode: Id) {
    // Asks for one page of 1000 rows, so callers need no paging.
    return this.#get<T>('getBkCountryList', { areaCode, pageNo: 1, pageSize: 1000 });
  }
  getBkLeagueList<T>(areaCode: Id | undefined, pageNo: number, countryId?: Id, level: Id = 1, order?: Id) {
    return this.#get<T>('getBkLeagueList', { areaCode, countryId, level, pageNo, pageSize: 1000, order });
  }
  /** Kept until `clearLeagueDetailCache`. */
  getBkLeagueDetailMessage<T>(leagueId: Id) {
    return this.#leagueDetail<T>('getBkLeagueDetailMessage', leagueId);
  }
  getBkLeagueSeasons<T>(leagueId: Id) {
    // The same operation as `getBkLeagueDetailMessage`, but past the cache: each call sends a
    // request, and a failure rejects instead of being returned.
    return this.#get<T>('getBkLeagueDetailMessage', { leagueId });
  }
  getLeagueRule<T>(leagueId: Id) {
    return this.#get<T>('getLeagueRule', { leagueId });
  }
  getBkLeagueHotMatchList<T>(leagueId: Id, seasonName: string) {
    return this.#get<T>('getBkLeagueHotMatchList', { leagueId, seasonName });
  }
  getBkLeagueMatchList<T>(
    leagueId: Id,
    seasonName: string,
    date?: string,
    first?: unknown,
    upOrDown?: unknown,
    round?: Id,
    group?: Id,
    pageNo = 1,
    pageSize = 20,
  ) {
    return this.#get<T>('getBkLeagueMatchList', { leagueId, seasonName, round, group, pageNo, pageSize, date, first, upOrDown });
  }
  getBkOddEvenStatData<T>(request: Fields) {
    return this.#post<T>('getBkLeagueOddEvenStatApi', request);
  }
  getBkRfStatData<T>(request: Fields) {
    return this.#post<T>('getBkLeagueLetStatApi', request);
  }
  getBkScoreDifferStatData<T>(request: Fields) {
    return this.#post<T>('getBkLeagueScoreDifferStatApi', request);
  }
  getBkBkbStatData<T>(request: Fields) {
    return this.#post<T>('getBkLeagueBackToBackStatApi', request);
  }

  // Basketball teams and players

  getBkTeamInfo<T>(teamId: Id) {
    return this.#get<T>('getBkTeamDetailMessage', { teamId });
  }
  getBkTeamSeasonScoreRanking<T>(leagueId: Id, seasonId: Id, homeAway: Id = 0) {
    return this.#get<T>('getBkTeamSeasonScoreRanking', { leagueId, seasonId, homeAway });
  }
  getBkTeamSeasonScoreCup<T>(leagueId: Id, seasonId: Id) {
    return this.#get<T>('getBkTeamSeasonScoreCup', { leagueId, seasonId });
  }
  getBkTeamPlayerRankList<T>(leagueId: Id, seasonId: Id, type: Id = 1, stageName?: string) {
    return this.#get<T>('getBkTeamPlayerRankList', { type, leagueId, seasonId, stageName });
  }
  getBkTeamPlayerDetailMessage<T>(playerId: Id) {
    // The server spells it so.
    return this.#get<T>('getBkTeamPlayerDeatilMessage', { playerId });
  }
  getBkPlayerTransferRecord<T>(playerId: Id) {
    return this.#get<T>('getBkPlayerTransferRecord', { playerId });
  }
  getBkPlayerCareerStanding<T>(playerId: Id, versionNew: Id = 1) {
    return this.#get<T>('getBkPlayerCareerStanding', { playerId, versionNew });
  }
  /** `homeAway`: 0 all, 1 home, 2 away. This operation alone has 0 and 2 the other way round. */
  getBkPlayerStandingData<T>(playerId: Id, leagueId: Id, seasonId: Id, isPart: Id = 0, homeAway: Id = 0, num: Id = 0, stageName?: string) {
    // Swaps 0 and 2 and lets 1 through. `??` matters here: for 2 the table gives 0, which `||`
    // would discard and so send 2 again.
    const side = ({ 0: 2, 2: 0 } as Record<Id, number>)[homeAway] ?? homeAway;
    return this.#get<T>('getBkPlayerStandingData', { playerId, leagueId, seasonId, isPart, homeAway: side, stageName, num });
  }
  getBkPlayerContribution<T>(playerId: Id, leagueId: Id, seasonId: Id) {
    // The operation takes a list of players, so the single id is wrapped.
    return this.#get<T>('getBkPlayerContribution', { playerIds: [playerId], leagueId, seasonId });
  }
  getBkPlayerHonorList<T>(playerId: Id) {
    return this.#get<T>('getBkPlayerHonorList', { playerId });
  }
  getBkPlayerMatch<T>(leagueId: Id, seasonId: Id, playerId: Id, stageName: string | undefined, pageNo: number, pageSize: number) {
    return this.#get<T>('getBkPlayerMatch', { leagueId, seasonId, playerId, stageName, pageNo, pageSize });
  }
  /** `dataType`: 1 the stages of a league season, 2 a team's seasons in a league, 3 all leagues of a team, others those of a player. */
  getBkLeagueSeasonOrStageList<T>(
    leagueId: Id | undefined,
    seasonId: Id | undefined,
    teamId: Id | undefined,
    playerId: Id | undefined,
    dataType: number,
  ) {
    // Sends just the ids that belong to the chosen kind, whatever else the caller passed. With
    // `dataType` 2 the body has `leagueId` and `teamId`; with 4 the table has no entry, so
    // `playerId` goes alone.
    const fields = { 1: { leagueId, seasonId, teamId }, 2: { leagueId, teamId }, 3: { teamId } }[dataType] ?? { playerId };
    return this.#get<T>('getBkLeagueSeasonOrStageList', { dataType, ...fields });
  }

  /**
   * Drops the kept football and basketball details together, so the next call for each league asks
   * the server again. The media flags stay.
   */
  clearLeagueDetailCache(): void {
    this.#leagueDetails.clear();
  }

  // Video and animation

  /**
   * Asks which matches have live video or an animation; each match once, for the whole app.
   * A failed request completes with its error: the lists do without the marks.
   */
  async getVideoAndCartoonInfo(
    matches: readonly { matchId?: Id }[] | undefined,
    gameType: Id,
  ): Promise<ReadonlyMap<string, MediaFlags> | ApiError | undefined> {
    // A missing or empty list rejects with undefined, not with an error object; a handler must not
    // read fields from it.
    if (!matches?.length) throw undefined;
    // Leaves out matches without an id and those already known for this game type. With match 1
    // known, matches 1, 2 and one without id give `[2]`.
    const matchIds = matches.flatMap(({ matchId }) => (matchId && !this.#media.has(mediaKey(matchId, gameType)) ? [matchId] : []));
    // Undefined means that nothing new had to be asked; the flags can already be read with
    // `hasVideo` and `hasCartoon`.
    if (!matchIds.length) return undefined;
    try {
      // The conversion lets the text '1' count as football too. Every other game type is asked for
      // as basketball.
      const apiName = Number(gameType) === 1 ? 'getFtLeisuMatchVideoNew' : 'getBkLeisuMatchVideoNew';
      const answer = await this.#post<{ data?: Record<string, MediaFlags | null> }>(apiName, { matchIds });
      // An answer with another outcome stores nothing, so its matches are asked for again next
      // time. The same goes for a match whose flags are null.
      if (sportsOutcome(answer) === 'ok')
        for (const [matchId, flags] of Object.entries(answer.data ?? {}))
          if (flags) this.#media.set(mediaKey(matchId, gameType), { is_video: flags.is_video, is_cartoon: flags.is_cartoon });
      // This is the shared map itself with everything learned so far, not just the matches of this
      // call, and it goes on growing with later calls.
      return this.#media;
    } catch (error) {
      // Returned, not thrown, so a caller tells failure from success by the value it gets.
      return error as ApiError;
    }
  }

  /**
   * False also stands for a match that was not asked about yet or had no flags in the answer. It
   * sends no request, so `getVideoAndCartoonInfo` has to complete first.
   */
  hasVideo(matchId: Id, gameType: Id): boolean {
    return this.#media.get(mediaKey(matchId, gameType))?.is_video ?? false;
  }
  hasCartoon(matchId: Id, gameType: Id): boolean {
    return this.#media.get(mediaKey(matchId, gameType))?.is_cartoon ?? false;
  }

  #get<T>(apiName: string, fields?: Fields): Promise<Answer<T>> {
    // `apiName` comes after the spread, so a field of the same name could not redirect the request
    // to another operation.
    return this.#http.sportDataPost(PATH, { ...fields, apiName });
  }
  #post<T>(apiName: string, fields: Fields): Promise<Answer<T>> {
    // Takes no path, unlike `#get`: the body alone goes to `DataHttp`.
    return this.#dataHttp.post({ ...fields, apiName });
  }

  /** Like the media flags, a failed request completes with its error, which has no `code`. */
  async #leagueDetail<T>(apiName: string, leagueId: Id): Promise<Answer<T> | ApiError> {
    // The operation is part of the key because the two sports number their leagues separately:
    // 'queryLeagueSeasons 36' and 'getBkLeagueDetailMessage 36' are different leagues.
    const key = `${apiName} ${leagueId}`;
    const known = this.#leagueDetails.get(key);
    if (known) return known as Answer<T>;
    try {
      const answer = await this.#get<T>(apiName, { leagueId });
      // Only good answers are kept. A refusal is still returned to this caller, but the next call
      // tries the server again.
      if (sportsOutcome(answer) === 'ok') this.#leagueDetails.set(key, answer);
      return answer;
    } catch (error) {
      return error as ApiError;
    }
  }
}

/**
 * Numbers and texts give the same key: match 7 of game type 1 is '71' either way. Reading and
 * storing both go through here, so they cannot drift apart.
 */
const mediaKey = (matchId: Id, gameType: Id): string => `${matchId}${gameType}`;
