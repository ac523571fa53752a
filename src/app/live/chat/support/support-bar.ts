/*
 * Shows how the votes for a match stand and lets the user vote for a side. The counts are fetched
 * at the start, by polling and through forEachUser; those answers and the one to a vote pass
 * through the same step into the data signal, from which the two sides are computed for display. A
 * second signal holds the side just voted for and is cleared by a timer after a successful vote,
 * which ends the highlight and lets the bar unpin.
 */
import { Component, computed, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';

import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { pollWhile } from '@app/core/screens/poll-while';
import { MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { MatchDetailService } from '@app/matches';
import { Icon } from '@app/ui/icon/icon';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import type { DetailMatch } from '../../detail-match';
import { sameId } from '../room/chat-message';
import { buildSupportData, hasSupport, sidesOf, type SupportAnswer, type SupportData, type SupportSide } from './support-data';

const REFRESH = 20_000;
const THANKS = 2000;

/** The room's vote for one of the two sides. */
@Component({
  selector: 'support-bar',
  imports: [Icon, TeamNamePipe],
  templateUrl: './support-bar.html',
  styleUrl: './support-bar.css',
  host: { '[class.is-pinned]': 'isPinned()', '[class.is-none]': '!data()' },
})
export class SupportBar implements OnInit {
  readonly #matchDetail = inject(MatchDetailService);
  readonly #login = inject(LoginCache);

  readonly matchId = input.required<Id>();
  readonly matchType = input.required<RaceType>();
  readonly match = input.required<DetailMatch>();
  readonly shown = input(false);

  protected readonly data = signal<SupportData | undefined>(undefined);
  readonly #supportIng = signal<Id | undefined>(undefined);
  /**
   * Pinned as long as no vote of the user is known, and after voting until the timer clears the
   * chosen side.
   */
  protected readonly isPinned = computed(() => !this.data()?.supportId || this.#supportIng() !== undefined);
  protected readonly isOver = computed(() => {
    const { matchStatus, status } = this.match();
    return MatchStatus.matchComplete(this.matchType() === BASKETBALL ? status : matchStatus, this.matchType());
  });
  protected readonly sides = computed(() => {
    const data = this.data();
    return data && sidesOf(data, this.matchType()).map(side => this.#view(side, data));
  });

  #thanks?: ReturnType<typeof setTimeout>;

  constructor() {
    pollWhile(this.shown, REFRESH, () => this.checkSupportInfo());
    forEachUser(() => void this.checkSupportInfo(), {
      // The counts belong to the room and stay; only the vote belongs to the user.
      forget: () => this.data.update(data => data && { ...data, supportId: undefined }),
      shown: this.shown,
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#thanks));
  }

  ngOnInit(): void {
    // Required inputs can't be read in the constructor yet, so the first request waits until here.
    void this.checkSupportInfo();
  }

  async checkSupportInfo(): Promise<void> {
    // A match without a matchTime passes too, because NaN is not less than the first day. For one
    // that is ruled out no request goes out and data stays undefined.
    if (!hasSupport(this.match())) return;
    try {
      this.#take(await this.#matchDetail.getSupportTeamData<SupportAnswer>(this.matchId(), this.matchType()));
    } catch (error) {
      console.warn('support', error);
    }
  }

  protected async toSupportTeam(teamId: Id | undefined): Promise<void> {
    if (teamId === undefined || this.#login.checkAndToLogin()) return;
    this.#supportIng.set(teamId);
    try {
      const answer = await this.#matchDetail.toSupportTeam<SupportAnswer>(this.matchId(), teamId, this.matchType());
      if (!answer.isSuccess) return;
      this.#take(answer);
      // A timer left from an earlier vote would cut the new highlight short.
      clearTimeout(this.#thanks);
      this.#thanks = setTimeout(() => this.#supportIng.set(undefined), THANKS);
    } catch (error) {
      console.warn('support', error);
    }
  }

  #take(answer: { isSuccess?: unknown; data?: SupportAnswer }): void {
    const data = answer.isSuccess ? buildSupportData(this.match(), answer.data) : undefined;
    // An answer without a list of votes leaves the old state in place, and one that doesn't name
    // the user's vote keeps the vote known before.
    if (data) this.data.update(before => ({ ...data, supportId: data.supportId ?? before?.supportId }));
  }

  #view(side: SupportSide, { supportId }: SupportData) {
    const isMine = !!supportId && sameId(side.id, supportId);
    // With no votes at all both rates are 50, yet 0 is shown. One vote against two gives 33 and
    // 67.
    const percent = side.num ? Math.round(side.rate) : 0;
    return { ...side, isMine, percent, isOther: !!supportId && !isMine, isNew: isMine && this.#supportIng() !== undefined };
  }
}
