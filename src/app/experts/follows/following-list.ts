/*
 * Shows members and handles taps on them: opening an expert's page, or following and unfollowing.
 * The rows belong to the parent's `pageData` and are changed through its `edit` once the server
 * has agreed. The parent hears of a visit before the page opens, and of an unfollow after the row
 * has changed.
 */
import { Component, inject, input, output } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import type { PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { BASKETBALL } from '@app/core/sports/sport';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import type { FollowEntry } from './follow-entry';

const EXPERT = 4;
const VIDEO_EXPERT = 14;

/** Members with a button to follow them. */
@Component({
  selector: 'following-list',
  imports: [Icon, LevelIcon, UserIconComponent],
  templateUrl: './following-list.html',
  styleUrl: './following-list.css',
})
export class FollowingListComponent {
  readonly #config = inject(AppConfig);
  readonly #users = inject(UserCenterService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  /**
   * Members with a request under way, under the same string that is sent to the server.
   */
  readonly #sending = new Set<string>();

  /** In the order of a ranking: each row tells its place. */
  readonly ranked = input(false);
  /** What a tap on a row's figure opens. */
  readonly openFigure = input<((row: FollowEntry) => unknown) | undefined>();
  readonly pageData = input.required<Pick<PagedList<FollowEntry, unknown>, 'rows' | 'edit'>>();

  /** His page is about to open: he may be followed there. */
  readonly visited = output<FollowEntry>();
  readonly unfollowed = output();

  /**
   * Nobody follows himself, and someone who is no expert gets the button only while he is
   * followed. At level 0 it goes once he is unfollowed.
   */
  protected canFollow({ id, expertMemberId, expertLevel, attention }: FollowEntry): boolean {
    const user = this.#root.userInfo;
    // Compared by member id where the row has one, otherwise by the other id, as text so that a
    // number matches a string.
    const isUser = !!user && (expertMemberId ? expertMemberId === user.id : String(id) === String(user.zenqoId));
    return !isUser && (expertLevel > 0 || attention);
  }

  protected showExpert({ qiuFlag, expertLevel }: FollowEntry): boolean {
    // A row without `qiuFlag` passes as not basketball. Levels 4 and 14 pass the last test, 0 does
    // not.
    return (this.#config.showBk || qiuFlag !== BASKETBALL) && this.#config.showPlan && expertLevel >= EXPERT;
  }

  protected goExpertHome(row: FollowEntry): void {
    const { id, expertMemberId, expertLevel } = row;
    if (!expertLevel) return;
    this.visited.emit(row);
    // Both pages take either id, but in their own way: `id` 12 goes as `zenqoId` 12 to the one and
    // as "12v" to the other.
    if (expertLevel === VIDEO_EXPERT)
      void this.#nav.push('VideoExpertHome', expertMemberId ? { expertId: expertMemberId } : { zenqoId: id });
    else void this.#nav.push('ExpertHomePage', { expertId: id ? `${id}v` : expertMemberId });
  }

  protected async vmoxFollow({ id, expertMemberId, attention }: FollowEntry, tap: Event): Promise<void> {
    // Keeps a tap on the button from also reaching the elements around it.
    tap.stopPropagation();
    const member = String(expertMemberId || `${id ?? ''}v`);
    // A second tap is dropped until the first is answered; other rows stay usable.
    if (this.#sending.has(member)) return;
    this.#sending.add(member);
    const attentionStatus = !attention;
    try {
      await this.#users.attentionExpert({ expertMemberId: member, attentionStatus });
      // Both ids have to match, since either may be missing. The row is replaced by a copy, not
      // changed in place.
      this.pageData().edit(row => (row.id === id && row.expertMemberId === expertMemberId ? { ...row, attention: attentionStatus } : row));
      if (!attentionStatus) this.unfollowed.emit();
      void this.#alert.msg(attentionStatus ? '已关注' : '已取消关注', 'short');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    } finally {
      // Also after a failure, or this member's button would stay dead as long as the list lives.
      this.#sending.delete(member);
    }
  }
}
