/*
 * Lists the experts whose pushes can be ordered, for football or basketball. Both lists are
 * requested when the page starts and kept in one record under the sport's number. The list shown
 * and the failure state are derived from that record and the chosen sport, so changing the sport
 * needs no new request, and one list can be shown though the other failed.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { PushExpertRow } from '@app/core/experts/push-types';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { BASKETBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { Segment } from '@app/ui/strips/segment';

import { PushBenefits } from './push-benefits';
import { PushExpert } from './push-expert';

/** In the order of their numbers. */
const SPORTS = [
  { label: '足球', click: 'zjbydgjhy-zqtab' },
  { label: '篮球', click: 'zjbydgjhy-lqtab' },
];
/** Levels whose badge stands beside a comment. */
const WITH_BADGE = [1, 2, 4];

/** The experts who can be ordered by the month. */
@Component({
  selector: 'page-expert-push-index',
  imports: [
    EmptyBlock,
    Icon,
    IonContent,
    IonHeader,
    LevelIcon,
    NavPushDirective,
    PageBar,
    PushBenefits,
    PushExpert,
    RfcDirective,
    Segment,
    UserIconComponent,
  ],
  templateUrl: './expert-push-index-page.html',
  styleUrl: './expert-push-index-page.css',
})
export class ExpertPushIndexPage implements OnInit {
  readonly #push = inject(ExpertPushService);
  readonly #alert = inject(AlertService);

  readonly qiuFlag = input<string | number>();

  protected readonly sports = SPORTS;
  /**
   * Starts with 2 for basketball and 1 for anything else, also without a flag. It can be set by
   * hand, until a new qiuFlag works it out again.
   */
  protected readonly sport = linkedSignal<number>(() => (Number(this.qiuFlag()) === BASKETBALL ? 2 : 1));
  protected readonly loading = signal(true);
  readonly #pageData = signal<Record<number, PushExpertRow[]>>({});
  protected readonly experts = computed(() => this.#pageData()[this.sport()] ?? []);
  /**
   * No entry means no answer, which is also so before the first one: loading tells the two apart.
   * An empty list is an entry and no failure.
   */
  protected readonly hasFailed = computed(() => !this.#pageData()[this.sport()]);

  ngOnInit(): void {
    void this.loadPageData();
  }

  protected badgeOf({ publisherLevel = 0 }: { publisherLevel?: number }): number {
    // Level 4 stays 4; level 3 or a missing one gives 0.
    return WITH_BADGE.includes(publisherLevel) ? publisherLevel : 0;
  }

  protected showPushBuyWarning(): void {
    this.#push.showPushBuyAlert().catch((error: unknown) => console.error('notice', error));
  }

  protected async loadPageData(): Promise<void> {
    const waiting = this.#alert.loading();
    // Places count from 0 and sports from 1. #loadSport catches its own errors, so one failure
    // doesn't keep the other list from being awaited.
    await Promise.all(SPORTS.map((_, place) => this.#loadSport(place + 1)));
    this.loading.set(false);
    // The overlay has to be there before it can be hidden, even when the lists come quickly.
    await waiting;
    this.#alert.hideLoading();
  }

  async #loadSport(sport: number): Promise<void> {
    try {
      const list = await this.#push.queryExpertPushList(sport);
      // The lists may arrive in either order; copying the record keeps the one that is already
      // there.
      this.#pageData.update(data => ({ ...data, [sport]: list }));
    } catch (error) {
      console.error('experts', sport, error);
    }
  }
}
