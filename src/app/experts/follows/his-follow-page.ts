/*
 * Loads the fans and the follows of one member side by side and shows them under two tabs. Both
 * lists start again from the first page when `expertId` changes, and through `forEachUser` for
 * another user.
 */
import { Component, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { forEachUser } from '@app/core/login/for-each-user';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { Tabs } from '@app/ui/strips/tabs';

import type { FollowEntry } from './follow-entry';
import { followList } from './follow-list';
import { FollowSection } from './follow-section';

/** Who follows another member, and whom he follows. */
@Component({
  selector: 'page-his-follow',
  imports: [FollowSection, IonContent, IonHeader, PageBar, Tabs],
  templateUrl: './his-follow-page.html',
  styleUrl: './follow-page.css',
})
export class HisFollowPage {
  readonly #users = inject(UserCenterService);

  /** His id in the other product of the house. */
  readonly expertId = input.required<string>();
  /** "me" the fans, "other" the follows. */
  readonly tab = input<string>();

  /**
   * Follows the `tab` input but can be set by a tap; that choice lasts until the input changes.
   */
  protected readonly current = linkedSignal(() => this.tab() ?? 'me');
  protected readonly fans = followList(
    async page => (await this.#users.queryAttentionMe<FollowEntry>(this.expertId(), page)).attentionMeData,
  );
  protected readonly follows = followList(
    async page => (await this.#users.queryAttentionOther<FollowEntry>(this.expertId(), page)).attentionOtherData,
  );

  constructor() {
    effect(() => {
      // Only `expertId` may start this again. Signals read while loading would otherwise become
      // triggers too.
      if (this.expertId()) untracked(() => this.#load());
    });
    // Each row tells whether the user follows him.
    forEachUser(() => this.#load());
  }

  #load(): void {
    // Each list has its own `catch`, so one that fails does not hold up the other.
    for (const list of [this.fans, this.follows]) list.first().catch((error: unknown) => console.error('follows', error));
  }
}
