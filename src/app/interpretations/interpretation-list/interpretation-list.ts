import { booleanAttribute, Component, computed, DestroyRef, effect, inject, input, signal, untracked } from '@angular/core';

import { Events } from '@app/core/events/events';
import { rowsOf } from '@app/core/lists/rows-of';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { CommentScoreComponent } from '@app/ui/experts/comment-score';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { SalePrice } from '@app/ui/experts/sale-price';
import { SideName } from '@app/ui/experts/side-name';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { type CouponPrice, CouponService } from '@app/wallet';

import { asJiedu } from '../jiedu-types';
import { TjInterpretationService } from '../tj-interpretation-service';
import { interpretationView, mayCostLess } from './interpretation-view';
import type { JieduListItem } from './jiedu-list-item';

/** Experts of this level sell interpretations. */
const EXPERT_LEVEL = 4;
const VIDEO = 3;
/** Lists in which nothing comes two for one: private pushes, what the user has opened. */
const WITHOUT_GIFTS = [8, 9, 10, 11];

/** The rows of every list of interpretations. Loading, paging and the empty state are the host's. */
@Component({
  selector: 'interpretation-list',
  imports: [CommentScoreComponent, Icon, LevelIcon, SalePrice, SideName, StrengthIconComponent, UserIconComponent],
  templateUrl: './interpretation-list.html',
  styleUrl: './interpretation-list.css',
})
export class InterpretationListComponent {
  readonly #nav = inject(NavService);
  readonly #statistics = inject(StatisticsService);
  readonly #interpretations = inject(TjInterpretationService);
  readonly #coupons = inject(CouponService);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);

  readonly list = input<readonly JieduListItem[] | undefined>();
  /**
   * Where the list stands: 1 and 2 home, 3 beside an interpretation, 4 a match, 5 an expert's page, 6 the list page, 7 free
   * ones, 8 private pushes, 10 home in its other style, 11 what the user has opened, 12 the euro cup. None: his own ones.
   */
  readonly from = input<number>();
  /** For lists whose videos can be watched. */
  readonly opensVideo = input<(id: number) => void>();
  readonly needExpert = input(false, { transform: booleanAttribute });
  readonly myPublish = input(false, { transform: booleanAttribute });
  /** When and how the user opened each. */
  readonly myLooked = input(false, { transform: booleanAttribute });
  /** 5 shows how much the expert's picks returned, 9 the stars that readers gave him. */
  readonly ratioToShow = input(4);
  /** Under this key taps on rows are reported. */
  readonly rfcKey = input('');
  readonly raceType = input<number>();

  /** Those that come two for one. */
  protected readonly gifts = signal<ReadonlySet<string>>(new Set());
  /** Counts how often the user's coupons were loaded anew. */
  readonly #couponsVersion = signal(0);
  protected readonly rows = computed(() => {
    const options = { from: this.from(), ratioToShow: this.ratioToShow(), myPublish: this.myPublish(), myLooked: this.myLooked() };
    const isRefreshed = this.#couponsVersion() > 0;
    return rowsOf(this.list()?.map(asJiedu), item => interpretationView(item, { ...options, price: this.#priceOf(item, isRefreshed) }));
  });

  constructor() {
    effect(() => {
      this.list();
      untracked(() => void this.#findGifts());
    });
    const purchases = inject(Events).subscribe('refreshTwoForOne', () => void this.#findGifts());
    const coupons = this.#coupons.couponListRefreshSubject.subscribe(() => this.#couponsVersion.update(version => version + 1));
    inject(DestroyRef).onDestroy(() => {
      purchases.unsubscribe();
      coupons.unsubscribe();
    });
  }

  protected open({ tjInterpretationSimple: { id }, vmoxMember, jdType }: JieduListItem, place: number): void {
    if (this.rfcKey()) {
      this.#statistics.reportTap(this.rfcKey(), { index: place + 1, raceType: this.raceType(), nickName: vmoxMember?.nickName, id });
    }
    const openVideo = this.opensVideo();
    if (jdType === VIDEO && openVideo) openVideo(id);
    else if (jdType === VIDEO) void this.#alert.msg('视频解读已下线!');
    else void this.#nav.push('JieduDetailPage', { id });
  }

  protected goExpertHome({ tjExpertInfo }: JieduListItem, tap: Event): void {
    tap.stopPropagation();
    void this.#nav.push('ExpertHomePage', { expertId: tjExpertInfo?.memberId });
  }

  /** What came with the row counts until the user's coupons change. What he has bought no package pays for any more. */
  #priceOf({ tjInterpretationSimple: simple, couponPrice, videoTj }: JieduListItem, isRefreshed: boolean): CouponPrice | undefined {
    const isOwn = this.#root.userInfo?.id === simple.vmoxMemberId;
    if (!this.from() || this.myLooked() || isOwn || videoTj || !mayCostLess(simple) || (couponPrice && !isRefreshed)) return couponPrice;
    return this.#coupons.getPriceAfterUseCoupon(simple.vmoxMemberId, simple.price, EXPERT_LEVEL, simple.sellType);
  }

  /** One request for all rows. */
  async #findGifts(): Promise<void> {
    const ids = this.rows().map(({ item }) => item.tjInterpretationSimple.id);
    if (ids.length === 0 || WITHOUT_GIFTS.includes(this.from() ?? 0)) return;
    try {
      const { isSuccess, list } = await this.#interpretations.queryTwoForOneByIdList(ids);
      if (isSuccess) this.gifts.set(new Set((list ?? []).map(String)));
    } catch (error) {
      console.error('two for one', error);
    }
  }
}
