/*
 * Shows what experts publish on one match: a paged list of tips, the interpretations that arrive
 * with its first page, and a mark with the count of experts. The list and the mark load
 * independently; #init starts both, and so does a pull. PagedList calls #load for its rows, and
 * #load puts the interpretations into a signal of their own, from which the folded view is
 * computed. Membership is held in isVip, which the RootService, the mark's answer and MemberOffer
 * each set, so the last one to arrive counts.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { PagedList } from '@app/core/lists/paged-list';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { RootService } from '@app/core/root/root-service';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { InterpretationListComponent, type JieduListItem } from '@app/interpretations';
import { MatchScoreService } from '@app/matches';
import { acceptedMark, WIND_MARK_HOST, type WindMarkAnswer, WindMarkComponent, type WindMarkMap, WindMarkService } from '@app/models';
import { type PlanInfo, PlanListComponent } from '@app/tips';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { FightState } from '@app/ui/match/analysis/fight-state';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';

import { MemberOffer } from '../membership/member-offer';
import type { PlanAndJdAnswer } from './plans-and-readings';

const HITS = 1;
const RETURNS = 8;
/**
 * The order is that of the segment: index 0 sorts by HITS and index 1 by RETURNS, while the codes
 * themselves go to the server. A new order here also needs the tap keys in changeSortType changed,
 * since they are chosen by index.
 */
const SORTS = [HITS, RETURNS];
/** Of the membership with the data models. */
const DATA_VIP = 4;
/**
 * Keyed by the sport's number. `keys` is the start of a tap key: football with index 1 reports
 * zqbs-zhuanjia-hrtj-hbl.
 */
const BY_SPORT = {
  1: { offer: 'zqbd-zjianjia-dghy', keys: 'zqbs-zhuanjia' },
  2: { offer: 'lqbd-zjianjia-dghy', keys: 'lqbs-zhuanjia' },
};

/** What experts publish on one match: how many lean which way, interpretations, tips. */
@Component({
  selector: 'match-experts',
  imports: [
    IonContent,
    IonRefresher,
    VmoxRefresherContentComponent,
    NavPushDirective,
    RfcDirective,
    Icon,
    Segment,
    ListState,
    ListEnd,
    FightState,
    InterpretationListComponent,
    PlanListComponent,
    WindMarkComponent,
  ],
  providers: [MemberOffer],
  templateUrl: './match-experts.html',
  styleUrl: './match-experts.css',
})
export class MatchExperts implements OnInit {
  readonly #scores = inject(MatchScoreService);
  readonly #windMarks = inject(WindMarkService);
  readonly #root = inject(RootService);
  readonly #nav = inject(NavService);
  readonly #statistics = inject(StatisticsService);
  protected readonly offer = inject(MemberOffer);
  protected readonly showVip = inject(AppConfig).showVip;

  readonly sport = input<RaceType>(1);
  /** The provider's id of the match. */
  readonly qtMatchId = input.required<Id>();
  readonly status = input<number>();
  readonly shown = input(false);

  protected readonly bySport = computed(() => BY_SPORT[this.sport()]);
  protected readonly sortType = signal(HITS);
  protected readonly sortIndex = computed(() => SORTS.indexOf(this.sortType()));
  protected readonly list = new PagedList<PlanInfo, number>((page, sortType, isNewest) => this.#load(page, sortType, isNewest), {
    empties: true,
  });
  /** What the rows of the tips show: basketball's follow the order. */
  protected readonly shownRate = computed(() => (this.sport() === BASKETBALL && this.sortType() === RETURNS ? 4 : HITS));

  readonly #interpretations = signal<{ list: readonly JieduListItem[]; size?: number }>({ list: [] });
  protected readonly isFolded = signal(true);
  /**
   * Without a size from the server nothing folds, and neither does a list that just fits. With
   * size 3, five interpretations show as three until isFolded is false; three show whole.
   */
  protected readonly canFold = computed(() => {
    const { list, size } = this.#interpretations();
    return size !== undefined && list.length > size;
  });
  protected readonly interpretations = computed(() => {
    const { list, size } = this.#interpretations();
    return this.canFold() && this.isFolded() ? list.slice(0, size) : list;
  });

  protected readonly isVip = signal(false);
  protected readonly hasData = signal(false);
  protected readonly expertCount = signal(0);
  protected readonly windMark = signal<WindMarkMap>({});
  protected readonly markedMatches = computed(() => [{ qtMatchId: this.qtMatchId(), status: this.status() }]);
  protected readonly markHost = WIND_MARK_HOST.match;

  constructor() {
    forEachUser(() => this.#init(), { forget: () => this.#forget() });
    this.offer.whenMember(() => this.isVip.set(true));
  }

  ngOnInit(): void {
    // The first load waits until here because the required input qtMatchId can't be read in the
    // constructor.
    this.#init();
    void this.offer.queryVipPrice();
  }

  #init(): void {
    this.isVip.set(this.#root.isVipNow() !== 0);
    void this.#first();
    void this.queryWindMark();
  }

  /** What one user has bought or unlocked is not the next one's. */
  #forget(): void {
    this.list.clear();
    this.#interpretations.set({ list: [] });
    this.hasData.set(false);
  }

  protected async doRefresh(pull: Event): Promise<void> {
    void this.queryWindMark();
    // #first catches its failure, so complete() is reached after a failed load too and the
    // refresher closes. The mark isn't waited for.
    await this.#first();
    await (pull.target as HTMLIonRefresherElement).complete();
  }

  protected changeSortType(index: number): void {
    this.#statistics.reportTap(`${this.bySport().keys}-hrtj-${index ? 'hbl' : 'zql'}`);
    // A tap on the chosen tab is reported but loads nothing. sortType has to change before #first,
    // which reads it for the request.
    if (index === this.sortIndex()) return;
    this.sortType.set(SORTS[index] ?? HITS);
    void this.#first();
  }

  protected goWindMarkList(): void {
    void this.#nav.push('WindMarkListPage', { qiuFlag: this.sport() });
  }

  protected toOrderMember(): void {
    this.offer.open('VipChannel', { type: DATA_VIP });
  }

  async #first(): Promise<void> {
    try {
      await this.list.first(this.sortType());
    } catch (error) {
      // The list itself says that it failed.
      console.warn('tips on the match', error);
    }
  }

  async #load(pageNo: number, sortType: number, isNewest: () => boolean): Promise<{ rows: PlanInfo[]; hasNext: boolean }> {
    const answer = await this.#scores.queryPlanByMatchIdNew<PlanAndJdAnswer>(this.sport(), this.qtMatchId(), sortType, pageNo);
    const { planList: rows = [], interList: list = [], showInterSize: size } = answer;
    // Later pages leave the interpretations alone, and so does a first page that isNewest no
    // longer vouches for; otherwise a slow answer could replace those of a later load. New ones
    // start folded.
    if (pageNo === 1 && isNewest()) {
      this.#interpretations.set({ list, size });
      this.isFolded.set(true);
    }
    // Only an empty page tells that there are no more.
    return { rows, hasNext: rows.length > 0 };
  }

  protected async queryWindMark(): Promise<void> {
    // Read once, so that the mark is stored under the id it was asked for even if the input
    // changes during the request.
    const id = this.qtMatchId();
    try {
      const answer = await this.#windMarks.queryWindMarkByFixId(id, this.sport());
      const mark = acceptedMark(answer, id, this.sport());
      // An answer without an accepted mark leaves the former state untouched, the membership
      // included.
      if (!mark) return;
      const { isVip, hasData, vipInfo } = answer;
      this.expertCount.set(mark.tjExpertCount ?? 0);
      this.windMark.set({ [id]: mark });
      this.isVip.set(!!isVip);
      this.hasData.set(!!hasData);
      this.#root.saveVipInfo(vipInfo);
    } catch (error) {
      // A rejected request may still carry membership data. It can raise isVip but doesn't lower
      // it, so a failed request doesn't make a member look like none.
      const { isVip, vipInfo } = error as WindMarkAnswer;
      if (isVip) this.isVip.set(true);
      this.#root.saveVipInfo(vipInfo);
    }
  }
}
