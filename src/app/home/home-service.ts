import { inject, Injectable } from '@angular/core';

import { MINUTE } from '@app/core/dates/spans';
import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { LoginCache } from '@app/core/login/login-cache';
import { PagerRouter } from '@app/core/navigation/pager-router';
import type { Id } from '@app/core/sports/sport';
import { StorageService } from '@app/core/storage/storage-service';
import type { JieduListItem, SnsMsgInfo } from '@app/interpretations';
import type { PlanInfo } from '@app/tips';

import type { HomeAdItem, HomeModule, HomeTemplate, HomeVideoJdItem } from './records';

const SLOW = 8000;
const TEMPLATE = '/api/new/home';
const WORDS_KEY = 'words';
const WORDS = 6;

/** Of templates, their blocks, and the messages and adverts in them. */
const HOME_TYPES = fieldTypes({
  numbers: [
    ...['templateId', 'index', 'outIndex'],
    ...['id', 'moduleStyle', 'parentModuleId', 'raceType', 'sortType', 'defaultSort', 'defaultPlanSortType', 'planSortType', 'timeFlag'],
    ...['msgType', 'modelType', 'replayType', 'coverType', 'createTime'],
    ...['redirectType', 'inner', 'isLogin', 'closeType', 'isClose', 'habit', 'top', 'unOpenPlans', 'toDayMatchCount'],
  ],
  flags: ['hasVideo'],
});

export interface HotWordAnswer extends ApiAnswer {
  /** What the search bar proposes. */
  inputWords?: string;
  hotWords?: { keyWord: string }[];
}

/** Templates that were shown lately. They all go at once when the first of them is old, and for another user. */
class TemplateCache {
  #templates = new Map<string, HomeTemplate>();
  #since?: number;
  #user = '';

  /** `user` is known by his login, and empty without one. */
  clearFor(user: string): void {
    const now = Date.now();
    if (user === this.#user && this.#since !== undefined && now - this.#since <= (user ? 5 : 3) * MINUTE) return;
    this.#templates.clear();
    this.#since = now;
    this.#user = user;
  }
  get(id: Id | undefined): HomeTemplate | undefined {
    return id === undefined ? undefined : this.#templates.get(String(id));
  }
  keep(answer: HomeTemplate, user = this.#user): HomeTemplate {
    const template = withTypes(answer, HOME_TYPES);
    if (user === this.#user) this.#templates.set(String(template.templateId), template);
    return template;
  }
}

/** The screens that the server puts together, their blocks, and the search over everything. */
@Injectable({ providedIn: 'root' })
export class HomeService {
  readonly #http = inject(AppHttp);
  readonly #login = inject(LoginCache);
  readonly #router = inject(PagerRouter);
  readonly #storage = inject(StorageService);
  readonly #home = new TemplateCache();
  readonly #news = new TemplateCache();
  /** What the first page will ask for, and its answer once it is here. */
  #ahead?: Promise<HomeTemplate | undefined>;
  #arrived?: HomeTemplate;

  /** Asks for the first page's template before that page is there. When this fails, the page asks again and tells. */
  askAhead(): void {
    this.#ahead = whenAccepted(this.#http.get<HomeTemplate>(TEMPLATE, { params: { needTab: true }, silent: true })).then(
      template => (this.#arrived = template),
      () => undefined,
    );
  }

  /** The answer that was asked for ahead, if it is here: the first page comes with it instead of waiting rows. */
  takeArrived(): HomeTemplate | undefined {
    const template = this.#arrived && this.#home.keep(this.#arrived);
    if (template) this.#arrived = this.#ahead = undefined;
    return template;
  }

  /** Without an id the server chooses. A league and its sport narrow the template of a league tab. */
  async queryTemplate(templateId?: Id, needTab?: boolean, leagueId?: Id, raceType?: number, useCache = false): Promise<HomeTemplate> {
    const user = this.#login.getLoginToken();
    this.#home.clearFor(user);
    const known = useCache ? this.#home.get(templateId) : undefined;
    if (known) return known;
    const ahead = useCache && templateId === undefined ? await this.#takeAhead() : undefined;
    const params = { templateId, needTab, ...(leagueId ? { leagueId, raceType } : {}) };
    return this.#home.keep(ahead ?? (await whenAccepted(this.#http.get<HomeTemplate>(TEMPLATE, { params }))), user);
  }

  async #takeAhead(): Promise<HomeTemplate | undefined> {
    const ahead = this.#ahead;
    this.#ahead = undefined;
    const template = await ahead;
    this.#arrived = undefined;
    return template;
  }

  queryExpertTemplate(raceType: number): Promise<HomeTemplate> {
    return this.#blocks('/api/new/expert/home', { raceType });
  }

  async queryInformation(templateId?: Id, typeId?: Id, useCache = false): Promise<HomeTemplate> {
    const user = this.#login.getLoginToken();
    this.#news.clearFor(user);
    const known = useCache && typeId === undefined ? this.#news.get(templateId ?? -1) : undefined;
    if (known) return known;
    return this.#news.keep(
      await whenAccepted(this.#http.get<HomeTemplate>('/api/queryInformationHome', { params: { templateId, typeId } })),
      user,
    );
  }

  queryMoreInformation(clientModuleId: Id, lastMsgId?: Id): Promise<ApiAnswer & { snsMsgList?: SnsMsgInfo[] }> {
    return this.#blocks('/api/queryMoreInformation', { clientModuleId, lastMsgId });
  }

  // The blocks of a template, asked for anew by their tabs

  queryHomePlanData(modelId: Id, gameId?: Id, sortType?: Id): Promise<ApiAnswer & { planList?: PlanInfo[]; planSortType?: number }> {
    return this.#blocks('/api/home/queryHomePlanDataNew', { modelId, sortType, gameId }, SLOW);
  }
  queryHomeInterpretationData(modelId: Id, raceType?: Id, sortType?: Id): Promise<ApiAnswer & { list?: JieduListItem[] }> {
    return this.#blocks('/api/home/queryHomeInterpretationData', { modelId, sortType, raceType }, SLOW);
  }
  queryChildModuleData(modelId: Id, sortType: Id): Promise<ApiAnswer & { childModule?: HomeModule[] }> {
    return this.#blocks('/api/queryChildModuleData', { modelId, sortType }, SLOW);
  }
  /** The experts whose monthly pushes the user has ordered. */
  async getExpertMohthList<T>(): Promise<ApiAnswer & { rssResult?: T[]; count?: number }> {
    return withTypes(await this.#http.get('/api/private/expert/list', { silent: true }), HOME_TYPES);
  }
  getHomeVideoList(): Promise<ApiAnswer & { list?: HomeVideoJdItem[] }> {
    return this.#http.get('/api/videoJd/query/home/video/list', { silent: true });
  }

  async #blocks<T>(address: string, params: Record<string, unknown>, timeout?: number): Promise<T> {
    return withTypes(await whenAccepted(this.#http.get<T>(address, { params, timeout })), HOME_TYPES);
  }

  // Search

  queryHomeHotSearch(): Promise<HotWordAnswer> {
    return this.#http.get('/api/search/hotWord', { silent: true });
  }
  searchByWords<T>(keyWord: string): Promise<ApiAnswer & T> {
    return this.#http.post('/api/search/wordList', { keyWord }, { silent: true });
  }
  searchForContent<T>(keyWord: string, searchType: Id, pageNo: number): Promise<ApiAnswer & T> {
    return whenAccepted(this.#http.post('/api/search/searchContent', { keyWord, pageNo, searchType }));
  }

  getCache(): Record<string, string[] | undefined> {
    return this.#storage.getObject<Record<string, string[]>>(WORDS_KEY) ?? {};
  }
  addCache(key: string, words: string[]): void {
    this.#storage.setObject(WORDS_KEY, { ...this.getCache(), [key]: words });
  }
  /** The words searched for last, the newest first. */
  getHistoryWord(key: string): string[] {
    return this.getCache()[key] ?? [];
  }
  cacheWord(key: string, word: string): void {
    if (word) this.addCache(key, [word, ...this.getHistoryWord(key).filter(other => other !== word)].slice(0, WORDS));
  }
  clearHistoryWord(key: string): void {
    this.addCache(key, []);
  }

  // Where things lead

  stateGo(redirectType?: number, inner?: number, value?: Id): void {
    this.#router.stateGo(redirectType, inner, value);
  }
  open({ redirectType, inner, toId }: HomeAdItem): void {
    this.stateGo(redirectType, inner, toId);
  }
}
