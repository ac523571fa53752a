/*
 * Loads one expert's record and keeps the state of his page: the open tab, the scroll position of
 * the head and the length of his description. The `expert` signal is the centre: following,
 * sharing, the reported values and the way to those he follows all read it. The two tabs are child
 * components that load their own lists. A refresh fetches the record first and then the list of
 * the tab that is drawn.
 */
import { Component, computed, inject, input, linkedSignal, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { upToDate } from '@app/core/screens/up-to-date';
import { RfcDirective } from '@app/core/statistics/rfc';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { openShareSheet } from '@app/ui/share-sheet/common-share';
import { Tabs } from '@app/ui/strips/tabs';

import type { VideoExpertInfo } from '../video-info';
import { VideoJieduService } from '../video-jiedu-service';
import { VideoExpertHomeJdComponent } from './video-expert-home-jd';
import { VideoExpertHomeVideoJdComponent } from './video-expert-home-video-jd';

const SHARED_EXPERT = 3;
/**
 * Counted in characters of the string: 54 is still short, 55 is long.
 */
const LONG_TEXT = 54;
/**
 * Pixels scrolled. At 50 the head still counts as visible, at 51 it is gone.
 */
const HEAD = 50;

/** An expert who speaks into a camera: himself, his free videos, the texts he sells. */
@Component({
  selector: 'page-video-expert-home',
  imports: [
    EmptyBlock,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    PageBar,
    RefreshListDirective,
    RfcDirective,
    ScrollToTopDirective,
    Tabs,
    UserIconComponent,
    VideoExpertHomeJdComponent,
    VideoExpertHomeVideoJdComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './video-expert-home-page.html',
  styleUrl: './video-expert-home-page.css',
})
export class VideoExpertHomePage implements OnInit {
  readonly #videos = inject(VideoJieduService);
  readonly #users = inject(UserCenterService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  /**
   * The page can be opened with either id, so both are optional and both go to the query as they
   * are.
   */
  readonly expertId = input<string>();
  readonly zenqoId = input<string>();
  /** 1 the videos, 2 the texts. */
  readonly tab = input<string | number>();

  /**
   * Gives undefined while its tab is not drawn, and `refresh` relies on that to find the open one.
   */
  private readonly videos = viewChild(VideoExpertHomeVideoJdComponent);
  private readonly texts = viewChild(VideoExpertHomeJdComponent);
  protected readonly tabs = ['免费视频', '付费解读'];
  /**
   * An index into `tabs`, so one less than the input: 2 or '2' gives 1, while 1, a missing or an
   * unreadable value gives 0. It can be set by hand and goes back to the input's choice when the
   * input changes.
   */
  protected readonly current = linkedSignal(() => (Number(this.tab()) === 2 ? 1 : 0));
  protected readonly expert = signal<VideoExpertInfo | undefined>(undefined);
  protected readonly loading = signal(true);
  /** The head is scrolled out of sight: the bar names the expert. */
  protected readonly isBelowHead = signal(false);
  protected readonly isWhole = signal(false);
  /**
   * A missing record or description counts as length 0 and so as short.
   */
  protected readonly isLong = computed(() => (this.expert()?.describe?.length ?? 0) > LONG_TEXT);
  /**
   * Renames the record's fields for the statistics. Before the record arrives all four are
   * undefined.
   */
  protected readonly reported = computed(() => {
    const { nickName, isAttention, expertDuanType, qiuFlag } = this.expert() ?? {};
    return { name: nickName, attention: isAttention, duanType: expertDuanType, qiuFlag };
  });

  ngOnInit(): void {
    void this.#load();
  }

  async refresh(): Promise<void> {
    await this.#load();
    // Reached even when the record failed to load, because `#load` handles its own errors. With
    // neither tab drawn there is nothing to refresh.
    await (this.videos() ?? this.texts())?.list.refresh();
  }

  async #load(): Promise<void> {
    this.loading.set(true);
    try {
      // When the query fails, `set` is not reached and the former record stays on the page.
      this.expert.set(await upToDate(this.expert, () => this.#videos.queryExpertDetail(this.expertId(), this.zenqoId())));
    } catch (error) {
      void tellFailure(this.#alert, error);
    } finally {
      // Runs after success and failure alike, so the page cannot stay in its loading state.
      this.loading.set(false);
    }
  }

  protected scrolled(event: Event): void {
    this.isBelowHead.set((event as CustomEvent<{ scrollTop: number }>).detail.scrollTop > HEAD);
  }

  protected readonly attention = oneAtATime(async () => {
    // Taken once, so the request and the new record below start from the same state.
    const expert = this.expert();
    // Without a record there is nobody to follow. A true answer from the login check also ends the
    // tap here, before anything is sent.
    if (!expert || this.#login.checkAndToLogin()) return;
    const isAttention = !expert.isAttention;
    try {
      await this.#users.attentionExpert({ expertMemberId: String(expert.memberId), attentionStatus: isAttention });
      // Set after the request has succeeded, so a failure leaves the button as it was. It has to
      // be a new object: a signal given the same one would not redraw the page.
      this.expert.set({ ...expert, isAttention });
      void this.#alert.msg(isAttention ? '已关注' : '已取消关注', 'short');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  });

  protected goHisAttention(): void {
    const expert = this.expert();
    // The page of those he follows is opened with `zenqoMemberId`, whereas following him uses
    // `memberId`.
    if (expert) void this.#nav.push('HisFollowPage', { expertId: expert.zenqoMemberId, tab: 'me' });
  }

  protected readonly share = oneAtATime(async () => {
    // Before the record has arrived the fields are undefined, and the sheet is opened with them as
    // such.
    const { describe, icon, memberId } = this.expert() ?? {};
    await openShareSheet(this.#alert, {
      pageFrom: SHARED_EXPERT,
      targetTitle: describe,
      desc: describe,
      icon,
      targetId: memberId,
      pagePath: '/#/video-jiedu-list/expert/',
    });
  });
}
