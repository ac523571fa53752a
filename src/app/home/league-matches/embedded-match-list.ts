/*
 * Draws the matches that its parent hands in as football or basketball rows, and lays marks and
 * live scores over them in `#rows`. A new list asks for scores and marks at once; after that the
 * scores are polled while the list is shown and not empty. Each answer is merged into the rows as
 * they stand when it arrives, so the requests need not finish in order. A failed request is logged
 * and leaves the rows alone.
 */
import { booleanAttribute, Component, computed, effect, inject, input, linkedSignal, untracked } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { forEachUser } from '@app/core/login/for-each-user';
import { pollWhile } from '@app/core/screens/poll-while';
import type { RaceType } from '@app/core/sports/sport';
import {
  BkMatchListItemComponent,
  FtMatchListItemComponent,
  MatchListUtilsService,
  type MatchRow,
  MatchScoreService,
  MatchStar,
  SettingService,
} from '@app/matches';
import { Icon } from '@app/ui/icon/icon';

import { kickOffGroups } from './kick-off-groups';

const PERIOD = 10_000;

/** Matches inside another page, as rows of the score lists, with their marks and their scores as they stand. */
@Component({
  selector: 'embedded-match-list',
  imports: [BkMatchListItemComponent, FtMatchListItemComponent, Icon],
  template: `
    @for (group of groups(); track group.time) {
      @if (group.time) {
        <h3><k-icon name="time-outline" />{{ group.time }}</h3>
      }
      @if (raceType() === 2) {
        <div class="is-basketball">
          @for (match of group.rows; track match.matchId) {
            <bk-match-list-item-component
              [item]="match"
              [setting]="settings.setting.bkSettingJson"
              [from]="2"
              (onUpdateFollow)="follow(match)"
            />
          }
        </div>
      } @else {
        @for (match of group.rows; track match.matchId) {
          <ft-match-list-item-component
            [item]="match"
            [setting]="settings.setting.settingJson"
            [from]="2"
            (onUpdateFollow)="follow(match)"
          />
        }
      }
    }
  `,
  styles: `
    h3 {
      display: flex;
      align-items: center;
      gap: 6px;
      height: 36px;
      padding: 0 var(--k-gutter);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
  `,
})
export class EmbeddedMatchList {
  readonly #scores = inject(MatchScoreService);
  readonly #utils = inject(MatchListUtilsService);
  readonly #star = inject(MatchStar);
  protected readonly settings = inject(SettingService);

  readonly matchList = input.required<readonly MatchRow[]>();
  readonly raceType = input.required<RaceType>();
  /** Live scores are asked for meanwhile. */
  readonly shown = input(false);
  /** Under a heading for each kick-off. */
  readonly byTime = input(false, { transform: booleanAttribute });

  /** What is known of a match beside its record stays until it is asked for anew. */
  readonly #rows = linkedSignal<readonly MatchRow[], readonly MatchRow[]>({
    source: () => this.matchList(),
    // Runs anew for each `matchList`. A match already held keeps its follow mark and both counts,
    // found by `matchId`; everything else, scores included, comes from the new record. So a star
    // set here does not go out when the parent hands in a record without one. A match not held
    // before brings its own values.
    computation: (rows, before) => {
      const known = new Map(before?.value.map(row => [row.matchId, row]));
      return rows.map(row => {
        const { isFollow, tjNum, videoTjNum } = known.get(row.matchId) ?? row;
        return { ...row, isFollow, tjNum, videoTjNum };
      });
    },
  });
  /**
   * Without `byTime` there is one group whose empty time makes the template leave out the heading.
   */
  protected readonly groups = computed(() => (this.byTime() ? kickOffGroups(this.#rows()) : [{ time: '', rows: this.#rows() }]));

  constructor() {
    forEachUser(() => this.#mark(this.#utils.queryFollowStatusAndTjNumber(this.#rows(), this.raceType())), {
      // Only the follow mark depends on the user, so counts and scores stay.
      forget: () => this.#rows.update(rows => rows.map(row => ({ ...row, isFollow: false }))),
    });
    effect(() => {
      const [rows, raceType] = [this.matchList(), this.raceType()];
      // Only the two inputs read above may start this effect again. `#refresh` reads `#rows`
      // before its first wait and updates it later; tracked, that would send requests in a circle.
      untracked(() => {
        // The rows may have come from the last visit.
        if (rows.length) void this.#refresh(raceType);
        void this.#mark(this.#utils.queryVideoAndCartoonInfo(rows, raceType));
        void this.#mark(this.#utils.queryFollowStatusAndTjNumber(rows, raceType));
      });
    });
    // As a computed it tells its readers only when the boolean itself changes, which it does not
    // when one filled list replaces another.
    const isFollowed = computed(() => this.shown() && this.matchList().length > 0);
    pollWhile(isFollowed, PERIOD, () => this.#refresh(this.raceType()));
  }

  protected async follow(match: MatchRow): Promise<void> {
    const isFollow = await this.#star.tap(match, this.raceType());
    if (isFollow === undefined) return;
    // The row is looked up by id again, because the rows may have been replaced while the tap was
    // under way.
    this.#rows.update(rows => rows.map(row => (row.matchId === match.matchId ? { ...row, isFollow } : row)));
    this.#scores.needUpdateList = true;
  }

  /** The rows do without marks that fail. */
  async #mark(asked: Promise<<Row extends MatchRow>(row: Row) => Row>): Promise<void> {
    // What arrives is a function and not finished rows, so it can be applied to scores and marks
    // that came in meanwhile without undoing them.
    const change = await asked.catch((error: unknown) => console.error(error));
    if (change) this.#rows.update(rows => rows.map(row => change(row)));
  }

  async #refresh(raceType: RaceType): Promise<void> {
    // Rows without an id, or with 0, are left out: 5, 0, 7 asks for 5 and 7.
    const ids = this.#rows().flatMap(({ matchId }) => matchId || []);
    const asked = this.#scores.queryTimelyMatchInfo(raceType, ids).then(sportsData);
    // Standing after `sportsData`, this also catches what is thrown there.
    const answer = await asked.catch((error: unknown) => console.error(error));
    if (!answer) return;
    const scores = answer.matchIdLiveMap ?? {};
    this.#rows.update(rows =>
      rows.map(row => {
        // A match that is missing from the answer gets an empty object and keeps what it had.
        // `card` is taken out of `live` so that the spread cannot overwrite the row's cards: with
        // one text the old ones stay, with two they are replaced.
        const { card, ...live } = scores[row.matchId] ?? {};
        // Fewer than two texts say nothing of the cards.
        return { ...row, ...live, ...((card?.length ?? 0) > 1 && { card }) };
      }),
    );
  }
}
