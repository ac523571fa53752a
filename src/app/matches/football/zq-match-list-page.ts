/*
 * Adds to the shared match list what football needs: live scores merged into rows, and the draw
 * and odds counts of the fourteen-match game. The head of the list gives the issue on screen, an
 * effect asks for its draw, and the answer is kept together with its issue. Computed values then
 * hide whatever doesn't belong to the issue shown now.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { untilShown } from '@app/core/screens/until-shown';

import { MatchEventTipsComponent } from '../alerts/match-event-tips';
import { withFields } from '../data/changed-row';
import { type LotteryDraw, MatchDetailService } from '../data/match-detail-service';
import type { MatchRow } from '../data/match-records';
import { getOddsColorNum } from '../data/odds-color';
import { FOURTEEN, isGame } from '../list/day-list';
import { FollowedDayHead } from '../list/followed-day-head';
import { MatchListFrame } from '../list/match-list-frame';
import { type LiveEntry, MatchListPageBase } from '../list/match-list-page-base';
import { SettingService } from '../settings/setting-service';
import { DrawBox } from './draw-box';
import { FtMatchListItemComponent } from './ft-match-list-item';
import { hasScored } from './ft-match-view';

/** The football score tab. */
@Component({
  selector: 'page-zq-match-list',
  imports: [DrawBox, FollowedDayHead, FtMatchListItemComponent, MatchEventTipsComponent, MatchListFrame],
  templateUrl: './zq-match-list-page.html',
  styleUrl: './zq-match-list-page.css',
})
export class ZqMatchListPage extends MatchListPageBase<MatchRow> {
  readonly raceType = 1;
  readonly #matchDetailService = inject(MatchDetailService);
  readonly #settings = inject(SettingService);
  protected readonly appConfig = inject(AppConfig);

  protected readonly settingJson = computed(() => this.#settings.setting.settingJson);
  /**
   * Undefined outside the fourteen-match game and before a first page has come; this switches off
   * the draw and the odds counts.
   */
  readonly #issue = computed(() => (isGame(this.shownGame(), FOURTEEN) ? this.list.head()?.date : undefined));
  /**
   * Keeps the issue beside the data, so that a draw held for one issue can't appear under another
   * after a switch.
   */
  readonly #draw = signal<{ issue: string; data?: LotteryDraw } | undefined>(undefined);

  /** The draw of the issue on screen, once it is held. */
  protected readonly lotteryData = computed(() => {
    const draw = this.#draw();
    return draw && draw.issue === this.#issue() ? draw.data : undefined;
  });
  /**
   * Waits until no further page is left, since counts over part of the issue would be too low.
   */
  protected readonly oddColorNumList = computed(() =>
    this.appConfig.showWaiwei && this.#issue() && !this.list.hasNext() && this.list.rows().length
      ? getOddsColorNum(this.list.rows())
      : undefined,
  );

  constructor() {
    super();
    effect(() => {
      // With every first page: the draw may have been held since.
      this.list.head();
      const issue = this.#issue();
      // Untracked, so that signals read while asking don't become reasons to ask again.
      if (issue) untracked(() => void this.#queryLotteryData(issue));
    });
  }

  /**
   * Merges a live entry into its row. Without a numeric status the same row object comes back. A
   * score or note that is missing from the entry keeps its old value, and cards replace the old
   * ones just when there are at least two entries.
   */
  protected override withLiveScore(row: MatchRow, live: LiveEntry): MatchRow {
    if (typeof live.status !== 'number') return row;
    const { status, elapsedTime, corner, score = row.score, card, note = row.note } = live;
    const now = withFields<MatchRow>(row, { status, elapsedTime, corner, score, note, card: (card?.length ?? 0) > 1 ? card : row.card });
    // Compared with the row as it was before the merge; afterwards both scores would be equal and
    // no goal would show.
    return hasScored(row.score, score) ? { ...now, isGoal: true } : now;
  }

  /** Meanwhile another issue may have been chosen. */
  #queryLotteryData(issue: string): Promise<void> {
    return untilShown(async () => {
      // Checked before the request, to spare one for an issue already left, and again after it,
      // because the choice can change while the answer is under way.
      if (issue !== this.#issue()) return;
      // The request takes the issue without its first two characters: "2027031" is sent as
      // "27031".
      const { code, open, data } = await this.#matchDetailService.queryLotteryData(issue.slice(2));
      // Unless code and open are both 1, as number or text, the issue is stored without data and
      // no draw is shown.
      if (issue === this.#issue()) this.#draw.set({ issue, data: Number(code) === 1 && Number(open) === 1 ? data : undefined });
    });
  }
}
