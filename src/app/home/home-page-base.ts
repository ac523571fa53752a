import { Directive, inject, linkedSignal, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { type ApiError, isLost } from '@app/core/http/api-error';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ShownTab } from '@app/core/screens/shown-page';

import { HomeService } from './home-service';
import { type PagePieces, pagePieces, shapeModules, withChosenTab, withModule } from './modules';
import type { HomeAdItem, HomeModule, HomeTemplate } from './records';

const FAILED = '查询失败，请稍后再试';
/** An answer that comes sooner needs no loading box. */
const PATIENCE = 300;

/** A page that the server puts together from blocks. */
@Directive()
export abstract class HomePageBase extends ShownTab {
  protected readonly homeService = inject(HomeService);
  protected readonly appConfig = inject(AppConfig);
  protected readonly alertService = inject(AlertService);
  protected readonly nav = inject(NavService);

  /** The blocks in their order; nothing before the first answer and after a failure. */
  readonly homeModel = signal<readonly HomeModule[] | undefined>(undefined);
  readonly focusPictures = signal<readonly HomeAdItem[]>([]);
  readonly title = signal('');
  /** What is drawn apart from the blocks. It outlives a failed load. */
  readonly pieces = linkedSignal<readonly HomeModule[] | undefined, PagePieces>({
    source: this.homeModel,
    computation: (modules, before) => (modules ? pagePieces(modules) : before?.value) ?? {},
  });

  /** What each block has asked for last. */
  protected readonly asked = new Map<number, Promise<unknown>>();

  protected buildHomeData({ homeData, focusPictures }: HomeTemplate): void {
    this.buildHomeModel(homeData?.homeModel ?? []);
    this.focusPictures.set(focusPictures ?? []);
    this.title.set(homeData?.title ?? '');
  }

  protected buildHomeModel(modules: readonly HomeModule[]): void {
    this.homeModel.set(shapeModules(modules, this.appConfig.showModelData));
  }

  /**
   * Without a connection the page stays as it is, and after other failures what stands on top of it. Nothing of another tab
   * may stay under the chosen one.
   */
  protected loadFail(error: unknown, ofOther: boolean): void {
    this.tellFailure(error);
    if (!ofOther && (error as Partial<ApiError> | undefined)?.errorCode === 'network_error') return;
    this.homeModel.set(undefined);
    this.focusPictures.set([]);
    if (ofOther) this.pieces.set({});
  }

  /** Another tab of a block of tips. */
  async queryHomePlanData(id: number, gameId: number, sortType?: number): Promise<void> {
    const answer = await this.answered(id, this.homeService.queryHomePlanData(id, gameId, sortType));
    if (!answer) return;
    this.#change(id, module => {
      const { clientModuleResult } = withChosenTab(module, gameId);
      const { tjPlanSortTab } = clientModuleResult;
      const defaultPlanSortType = answer.planSortType ?? tjPlanSortTab?.defaultPlanSortType;
      return {
        ...module,
        planList: answer.planList,
        clientModuleResult: { ...clientModuleResult, tjPlanSortTab: { ...tjPlanSortTab, defaultPlanSortType } },
      };
    });
  }

  /** Another tab of a block of interpretations. */
  async queryHomeInterpretationData(id: number, raceType?: number, sortType?: number): Promise<void> {
    const answer = await this.answered(id, this.homeService.queryHomeInterpretationData(id, raceType, sortType));
    if (!answer) return;
    this.#change(id, module => ({
      ...module,
      tjInterpretationList: answer.list,
      clientModuleResult: { ...module.clientModuleResult, ...(raceType && { raceType }), ...(sortType && { sortType }) },
    }));
  }

  homeGo(item: HomeAdItem): void {
    this.homeService.open(item);
  }

  /**
   * The answer to a tap on a block: with the loading box when it takes long, and with a message instead when it fails.
   * Nothing once another tap has followed on the same block.
   */
  protected async answered<T>(id: number, request: Promise<T>): Promise<T | undefined> {
    this.asked.set(id, request);
    try {
      const answer = await this.withLoading(request);
      return this.asked.get(id) === request ? answer : undefined;
    } catch (error) {
      if (this.asked.get(id) === request) this.tellFailure(error);
      return undefined;
    }
  }

  protected async withLoading<T>(request: Promise<T>): Promise<T> {
    let isShown = false;
    const timer = setTimeout(() => {
      isShown = true;
      void this.alertService.loading();
    }, PATIENCE);
    try {
      return await request;
    } finally {
      clearTimeout(timer);
      if (isShown) this.alertService.hideLoading(100);
    }
  }

  /** Only of a request that got lost the words are meant for users. Under another page it is told nowhere. */
  protected tellFailure(error: unknown): void {
    if (this.shown()) void tellFailure(this.alertService, isLost(error) ? error : { ...(error as ApiError | undefined), msg: FAILED });
  }

  #change(id: number, change: (module: HomeModule) => HomeModule): void {
    this.homeModel.update(modules => withModule(modules, id, change));
  }
}
