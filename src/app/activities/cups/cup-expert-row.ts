/*
 * Draws one expert as a button that opens the expert's home page. The parent gives the entry and
 * its place; the template takes its texts straight from the entry, except for the hit rate, which
 * is computed. Optional parts leave no gap: without a record, a streak or new interpretations
 * their elements are not drawn. Places 1 to 3 have a colour each, and later ones keep the plain
 * tag.
 */
import { Component, computed, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { wholePercent } from '@app/core/texts/whole-percent';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

/**
 * Only memberId and nickName are sure to be there, so whatever reads the other fields has to cope
 * with their absence.
 */
export interface CupExpertEntry {
  /**
   * Goes to the home page as its expertId.
   */
  memberId: number;
  nickName: string;
  icon?: string;
  /** New interpretations. */
  unOpen?: number;
  /**
   * Shown in the given order with a slash before each but the first: two tags A and B read A/B.
   */
  tagList?: { tagName: string }[];
  /**
   * Shown word for word as a tag; an empty one counts as none.
   */
  record?: string;
  /** Hits in a row. */
  lhCount?: number;
  /** From 0 to 1. */
  winRatio?: number;
}

/** One of a cup's best experts. */
@Component({
  selector: 'cup-expert-row',
  imports: [UserIconComponent],
  template: `
    @let expert = this.expert();
    <button class="expert" (click)="open()">
      <span class="k-face"><user-icon [src]="expert.icon" /></span>
      <span class="who">
        <span class="name">
          <i class="k-tag" [class.is-red]="place() === 1" [class.is-gold]="place() === 2" [class.is-brand]="place() === 3"
            >TOP{{ place() }}</i
          >
          <b class="k-cut">{{ expert.nickName }}</b>
        </span>
        <span class="k-cut">
          @for (tag of expert.tagList; track $index) {
            {{ $first ? '' : '/' }}{{ tag.tagName }}
          }
        </span>
        <span class="tips">
          @if (expert.record) {
            <i class="k-tag">{{ expert.record }}</i>
          }
          @if ((expert.lhCount ?? 0) > 2) {
            <i class="k-tag is-red">{{ expert.lhCount }}连红</i>
          }
        </span>
      </span>
      <span class="rate">
        <span>命中率：{{ percent() }}%</span>
        @if (expert.unOpen) {
          <span
            ><em>{{ expert.unOpen }}</em
            >篇新解读</span
          >
        }
      </span>
    </button>
  `,
  styles: `
    i {
      font-style: normal;
    }
    .expert {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      width: 100%;
      padding: var(--k-2) var(--k-gutter);
      border-top: 1px solid var(--k-line);
      background: var(--k-surface);
      text-align: left;
    }
    .expert:active {
      background: var(--k-press);
    }
    .who {
      display: grid;
      flex: 1;
      gap: 2px;
      min-width: 0;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .name,
    .tips {
      min-width: 0;
      display: flex;
      align-items: center;
      gap: var(--k-1);
    }
    .name > b {
      font-size: var(--k-fs-body);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .rate {
      display: grid;
      flex: none;
      gap: 2px;
      font-size: var(--k-fs-meta);
      text-align: right;
      color: var(--k-text-2);
    }
    em {
      font-style: normal;
      color: var(--k-red);
    }
  `,
})
export class CupExpertRow {
  readonly #nav = inject(NavService);
  readonly expert = input.required<CupExpertEntry>();
  /** From 1. */
  readonly place = input.required<number>();
  /**
   * A missing ratio counts as 0, so wholePercent is given a number in any case and the row still
   * shows a rate.
   */
  protected readonly percent = computed(() => wholePercent(this.expert().winRatio ?? 0));

  protected open(): void {
    // Reads the entry at the time of the tap, so a row that was given another expert opens that
    // one.
    void this.#nav.push('ExpertHomePage', { expertId: this.expert().memberId });
  }
}
