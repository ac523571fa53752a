import { computed, Directive, inject, signal } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';

/** Which past matches a block of a match's analysis counts. */
export interface AnalysisFilter {
  /** The last so many; null for all. */
  number: number | null;
  /** 1: each team on the side that it has in this match. */
  host: 1 | null;
  /** 1 this match's competition alone, 2 no friendlies. */
  league: 1 | 2 | null;
  /** Basketball: 0 all, 1 teams of the same conference, 2 of different ones. */
  isPart: 0 | 1 | 2;
  /** What the popup offers besides: 2 all matches in place of the last ten, 3 the choice without friendlies. */
  type: 1 | 2 | 3;
}

/** A block with a filter of its own, for both sports. Only the answer to its latest request counts. */
@Directive()
export abstract class AnalysisFilterBase {
  protected readonly alertService = inject(AlertService);
  readonly opt = signal<AnalysisFilter>({ number: 10, host: null, league: null, isPart: 0, type: 1 });
  readonly loading = signal(false);
  /** Nothing could be loaded yet. */
  readonly failed = signal(false);
  /** What the matches on screen were chosen by. */
  readonly #shown = signal<AnalysisFilter | undefined>(undefined);
  /** Those of the filter before are still on screen. */
  readonly isLeaving = computed(() => this.loading() && !!this.#shown() && this.#shown() !== this.opt());
  /** 1 football, 2 basketball. */
  protected readonly qiuFlag: 1 | 2 = 1;
  #run = 0;

  /** Loads the block by the filter as it stands. Never rejects. */
  abstract doRefresh(): Promise<void>;

  /** Basketball: whether the league has conferences to choose between. */
  protected needPart(): unknown {
    return undefined;
  }

  selectHost(): void {
    this.opt.update(opt => ({ ...opt, host: opt.host === 1 ? null : 1 }));
    void this.doRefresh();
  }

  selectLeague(): void {
    this.opt.update(opt => ({ ...opt, league: opt.league === 1 ? null : 1 }));
    void this.doRefresh();
  }

  readonly showConfirm = oneAtATime(async () => {
    const { openAnalysisFilter } = await import('./match-analyze-filter-confirm');
    const answer = await openAnalysisFilter(this.alertService, { opt: this.opt(), qiuFlag: this.qiuFlag, needPart: this.needPart() });
    if (!answer?.opt) return;
    this.opt.set(answer.opt);
    void this.doRefresh();
  });

  /**
   * Waits for a request of the block; answers nothing when a newer one has been sent since. When it fails, the filter before
   * returns: its matches are still there.
   */
  protected async latest<T extends SportsAnswer>(request: Promise<T>): Promise<T | undefined> {
    const run = ++this.#run;
    const opt = this.opt();
    this.loading.set(true);
    this.failed.set(false);
    try {
      const answer = await request;
      if (run !== this.#run) return undefined;
      if (sportsOutcome(answer) === 'refused') throw answer;
      this.#shown.set(opt);
      return answer;
    } catch (error) {
      if (run !== this.#run) return undefined;
      const shown = this.#shown();
      if (shown && shown !== opt) void tellFailure(this.alertService, error);
      if (shown) this.opt.set(shown);
      else this.failed.set(true);
      throw error;
    } finally {
      if (run === this.#run) this.loading.set(false);
    }
  }
}
