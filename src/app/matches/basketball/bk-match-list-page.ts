/*
 * Shows blocks of basketball matches, with a day head above each block that has a title. Rows,
 * follow actions and the frame's state come from MatchListPageBase; this class adds the sport, its
 * settings and the way a live entry is merged into a row. Settings, game and note state are read
 * once at the top of the template and passed to every row.
 */
import { Component, computed, inject } from '@angular/core';

import { withFields } from '../data/changed-row';
import type { MatchRow } from '../data/match-records';
import { FollowedDayHead } from '../list/followed-day-head';
import { MatchListFrame } from '../list/match-list-frame';
import { type LiveEntry, MatchListPageBase } from '../list/match-list-page-base';
import { SettingService } from '../settings/setting-service';
import { BkMatchListItemComponent } from './bk-match-list-item';

/** The basketball score tab. */
@Component({
  selector: 'page-bk-match-list',
  imports: [BkMatchListItemComponent, FollowedDayHead, MatchListFrame],
  template: `
    @let setting = bkSettingJson();
    @let game = shownGame();
    @let from = isFollowed() ? 4 : 1;
    @let withNotes = showFollowNote();
    <match-list-frame [page]="this">
      @for (block of blocks(); track block.day) {
        @if (block.title) {
          <followed-day-head [day]="block.title" [isFirst]="$first" [(showFollowNote)]="showFollowNote" />
        }
        @for (match of block.rows; track match.matchId) {
          <bk-match-list-item-component
            [item]="match"
            [setting]="setting"
            [game]="game"
            [from]="from"
            [showFollowNote]="withNotes"
            (onUpdateFollow)="updateFollow(match)"
            (onUpdateMatchFollowNote)="updateMatchFollowNote(match)"
          />
        }
      }
    </match-list-frame>
  `,
})
export class BkMatchListPage extends MatchListPageBase<MatchRow> {
  readonly raceType = 2;
  readonly #settings = inject(SettingService);
  protected readonly bkSettingJson = computed(() => this.#settings.setting.bkSettingJson);

  /** The clock is gone from an entry between two quarters. */
  protected override withLiveScore(row: MatchRow, { status, remainTime, score, extraScore }: LiveEntry): MatchRow {
    // A missing status keeps the old one, but the clock and scores are taken as sent, so an entry
    // without remainTime clears the old clock. When nothing differs, withFields returns the same
    // record.
    return withFields<MatchRow>(row, { status: status ?? row.status, remainTime, score, extraScore });
  }
}
