/*
 * Loads insider reports page by page for one sport at a time and groups them into match days. A
 * chosen sport goes through `changeType` to `#load`, which asks the paged list for its first page;
 * the list calls the loader, which keeps the whole answer by sport and hands on only the rows and
 * whether more follow. The kept answer then decides in `mayRead` which reports are open.
 */
import { booleanAttribute, Component, computed, effect, inject, input, type OnInit, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { FINISHED } from '@app/core/sports/sport';
import { type BrokeNewsAnswer, type BrokeNewsReport, BrokeNewsService } from '@app/match_detail_football';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { TimeAgoPipe } from '@app/ui/pipes/time-ago-pipe';

import { SortTabs } from '../blocks/sort-tabs';
import { reportDays } from './match-days';

/** Insider news by match day. Its host refreshes it through `list`. */
@Component({
  selector: 'broke-news-list',
  imports: [DateFormatPipe, Icon, ListEnd, ListState, NavPushDirective, SortTabs, TeamLogo, TimeAgoPipe],
  templateUrl: './broke-news-list.html',
  styleUrl: './broke-news-list.css',
})
export class BrokeNewsList implements OnInit {
  readonly #service = inject(BrokeNewsService);
  readonly #nav = inject(NavService);
  readonly #alertService = inject(AlertService);
  readonly #showVip = inject(AppConfig).showVip;

  /** On a page of its own. */
  readonly blPage = input(false, { transform: booleanAttribute });

  protected readonly sports = [
    { index: 1, name: '足球' },
    { index: 2, name: '篮球' },
  ];
  /** The last answer of each sport. */
  readonly #answers = signal<Readonly<Record<number, BrokeNewsAnswer | undefined>>>({});
  /**
   * Looked up by `loadedChoice`, not by `choice`, so that `isVip` and the picture belong to the
   * rows that are loaded. Without a loaded sport the key is 0, which no sport has, and the answer
   * is undefined.
   */
  readonly answer = computed(() => this.#answers()[this.list.loadedChoice() ?? 0]);

  readonly list = new PagedList<BrokeNewsReport, number>(
    async (page, qiuFlag) => {
      // 0 is sent only on a page of its own with `showVip` on; if either is missing, 3.
      const needSimple = this.blPage() && this.#showVip ? 0 : 3;
      const answer = accepted(await this.#service.queryBrokeNewsList(qiuFlag, page, needSimple), '网络异常');
      // Reached only if `accepted` did not throw, so a failure leaves the sport's former answer in
      // place. The copy is needed because a signal given the same object tells nobody.
      this.#answers.update(answers => ({ ...answers, [qiuFlag]: answer }));
      return { rows: answer.list ?? [], hasNext: answer.hasNext ?? false };
    },
    { empties: true },
  );
  protected readonly days = computed(() => reportDays(this.list.rows()));

  constructor() {
    const root = inject(RootService);
    // Read before the effect first runs, so that its first run finds no change and does not load a
    // second time beside `ngOnInit`.
    let wasMember = root.isVipNow() > 0;
    // A membership that was bought opens the reports at once, and a logout takes them away.
    effect(() => {
      const isMember = root.isVipNow() > 0;
      // Only the step between member and non-member counts: from level 3 to 7 nothing is loaded.
      if (isMember === wasMember) return;
      wasMember = isMember;
      untracked(() => {
        // Cleared before the request, so the reports are gone while it runs and also if it fails.
        if (!isMember) this.list.clear();
        void this.doRefresh();
      });
    });
  }

  ngOnInit(): void {
    void this.changeType(1);
  }

  async changeType(qiuFlag: number): Promise<void> {
    if (qiuFlag !== this.list.choice()) await this.#load(qiuFlag);
  }

  /** What is there stays until the answer. */
  async doRefresh(): Promise<void> {
    await this.#load(this.list.choice());
  }

  /**
   * Goes by the loaded answer and not by the membership level, so after a purchase a locked report
   * opens only once the reload has answered.
   */
  protected mayRead({ userType, matchStatus }: BrokeNewsReport): boolean {
    return !!this.answer()?.isVip || userType === 0 || matchStatus === FINISHED;
  }

  protected toMatchDetail({ qiuFlag, fixId }: BrokeNewsReport): void {
    void this.#nav.push(matchPage(qiuFlag), { fxId: fixId });
  }

  /**
   * Failures end here as a message, which is why callers may drop the promise.
   */
  async #load(qiuFlag: number): Promise<void> {
    try {
      await this.list.first(qiuFlag);
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }
}
