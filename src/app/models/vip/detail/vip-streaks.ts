/*
 * Shows how long both teams of a match have had the same result, and the matches behind it. The
 * record is loaded by match id and kind, and one answer serves both the figures and the samples.
 * The samples also need the head's match from the page, which tells the teams' names and ids.
 * `sampleRow` then turns each match into a row with its word and colors. Everything shown is
 * computed, so it doesn't matter whether the record or the match arrives first.
 */
import { Component, computed, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import { renewPaid } from '../../detail/renew-paid';
import type { HeadMatch } from '../../detail/special-detail-head';
import { GOALS, HANDICAP, streaksOf } from '../catalog/streak';
import { StreakCells } from '../catalog/streak-cells';
import { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { membersOnly } from './members-only';
import { sampleRow } from './streak-samples';

/** The name of a kind of streak. */
export const streakKind = (kind: number): string => (kind === HANDICAP ? '让球' : kind === 7 ? '胜平负' : '大小球');

/** How long both teams have had the same result, and the matches that show it. */
@Component({
  selector: 'vip-streaks',
  imports: [DateFormatPipe, EmptyBlock, NavPushDirective, StreakCells, TeamNamePipe],
  templateUrl: './vip-streaks.html',
  styleUrl: './vip-streaks.css',
})
export class VipStreaks {
  readonly #special = inject(VipSpecialDataService);
  readonly #alert = inject(AlertService);

  readonly matchId = input.required<string>();
  /** 7 results, 8 with the handicap, 9 numbers of goals. */
  readonly kind = input.required<number>();
  /** As the head of the page has loaded it: tells which team is which. */
  readonly match = input<HeadMatch>();

  /**
   * Another kind means another request, since the server answers for one kind at a time. For
   * non-members `data` is missing and the value is undefined.
   */
  protected readonly record = new LatestAnswer(
    () => ({ matchId: this.matchId(), kind: this.kind() }),
    async ({ matchId, kind }) => accepted(await membersOnly(this.#alert, this.#special.queryRecordDetail(matchId, kind))).data,
    error => void tellFailure(this.#alert, error),
  );
  protected readonly kindName = computed(() => streakKind(this.kind()));
  /**
   * Stays undefined until there is a record, so that `streaksOf` is never called without one.
   */
  protected readonly streaks = computed(() => {
    const record = this.record.value();
    return record && streaksOf(record, this.kind());
  });
  /**
   * Handicaps and goals are played against a line; plain results have none.
   */
  protected readonly hasLine = computed(() => this.kind() === HANDICAP || this.kind() === GOALS);
  protected readonly samples = computed(() => {
    const [record, match] = [this.record.value(), this.match()];
    // Without the match the rows could not be assigned to a team, so nothing is listed until both
    // are there.
    if (!record || !match) return [];
    // Pairs each team with its own matches. The id goes on to `sampleRow`, which colors that team
    // whether it played at home or away. A team without matches is dropped, so the list has two,
    // one or no entries.
    return [
      { team: match.homeTeamName, id: match.homeTeamId, rows: record.homeMatchs ?? [] },
      { team: match.awayTeamName, id: match.awayTeamId, rows: record.awayMatchs ?? [] },
    ]
      .filter(({ rows }) => rows.length)
      .map(({ team, id, rows }) => ({ team, rows: rows.map(row => sampleRow(row, this.kind(), id)) }));
  });

  constructor() {
    // Loads the record again, and the figures and samples follow from it.
    renewPaid(() => this.record.refresh());
  }
}
