/*
 * Lists the user's followers in two groups, new and known, and lets him follow them back. The page
 * asks for the number of new ones and for the list separately, and the number then cuts the loaded
 * rows in two. Every change of the follow state, whether made here or on a follower's own page,
 * ends in #show, which edits the row in place so that the list needn't be loaded again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { type Follower, MessageService } from '../message-service';

/** Who has begun to follow the user, those since his last visit apart. */
@Component({
  selector: 'page-sns-message',
  imports: [
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    ListEnd,
    ListState,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './sns-message-page.html',
  styleUrl: './sns-message-page.css',
})
export class SnsMessagePage {
  readonly #alert = inject(AlertService);
  readonly #community = inject(MessageService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #users = inject(UserCenterService);

  protected readonly followNum = signal(0);
  /** One who comes meanwhile moves the others on. */
  protected readonly list = new PagedList<Follower>(
    async page => {
      const { attentionMeData: data } = await this.#community.queryAttentionMeWithMember(this.#zenqoId, page);
      return { rows: data?.dataList ?? [], hasNext: data?.hasNext };
    },
    { idOf: ({ id }) => id },
  );
  /**
   * Relies on the newest followers coming first. With followNum 3 and 20 rows, the first 3 are new
   * and 17 are known; with followNum 25 all 20 are new, and so are the first 5 of the next page.
   */
  protected readonly groups = computed(() => [
    { isNew: true, rows: this.list.rows().slice(0, this.followNum()) },
    { isNew: false, rows: this.list.rows().slice(this.followNum()) },
  ]);
  /** Whose page has been opened: he may be followed there. */
  #visited?: number;

  constructor() {
    const load = (): void => {
      // Runs beside the list and swallows a failed count, so the followers appear even when their
      // number can't be had.
      void this.#countNew();
      this.list.first().catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
    };
    // Opened by a link, the page is there before the user's record. To guests the refusal brings the login.
    const login = inject(LoginCache);
    // Loading now for a logged-in user without a record would query with id 0, and #countNew would
    // give up at once.
    if (this.#root.userInfo || !login.isLogin()) load();
    forEachUser(() => login.isLogin() && load());
  }

  async ionViewWillEnter(): Promise<void> {
    const id = this.#visited;
    if (id === undefined) return;
    // Forgotten before the request, so that entering again meanwhile doesn't ask twice. If the
    // request fails, the row keeps its old state.
    this.#visited = undefined;
    const answer = await this.#community.isFollow(id).catch(() => undefined);
    if (answer) this.#show(id, answer.isFollow === true);
  }

  /**
   * The user's own row is left out. New followers qualify at any level, known ones only with an
   * expertLevel above 0.
   */
  protected canFollow({ id, expertLevel }: Follower, isNew: boolean): boolean {
    return id !== this.#zenqoId && (isNew || expertLevel > 0);
  }

  protected open({ id }: Follower): void {
    this.#visited = id;
    // This page and the follow request take the member's id as text with a "v" behind it: 12
    // becomes "12v".
    void this.#nav.push('ExpertHomePage', { expertId: `${id}v` });
  }

  protected async vmoxFollow({ id, attention }: Follower, event: Event): Promise<void> {
    // Keeps the tap from also reaching handlers on the elements around the button.
    event.stopPropagation();
    try {
      // attention is the state before the tap, so its opposite is sent. The row changes only once
      // the request has succeeded; after a failure it still shows what it did.
      await this.#users.attentionExpert({ expertMemberId: `${id}v`, attentionStatus: !attention });
      this.#show(id, !attention);
      void this.#alert.msg(attention ? '已取消关注' : '已关注', 'short');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  }

  /** Those counted now are known at the next visit. */
  async #countNew(): Promise<void> {
    // Without a user there is no time to count from, and all would be new.
    if (!this.#root.userInfo) return;
    const counts = await this.#community.getMessageNum().catch(() => undefined);
    // Leaving before followersSeen matters: followers who could not be counted must not be marked
    // as seen.
    if (!counts) return;
    this.followNum.set(counts.followNum ?? 0);
    this.#community.followersSeen();
  }

  get #zenqoId(): number {
    return this.#root.userInfo?.zenqoId ?? 0;
  }

  #show(id: number, attention: boolean): void {
    // Only the matching row is replaced by a new object. An id that isn't among the loaded rows
    // changes nothing.
    this.list.edit(row => (row.id === id ? { ...row, attention } : row));
  }
}
