/*
 * Holds what one user thinks of one replay, as signals that a screen can show. on() sets the
 * replay and author and starts a refresh; follow() and like() then change the state through the
 * server. Both the refresh and follow() read the server's view through #ask, which writes the
 * signals.
 */
import { inject, signal } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { upToDate } from '@app/core/screens/up-to-date';
import { UserCenterService } from '@app/core/user-center/user-center-service';

import type { ReplayAuthor, ReplayInfo } from './replay-info';
import { ReplayService } from './replay-service';

const LIKE = 1;
const TAKE_BACK = 2;

/** Whether the user likes a replay and follows its author. Each screen of a replay has its own. */
export class ReplayOpinion {
  readonly #replays = inject(ReplayService);
  readonly #users = inject(UserCenterService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);

  /** Unknown until the server has told. */
  readonly follows = signal<boolean | undefined>(undefined);
  readonly likes = signal(false);
  readonly likeCount = signal(0);
  #replay?: ReplayInfo;
  #author?: ReplayAuthor;

  on(replay: ReplayInfo, author: ReplayAuthor | undefined): void {
    this.#replay = replay;
    this.#author = author;
    this.likeCount.set(replay.likeCount ?? 0);
    void this.refresh();
  }

  /**
   * Failures are only logged here and the signals keep their values, whereas follow() calls #ask
   * directly so that the user hears of them.
   */
  async refresh(): Promise<void> {
    await this.#ask().catch((error: unknown) => console.error('replay', error));
  }

  readonly follow = oneAtATime(async () => {
    if (!this.#author || this.#login.checkAndToLogin()) return;
    // Fixed before #ask, which may overwrite follows. An unknown state counts as not following, so
    // the first tap wants true.
    const wanted = !this.follows();
    try {
      // The server toggles, and the author may have been followed on another page.
      await this.#ask();
      // With wanted true and a server that already says true, a toggle would unfollow the author,
      // so none is sent.
      if (this.follows() !== wanted) await this.#users.attentionExpertNew(this.#author.zenqoMemberId);
      this.follows.set(wanted);
      void this.#alert.msg(wanted ? '关注成功!' : '已取消关注!', 'short');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  });

  readonly like = oneAtATime(async () => {
    if (!this.#replay || this.#login.checkAndToLogin()) return;
    const likes = !this.likes();
    try {
      const { likeCount } = await this.#users.updateReplayLike(this.#replay.id, likes ? LIKE : TAKE_BACK);
      this.likes.set(likes);
      this.likeCount.set(likeCount ?? 0);
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  });

  async #ask(): Promise<void> {
    // Without an author nothing is asked: follows stays undefined, and likes keeps its value.
    const [replay, author] = [this.#replay, this.#author];
    if (!replay || !author) return;
    // A like tapped during the request turns this from "undefined false" into "undefined true",
    // which shows that the answer is older than the screen.
    const shown = (): string => `${this.follows()} ${this.likes()}`;
    const { isLogin, isAttention, isLike } = await upToDate(shown, async () => ({
      // What a visitor is told says nothing about who logs in after that.
      isLogin: this.#login.isLogin(),
      ...(await this.#replays.queryExpertReplayInfo(author.zenqoMemberId, replay.id)),
    }));
    // For a visitor the state stays unknown instead of false.
    this.follows.set(isLogin ? !!isAttention : undefined);
    this.likes.set(isLike === LIKE);
  }
}
