/*
 * Sends account, chat, expert and follow requests through AppHttp and hands the answers to the
 * screens. Changes posted through #change and queries wrapped in whenAccepted reject when the
 * server refuses in an ordinary answer; some others return the answer as it came, and the caller
 * has to read its flags. State that outlasts a call is small: the user record and the chat
 * configuration go to RootService, while a running login check and the SMS code stay here. Values
 * put into an address pass through the path tag, which encodes them.
 */
import { inject, Injectable } from '@angular/core';

import { EncryptService } from '../encrypt/encrypt-service';
import { accepted, type ApiAnswer, whenAccepted } from '../http/answers';
import { systemError } from '../http/api-error';
import { AppHttp, type RequestOptions } from '../http/app-http';
import { path } from '../http/paths';
import { isYes, withTypes } from '../http/typed-fields';
import { LoginCache } from '../login/login-cache';
import { AlertService } from '../overlays/alert-service';
import { type Markup, popupMarkup } from '../overlays/markup';
import { RootService } from '../root/root-service';
import { USER_FIELDS, type UserCenterAnswer } from '../root/user-info';
import type {
  AnchorLiveEntry,
  ChatroomConfig,
  CompleteInfoAnswer,
  FeedbackRecord,
  FollowRequest,
  LoginPicture,
  OpenAnswer,
  PageRecord,
  PushSetting,
  SetMealQuery,
} from './records';

/** Requests of the logged-in user's own account, and the member queries that many screens share. */
@Injectable({ providedIn: 'root' })
export class UserCenterService {
  readonly #http = inject(AppHttp);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #encrypt = inject(EncryptService);
  readonly #alert = inject(AlertService);

  /** The SMS code of the first step of a password change; the second step sends it along. */
  passwordVerifyCodeCache: string | null = null;

  /**
   * The index request that checkLogin has under way, undefined when there is none. Direct calls of
   * index neither set nor use it.
   */
  #check?: Promise<unknown>;

  // ---- The user record ----

  /** Refreshes the user record for the whole app. An answer without one, or for a login that is over, leaves what is known. */
  async index(options?: Pick<RequestOptions, 'silent'>): Promise<UserCenterAnswer> {
    // Read before the request goes out. If the user logs out or changes accounts meanwhile, the
    // token differs on arrival and the record is dropped.
    const token = this.#login.getLoginToken();
    try {
      const record = await this.#http.get<UserCenterAnswer>('/api/uc/index', { params: { type: 1 }, ...options });
      // The refusal check comes first, then numbers and flags sent as text get their types, so
      // that what is stored below is already converted: level '1' is kept as 1.
      const answer = withTypes(accepted(record), USER_FIELDS);
      // Thrown before saveUserCache, so the record known so far stays as it is.
      if (!answer.userInfo || token !== this.#login.getLoginToken()) throw systemError();
      this.#root.saveUserCache(answer);
      return answer;
    } catch (error) {
      // Logged and thrown on: callers still have to deal with the rejection.
      console.error(error);
      throw error;
    }
  }

  /**
   * Asks the user to log in again when his login has lapsed: many requests answer then as they do for a guest, and what he has
   * paid for is locked. Rejects then, and when the answer gets lost. Screens that want to know at once share one request.
   */
  async checkLogin(): Promise<void> {
    // A guest passes at once without a request. Otherwise the first caller starts index and later
    // ones await the same promise until it settles. It is cleared after a failure too, or one lost
    // answer would be handed to every later check.
    if (this.isLogin()) await (this.#check ??= this.index().finally(() => (this.#check = undefined)));
  }

  /**
   * Answers at once from the login cache without asking the server, so it can't tell that a login
   * has lapsed there; checkLogin does that.
   */
  isLogin(): boolean {
    return this.#login.isLogin();
  }

  /**
   * Does not touch the user record in RootService. The new name gets there with the next index,
   * and the same goes for changeDescribe.
   */
  changeNickName(nickName: string): Promise<ApiAnswer & { nickName: string }> {
    return this.#change('/api/uc/modify/nickName', { nickName });
  }

  changeDescribe(describe: string): Promise<ApiAnswer & { describe: string }> {
    return this.#change('/api/uc/modify/describe', { describe });
  }

  queryMyLeagueList(): Promise<{ leagueList?: string }> {
    return whenAccepted(this.#http.get('/api/uc/my/leagueList'));
  }

  /**
   * Handed on without the refusal check. The caller branches on `code`, and at 2 finds the fields
   * to prefill in the same answer.
   */
  checkCompleteInfo(): Promise<CompleteInfoAnswer> {
    return this.#http.get('/api/uc/modify/checkComplete');
  }

  completeUserInfo(
    realName: string,
    idCard: string,
    phone: string | undefined,
    verifyCode: string,
    /** As the page that asks for it was told. */
    upgrade: string | boolean = false,
    applyFxPatner = false,
  ): Promise<ApiAnswer> {
    const body = { realName, idCard, phone, verifyCode, upgrade, applyFxPatner };
    // Given 30 seconds of its own, where the other changes leave the time limit to AppHttp.
    return this.#change('/api/uc/modify/userInfoComplete', body, 30_000);
  }

  // ---- Password, phone, logout ----

  verifyPassword(phone: string, code: string): Promise<ApiAnswer> {
    // Does not fill passwordVerifyCodeCache. The screen that goes on to the second step puts the
    // code there and passes it to commitNewPassword itself.
    return this.#change('/api/uc/modify/changePassword/verifyCode', { phone, code });
  }

  async commitNewPassword(phone: string, oldPassword: string, newPassword: string, code: string): Promise<ApiAnswer> {
    // Encryption is awaited first, so if it fails nothing is sent. The result travels as
    // `password`.
    const password = await this.#encrypt.encrypt(newPassword);
    return this.#change('/api/uc/modify/changePassword', { phone, oldPassword, password, code });
  }

  /**
   * Like commitNewPassword, but without an old password and to an address of its own.
   */
  async commitSetPassword(phone: string, newPassword: string, code: string): Promise<ApiAnswer> {
    const password = await this.#encrypt.encrypt(newPassword);
    return this.#change('/api/uc/regiester/pwdSet', { phone, password, code });
  }

  /**
   * No request clears the code by itself, not even a successful commitNewPassword, so it stays
   * until this is called or the field is set again.
   */
  clearPasswordVerifyCodeCache(): void {
    this.passwordVerifyCodeCache = null;
  }

  queryAccount(): Promise<{ account?: string }> {
    return whenAccepted(this.#http.get('/api/uc/phoneChange/index'));
  }

  idCheck(realName: string, idCard: string): Promise<ApiAnswer> {
    return this.#change('/api/uc/phoneChange/checkId', { realName, idCard });
  }

  /**
   * The steps of a phone change share no state in this class: their order, and carrying the phone
   * and code along, is up to the screens.
   */
  commitNewPhone(phone: string, code: string): Promise<ApiAnswer> {
    return this.#change('/api/uc/phoneChange/commitNewPhone', { phone, code });
  }

  verifyPhone(phone: string, code: string): Promise<ApiAnswer> {
    return this.#change('/api/uc/modify/verifyPhone/verifyCode', { phone, code });
  }

  /**
   * Ends the login on the server only. The token and the user record in the app stay until the
   * caller drops them through LoginCache.
   */
  async logout(options?: Pick<RequestOptions, 'silent'>): Promise<ApiAnswer> {
    return accepted(await this.#http.get<ApiAnswer>('/api/user/loginOut', options));
  }

  async deleteAccount(): Promise<ApiAnswer> {
    // The check matters here: a refusal, for instance because of an open order, can come as an
    // ordinary answer, and the account would otherwise look deleted.
    return accepted(await this.#http.get<ApiAnswer>('/api/user/account/delete'));
  }

  // ---- Settings, counters, feedback, records ----

  getPushSettings(settingType: number): Promise<{ userSetting?: { id: number; settingType: number; settingJson: string } }> {
    return whenAccepted(this.#http.get(path`/api/uc/setting/get/${settingType}`));
  }

  async savePushSettings(setting: PushSetting): Promise<OpenAnswer> {
    // In an async method this is a rejection, not a throw at the call, so callers need only one
    // way to handle failure.
    if (!setting.settingJson) throw { msg: 'err' };
    // The spread makes a new record, so the caller's settingJson remains an object that a switch
    // on the screen can go on changing.
    const body = { ...setting, settingJson: JSON.stringify(setting.settingJson) };
    // An id of null means the server has no record yet and goes to save; an id of 5 goes to
    // update.
    return this.#change(setting.id ? '/api/uc/vmoxSetting/update' : '/api/uc/vmoxSetting/save', body);
  }

  queryCouponNum(): Promise<{ num?: number; setMealNum?: number }> {
    return whenAccepted(this.#http.get('/api/query/couponNum'));
  }

  queryAttentioCount(zenqoId: number): Promise<ApiAnswer & { countMe?: number; countOther?: number }> {
    return whenAccepted(this.#http.get(path`/api/expert/attention/count/${zenqoId}`));
  }

  queryMatchAndCode(): Promise<{ liveInfo?: AnchorLiveEntry[] }> {
    return whenAccepted(this.#http.get('/api/match/live/matchAndCode'));
  }

  /**
   * No refusal check is made here: the answer may resolve and still carry `error`, which the
   * caller has to look at.
   */
  startLive(liveId: string | number): Promise<ApiAnswer & { error?: string }> {
    return this.#http.get('/api/match/live/startLive', { params: { liveId } });
  }

  queryMemberFeedBackList(page: number): Promise<{ feedbackList?: FeedbackRecord[]; hasNext?: boolean }> {
    return whenAccepted(this.#http.get(path`/api/uc/feedbackRecored/${page}`));
  }

  feedBack(content: string, index: number, picturePath: string): Promise<ApiAnswer> {
    return this.#change('/api/uc/feedback/create', { content, index, picturePath });
  }

  getLoginImg(): Promise<LoginPicture> {
    return this.#http.get('/api/login/img');
  }

  getPayImg(): Promise<OpenAnswer> {
    return this.#http.get('/api/pay/img');
  }

  getSetMealRecordList(query: SetMealQuery): Promise<OpenAnswer> {
    return whenAccepted(this.#http.post('/api/setMeal/record/list', query));
  }

  queryVipOrderRecord(pageNo: number, vipMemberId: string): Promise<OpenAnswer> {
    return whenAccepted(this.#http.post('/api/vip/vipOrderRecord', { pageNo, vipMemberId }));
  }

  // ---- Chat-room members ----

  queryUserStatus(id: string | number): Promise<{ charUser?: { status?: number } }> {
    return this.#http.get(path`/api/char/userStatus/${id}`, { silent: true });
  }

  queryRegisterTime(memberId: string | number): Promise<{ time?: string | number }> {
    return this.#http.get('/api/query/registerTime', { params: { memberId } });
  }

  /**
   * Resolving only means that an answer came. Whether the change was made has to be read from
   * `result`.
   */
  chatUserForbiddenWords(userId: string | number, status: number, operateUserId: string | number): Promise<{ result?: boolean }> {
    return this.#http.post('/api/char/chatOperateForbiddenWords', { userId, status, operateUserId });
  }

  queryMemberLevel(): Promise<ApiAnswer & { memberLevel?: number }> {
    return this.#http.get('/api/query/chatroomMemberLevel', { silent: true });
  }

  /** Asked for once a launch. */
  async queryChatroomConfig(): Promise<ChatroomConfig> {
    // Kept in RootService under this key. Calls that overlap before the first answer each send a
    // request, as only the finished configuration is shared.
    const known = this.#root.get('chatroom_config') as ChatroomConfig | undefined;
    if (known) return known;
    const config = await this.#http.get<ChatroomConfig | undefined>('/api/chat/config/json', { silent: true }).catch((error: unknown) => {
      console.error(error);
      // Both kinds of failure reject with undefined, so a caller can't tell them apart; the
      // details are only in the console.
      throw undefined;
    });
    // Covers an empty answer as well as one whose `quick` is null or absent. An empty list passes.
    if (config?.quick == null) {
      console.error('chat config error');
      throw undefined;
    }
    // Stored only after the check, so a failed or partial answer leaves the key unset and the next
    // call asks again.
    this.#root.set('chatroom_config', config);
    return config;
  }

  chatFeedBack(content: string, index: number): Promise<ApiAnswer> {
    return this.#change('/api/chat/feedback/create', { content, index });
  }

  // ---- Experts and follows ----

  attentionExpert(request: FollowRequest): Promise<ApiAnswer> {
    // The wanted state travels in attentionStatus, where attentionExpertNew sends just the id.
    return this.#change('/api/uc/attention', request);
  }

  /** Follows, or stops following: the server toggles. By either number of the member. */
  async attentionExpertNew(id: string | number): Promise<ApiAnswer> {
    // Since each call flips the state, repeating one whose answer was lost may undo it.
    // isAttentionExpertNew tells how things stand.
    return accepted(await this.#http.get<ApiAnswer>(path`/api/uc/interpretation/attentExpert/${id}`));
  }

  async isAttentionExpertNew(id: string | number): Promise<boolean> {
    // The whole answer is the flag, with no object around it, and isYes turns it into a boolean.
    return isYes(await this.#http.get(path`/api/interpretation/isAttentExpert/${id}`));
  }

  /**
   * Row is the caller's claim about the entries; nothing checks it at run time. This holds for the
   * other generic queries too.
   */
  queryAttentionMe<Row>(expertId: string | number, page: number): Promise<{ attentionMeData?: PageRecord<Row> }> {
    return whenAccepted(this.#http.get(path`/api/expert/attentionMe/${expertId}/${page}`));
  }

  queryAttentionOther<Row>(expertId: string | number, page: number): Promise<{ attentionOtherData?: PageRecord<Row> }> {
    return whenAccepted(this.#http.get(path`/api/expert/attentionOther/${expertId}/${page}`));
  }

  /**
   * Same answer shape as queryAttentionMe, but asked under the user's own addresses and by
   * zenqoId.
   */
  queryAttentionMeWithMember<Row>(zenqoId: string | number, page: number): Promise<{ attentionMeData?: PageRecord<Row> }> {
    return whenAccepted(this.#http.get(path`/api/uc/attentionMe/${zenqoId}/${page}`));
  }

  queryAttentionOtherWithMember<Row>(zenqoId: string | number, page: number): Promise<{ attentionOtherData?: PageRecord<Row> }> {
    return whenAccepted(this.#http.get(path`/api/uc/attentionOther/${zenqoId}/${page}`));
  }

  queryExpertInfoById(id: string | number): Promise<{ expertInfo?: { qiuFlag?: number }; vmoxMemberId?: string }> {
    return whenAccepted(this.#http.get(path`/api/expert/info/${id}`));
  }

  queryExpertHomePlan<Row>(search: object, page: number): Promise<{ page?: PageRecord<Row> }> {
    return whenAccepted(this.#http.post(path`/api/expertHome/plan/${page}`, search));
  }

  queryExpertArticleDetail(id: string | number): Promise<OpenAnswer> {
    return whenAccepted(this.#http.get(path`/api/expert/article/detail/forShare/${id}`));
  }

  queryExpertInterNote<Row>(id: string | number, page: number): Promise<{ noteList?: Row[]; page?: PageRecord }> {
    return whenAccepted(this.#http.get(path`/api/expert/interNote/${id}/${page}`));
  }

  createInterNote(interpretationId: string | number, content: string, expertMemberId: string | number): Promise<ApiAnswer> {
    return this.#change('/api/expert/interNote/create', { expertMemberId, content, interpretationId });
  }

  /**
   * Resolves to a bare list. Because path encodes the id, one with slashes stays a single segment
   * and can't change which request is made.
   */
  queryExpertDistribution<Row>(expertId: string | number, qiuFlag: number): Promise<Row[]> {
    return whenAccepted(this.#http.get(path`/api/expert/distribution/${expertId}/${qiuFlag}`));
  }

  queryExpertGoodAtLeaguePlans<Row>(expertId: string | number, leagueId: string | number): Promise<{ list?: Row[] }> {
    return whenAccepted(this.#http.get(path`/api/expert/goodAtLeague/${expertId}/${leagueId}`));
  }

  queryExpertRankingList<Row>(type: string | number, pageNo: number, qiuFlag = 1, pageSize = 8): Promise<{ pageData?: PageRecord<Row> }> {
    // The address has qiuFlag before type, the reverse of the parameters. The page of rows sits
    // under pageData, while queryWbFamousExpertList returns it directly.
    return whenAccepted(this.#http.get(path`/api/famous/sfc/ranking/${qiuFlag}/${type}`, { params: { pageNo, pageSize } }));
  }

  queryWbFamousExpertList<Row>(type: string | number, pageNo: number, qiuFlag = 1, pageSize = 8): Promise<PageRecord<Row>> {
    return whenAccepted(this.#http.get(path`/api/famous/ranking/${qiuFlag}/${type}`, { params: { pageNo, pageSize } }));
  }

  queryExpertRedBestScore<Row>(memberId: string | number): Promise<{ list?: Row[] }> {
    return whenAccepted(this.#http.get(path`/api/famous/rankByRed/bestScore/${memberId}`));
  }

  /** For "all" the second value is the page, for every other type the number of days. */
  queryFormalExpertByType<Row>(type: string, second: number, qiuFlag: number): Promise<OpenAnswer & PageRecord<Row>> {
    // ('all', 2, 1) asks for page 2 in the address. With another type, the same 2 is sent as
    // lastDays and no page is given.
    if (type === 'all') return whenAccepted(this.#http.get(path`/api/expert/list/page/${second}`, { params: { qiuFlag } }));
    return whenAccepted(this.#http.get(path`/api/formal/type/${type}`, { params: { qiuFlag, lastDays: second } }));
  }

  queryLeagueRecord<Row>(
    expertId: string | number,
    gameType: string | number,
    dateIndex: number,
    qiuFlag: number,
  ): Promise<{ scoreLeague?: Row[] }> {
    return whenAccepted(this.#http.post(path`/api/expertHome/leagueRecord/${expertId}`, { gameType, dateIndex, qiuFlag }));
  }

  queryLeagueRecordDetail<Row>(
    page: number,
    expertId: string | number,
    leagueId: string | number,
    gameId: string | number,
    qiuFlag: number,
    dateIndex: number | string,
  ): Promise<OpenAnswer & { page?: PageRecord<Row> }> {
    return whenAccepted(
      this.#http.post(path`/api/expertHome/leagueRecordDetail/${expertId}/${page}`, { leagueId, gameId, dateIndex, qiuFlag }),
    );
  }

  checkIdCardUsedForExpert(type: number): Promise<{ isUsed?: boolean }> {
    return this.#http.get(path`/api/uc/checkIdCardUsed/${type}`);
  }

  applyExpert3(
    applyReason: string,
    applyImageUrlStrs: string,
    pickedId: string | number,
    frontImgPath: string,
    backImgPath: string,
  ): Promise<ApiAnswer> {
    return this.#change('/api/uc/formalExpertApply2', { applyReason, applyImageUrlStrs, pickedId, frontImgPath, backImgPath });
  }

  /**
   * Status is chosen by the caller and not checked against what arrives.
   */
  queryApplyStatus<Status>(): Promise<Status> {
    return whenAccepted(this.#http.get('/api/uc/expertApply/applyStatus'));
  }

  // ---- Interpretations and replays ----

  myLookJieduList<Row>(search: object, page: number): Promise<ApiAnswer & { data?: PageRecord<Row> }> {
    return whenAccepted(this.#http.post(path`/api/uc/interpretation/myLook/${page}`, search));
  }

  myLookZxJieduList<Row>(pageNo: number, sellStatus: number, day: number): Promise<ApiAnswer & { list?: Row[]; hasNext?: boolean }> {
    // Unlike its neighbours, this list takes page and filters as query parameters of a get.
    return whenAccepted(this.#http.get('/api/query/zx/looked/list', { params: { pageNo, sellStatus, day } }));
  }

  myPublishJieduList<Row>(search: object, page: number): Promise<{ data?: PageRecord<Row> }> {
    return whenAccepted(this.#http.post(path`/api/uc/interpretation/myPublish/${page}`, search));
  }

  queryReadings<Row>(filter: object, page: number): Promise<{ data?: Row[]; hasNext?: boolean }> {
    return whenAccepted(this.#http.post(path`/api/query/interpretation/list/${page}`, filter));
  }

  /** 1 likes, 2 takes the like back. */
  updateReplayLike(id: string | number, type: 1 | 2): Promise<ApiAnswer & { likeCount?: number }> {
    // Posts directly instead of through #change, but whenAccepted makes a refusal reject all the
    // same.
    return whenAccepted(this.#http.post(path`/api/expert/replay/addLike/${id}`, { type }));
  }

  // ---- Level-up question ----

  async levelUpConfirm(text: string | Markup, okText = '确定', cancelText = '取消'): Promise<void> {
    const buttons = [
      { text: cancelText, answer: 'close' },
      { text: okText, answer: 'submit', main: true },
    ];
    const answer = await this.#alert.show(popupMarkup({ body: text, buttons }));
    // Resolves only for the main button. Cancelling, or a popup that closes without an answer,
    // rejects with undefined, so code after the await runs only on consent and callers must expect
    // an empty reason.
    if (answer?.type !== 'submit') throw undefined;
  }

  levelUp(text: string | Markup, okText?: string, cancelText?: string): Promise<void> {
    // Labels left out are passed on as undefined, which brings in the defaults of levelUpConfirm.
    return this.levelUpConfirm(text, okText, cancelText);
  }

  /** A request that changes something: a refusal sent as an ordinary answer fails like any other. */
  async #change<T extends ApiAnswer>(address: string, body: object, timeoutMs?: number): Promise<T> {
    // The third argument is the slot for request options, left empty to reach the time limit.
    // Awaiting first lets accepted look at the answer itself, so a refusal rejects here before any
    // caller sees it.
    return accepted(await this.#http.post<T>(address, body, undefined, timeoutMs));
  }
}
