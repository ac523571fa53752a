/*
 * Shows the user's own follows and fans, each in a paged list. `current` says which view is open,
 * and `changeTab` sets it for a tap as well as for the `tab` input, remembering the last view of
 * the follows. The two lists load once at the start, whichever tab is open.
 */
import { Component, effect, inject, input, type OnInit, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { Tabs } from '@app/ui/strips/tabs';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { FollowEntry } from './follow-entry';
import { followList } from './follow-list';
import { FollowSection } from './follow-section';

const ALL = 'other-all';

/** Whom the user follows, and who follows him. */
@Component({
  selector: 'page-my-follow',
  imports: [
    FollowSection,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './my-follow-page.html',
  styleUrl: './follow-page.css',
})
export class MyFollowPage implements OnInit {
  readonly #users = inject(UserCenterService);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  /** "me" the fans; values with "other" the follows. */
  readonly tab = input<string>();

  protected readonly current = signal(ALL);
  /**
   * The last tab that was neither "me" nor plain "other", for the way back from the fans.
   */
  #tabCache = ALL;
  protected readonly follows = followList(
    async page => (await this.#users.queryAttentionOtherWithMember<FollowEntry>(this.#zenqoId, page)).attentionOtherData,
  );
  protected readonly fans = followList(
    async page => (await this.#users.queryAttentionMeWithMember<FollowEntry>(this.#zenqoId, page)).attentionMeData,
  );

  constructor() {
    effect(() => {
      // Without a `tab` the page stays on `ALL`.
      const tab = this.tab();
      if (tab) untracked(() => this.changeTab(tab));
    });
  }

  ngOnInit(): void {
    // Failures are told for each list on its own, so the other still fills.
    for (const list of [this.follows, this.fans]) list.first().catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
  }

  protected changeTab(tab: string): void {
    // "other" means the follows in whichever view they were last seen. From "other-all" to "me"
    // the cache keeps "other-all", and a tap on "other" then brings that back. `current` itself
    // never becomes plain "other" here.
    if (tab !== 'me' && tab !== 'other') this.#tabCache = tab;
    this.current.set(tab === 'other' ? this.#tabCache : tab);
  }

  protected goAttentionMore(): void {
    // Every tab without "zjhr" in its name leads to "mr", the fans' tab included.
    const tab = this.current().includes('zjhr') ? 'hr' : 'mr';
    void this.#nav.push('ExpertListTabPage', { tab, type: 4, qiuFlag: 1 });
  }

  /**
   * Read anew for each page that is requested, so it goes by the user of that moment; 0 when there
   * is none.
   */
  get #zenqoId(): number {
    return this.#root.userInfo?.zenqoId ?? 0;
  }
}
