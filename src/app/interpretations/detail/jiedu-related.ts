/*
 * Gathers the sections around an article, each list section appearing once its list has rows. An
 * effect on the article starts the requests side by side, and each fills its own signal through
 * one shared loader, so a request that fails leaves the others alone. The wind mark card and the
 * data model form a chain: the card reports whether it found a mark, a signal keeps the answer,
 * and only a reported absence lets the model appear. Private articles are loaded again after a
 * purchase.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import type { ApiAnswer } from '@app/core/http/answers';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { BASKETBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { JieduModelRecoComponent } from '@app/models';
import { Icon } from '@app/ui/icon/icon';

import { InterpretationListComponent } from '../interpretation-list/interpretation-list';
import type { JieduListItem } from '../interpretation-list/jiedu-list-item';
import type { JieduAd, JieduInfo, PushedMatchItem, ZxJieduItem } from '../jiedu-info';
import { ReplayJieduComponent } from '../private/replay-jiedu';
import { TjInterpretationService } from '../tj-interpretation-service';
import { racesOf } from './match-races';
import { WindMarkCard } from './wind-mark-card';

const BESIDE_AN_ARTICLE = 3;
/**
 * For these values of raceType the template leaves out both the wind mark card and the data model.
 */
const LOTTERY = [3, 4];

/** What belongs to an article: another expert's, private ones, the pushes of the day, what else to read. */
@Component({
  selector: 'jiedu-related',
  imports: [
    DateFormatPipe,
    Icon,
    InterpretationListComponent,
    JieduModelRecoComponent,
    NavPushDirective,
    ReplayJieduComponent,
    RfcDirective,
    WindMarkCard,
  ],
  template: `
    @let info = jiedu();
    @if (related().length > 0) {
      <section class="k-card">
        <h2 class="k-sec">专家引荐</h2>
        <interpretation-list [list]="related()" [from]="from" needExpert [opensVideo]="openVideo()" />
      </section>
    }
    @if (info.looked && privateOnes().length > 0) {
      <section class="k-card">
        <h2 class="k-sec">独家解读</h2>
        @for (item of privateOnes(); track item.id) {
          <replay-jiedu-component [item]="item" (paySuccess)="loadPrivateOnes()" />
        }
      </section>
    }
    @if (info.looked && !isLottery()) {
      <wind-mark-card [jiedu]="info" [shown]="shown()" (found)="hasWindMark.set($event)" />
    }
    @if (pushes().length > 0) {
      <section class="k-card">
        <h2 class="k-sec">{{ info.createTime | dateFormat: 'MM-dd' }} 推送的比赛</h2>
        @for (match of pushes(); track match.interpretationId) {
          <button class="push" navPush="JieduDetailPage" [navPushParam]="{ id: match.interpretationId }">
            <span>{{ match.matchTime | dateFormat: 'MM-dd HH:mm' }}</span>
            <b class="k-cut">{{ teamsOf(match) }}</b>
            <k-icon name="chevron-forward" />
          </button>
        }
      </section>
    }
    @if (info.adResult; as ad) {
      <button class="ad" aria-label="广告" rfc="zjjdxqy-dbggw" [jsonParams]="{ id: info.id }" (click)="openAd(ad)">
        <img alt="" [src]="ad.picUrl" />
      </button>
    }
    @if (info.looked && !isLottery() && modelMatch(); as matchId) {
      <jiedu-model-reco [qtMatchId]="matchId" [targetId]="info.id" [shown]="shown()" />
    }
    @if (info.looked && recommended().length > 0) {
      <section class="k-card">
        <h2 class="k-sec">相关推荐</h2>
        <interpretation-list [list]="recommended()" [from]="from" needExpert rfcKey="zjjdxqy-xgtj" />
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .push {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      width: 100%;
      min-height: var(--k-hit);
      padding: 0;
      border: 0;
      background: none;
      font: inherit;
      font-size: var(--k-fs-note);
      text-align: left;
      color: var(--k-text-3);
    }
    .push > b {
      flex: 1;
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .ad,
    .ad > img {
      display: block;
      width: 100%;
    }
    .ad {
      margin-bottom: var(--k-2);
      padding: 0;
      border: 0;
    }
  `,
})
export class JieduRelated {
  readonly #interpretations = inject(TjInterpretationService);
  readonly #router = inject(PagerRouter);

  /** Another record, even of the same article, loads everything anew. */
  readonly jiedu = input.required<JieduInfo>();
  readonly shown = input(false);
  /**
   * A function handed in as an input, not an output: the template unwraps the input and passes the
   * function itself on to the list of related articles.
   */
  readonly openVideo = input.required<(id: number) => void>();

  protected readonly from = BESIDE_AN_ARTICLE;
  protected readonly related = signal<readonly JieduListItem[]>([]);
  protected readonly recommended = signal<readonly JieduListItem[]>([]);
  protected readonly privateOnes = signal<readonly ZxJieduItem[]>([]);
  protected readonly pushes = signal<readonly PushedMatchItem[]>([]);

  /** Unknown until the card has asked. */
  protected readonly hasWindMark = signal<boolean | undefined>(undefined);
  readonly #showModelData = inject(AppConfig).showModelData;
  /** The one match of an article on sale that nothing else speaks of: a data model may. */
  protected readonly modelMatch = computed(() => {
    const { raceStatus, qiuFlag } = this.jiedu();
    const raceMatchList = racesOf(this.jiedu());
    // The comparison with false is strict because undefined means that the card hasn't answered
    // yet, and the model has to wait for it. A bare "-" is already filtered out, so one real match
    // beside it still counts as one. A raceStatus of 0 or none passes; any other number rules the
    // model out.
    const fits = this.#showModelData && this.hasWindMark() === false && raceMatchList.length === 1 && !raceStatus && qiuFlag !== BASKETBALL;
    // A match without an fxId gives undefined too, which hides the model just as a failed
    // condition does.
    return fits ? raceMatchList[0]?.fxId : undefined;
  });

  constructor() {
    effect(() => {
      // The input is read out here, where it is tracked; what follows is untracked, so that a new
      // record is the one thing that starts the requests again.
      const { id, vmoxMemberId, relateExpert, recommendList } = this.jiedu();
      untracked(() => {
        if (recommendList?.length) this.recommended.set(recommendList);
        // Nothing is awaited, so the requests don't hold each other up, and #load catches a
        // rejection, so none escapes the void. Without a member id, or below without a related
        // expert, no request goes out.
        if (vmoxMemberId) void this.#load(this.pushes, this.#interpretations.queryPrivatePushToday(vmoxMemberId, id));
        if (relateExpert) void this.#load(this.related, this.#interpretations.queryRelateJd(relateExpert));
        this.loadPrivateOnes();
      });
    });
  }

  protected isLottery(): boolean {
    // A missing type becomes 0, which isn't in the list, so such an article is no lottery.
    return LOTTERY.includes(this.jiedu().raceType ?? 0);
  }

  /**
   * Called by the effect for each record and by the template after a payment, which is why it
   * reads the article itself. One that hasn't been looked at asks for nothing.
   */
  protected loadPrivateOnes(): void {
    const { id, looked } = this.jiedu();
    if (looked) void this.#load(this.privateOnes, this.#interpretations.queryZxJd(id));
  }

  /**
   * Basketball names the guests first: home A and guest B give "B VS A", and "A VS B" in any other
   * sport. The array is new on each call, so reversing it in place changes nothing else.
   */
  protected teamsOf({ homeTeamName, guestTeamName }: PushedMatchItem): string {
    const teams = [homeTeamName, guestTeamName];
    return (this.jiedu().qiuFlag === BASKETBALL ? teams.reverse() : teams).join(' VS ');
  }

  protected openAd({ redirectType, inner, responseRecommend }: JieduAd): void {
    this.#router.stateGo(redirectType, inner, responseRecommend);
  }

  /** What can't be loaded stays as it was. */
  async #load<Row>(list: { set(rows: readonly Row[]): void }, request: Promise<ApiAnswer & { list?: Row[] }>): Promise<void> {
    // The caller has already started the request; awaiting it inside the try is what turns its
    // rejection into a log entry.
    try {
      const answer = await request;
      // An empty list does replace the old rows, while an answer without a list doesn't.
      if (answer.isSuccess && answer.list) list.set(answer.list);
    } catch (error) {
      console.error('related', error);
    }
  }
}
