/*
 * Draws a ranking of teams or players inside a menu of statistics and keeps no choice of its own.
 * The parent passes the kinds, the position of the current one and rows that are already ranked. A
 * choice in the menu goes out through chooseKind, and the ranking changes only when the parent
 * answers with new inputs. A tap on a row goes out through choose, and without rows the empty
 * block shows the state of answer.
 */
import { Component, computed, inject, input, output, viewChild } from '@angular/core';

import type { Loadable } from '@app/core/lists/latest-answer';
import type { Id } from '@app/core/sports/sport';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { SideMenu } from '@app/ui/data/strips/side-menu';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import type { FigureKind } from './kinds';

/**
 * One row in a form that fits teams and players alike. The id is the track key of the list and
 * what choose emits, so it must be unique among the rows.
 */
export interface RankedRow {
  id: Id;
  /**
   * Printed as given and also used as a class, so place 1 gets is-1. Rows may share a place.
   */
  place: number;
  name: string | undefined;
  picture: string | undefined;
  /** Under the name; teams have none. */
  line?: string;
  /**
   * An undefined value prints as nothing, while the suffix of the statistic still follows it.
   */
  value: Id | undefined;
  /** What a tap reports. */
  report?: object;
}

/** Teams or players by one statistic at a time. */
@Component({
  selector: 'figure-ranking',
  imports: [EmptyBlock, SideMenu, TeamLogo, UserIconComponent],
  template: `
    <side-menu [items]="kinds()" [current]="current()" (choose)="take($event)">
      <div class="k-tr is-head">
        <span></span><b>{{ ofTeams() ? '球队' : '球员' }}</b
        ><span>场均</span>
      </div>
      @for (row of rows(); track row.id) {
        <button class="k-tr" (click)="tap(row)">
          <i class="k-no" [class]="'is-' + row.place">{{ row.place }}</i>
          <span class="name">
            @if (ofTeams()) {
              <team-logo [src]="row.picture" [size]="28" />
            } @else {
              <span class="face"><user-icon [src]="row.picture" errorSrc="assets/img/user_img.png" /></span>
            }
            <span>
              <b class="k-cut">{{ row.name }}</b>
              @if (row.line) {
                <small class="k-cut">{{ row.line }}</small>
              }
            </span>
          </span>
          <b>{{ row.value }}{{ suffix() }}</b>
        </button>
      } @empty {
        <k-empty-block [answer]="answer()" />
      }
    </side-menu>
  `,
  styles: `
    :host {
      display: block;
      flex: 1;
      min-height: 0;
    }
    .k-tr {
      --cols: 34px minmax(0, 1fr) auto;
      gap: var(--k-1);
      width: 100%;
      min-height: 56px;
      padding: 0 var(--k-gutter) 0 0;
      line-height: var(--k-lh);
    }
    .k-tr.is-head {
      min-height: 40px;
    }
    .k-tr.is-head > b {
      font-weight: var(--k-strong);
      text-align: left;
      color: var(--k-text);
    }
    .k-no {
      font-style: normal;
      text-align: center;
    }
    .k-tr > b {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
    }
    .name {
      display: flex;
      align-items: center;
      gap: var(--k-2);
      min-width: 0;
      text-align: left;
    }
    .name > :last-child {
      display: grid;
      min-width: 0;
    }
    .name b {
      font-size: var(--k-fs-body);
      font-weight: var(--k-regular);
    }
    .face {
      flex: none;
      width: 36px;
      height: 36px;
    }
    small {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class FigureRanking {
  readonly #statistics = inject(StatisticsService);
  readonly kinds = input.required<readonly FigureKind[]>();
  /** The place of the chosen one among them. */
  readonly current = input.required<number>();
  readonly rows = input.required<readonly RankedRow[]>();
  /** Where the rows come from. */
  readonly answer = input.required<Loadable>();
  /**
   * Switches the column heading and the picture: a team logo, or a user icon with a fallback
   * image.
   */
  readonly ofTeams = input(false);
  /** The click key of a row, where taps are reported. */
  readonly click = input<string>();
  readonly chooseKind = output<number>();
  readonly choose = output<Id>();
  /**
   * Required, so reading it before the view exists throws; toTop must not be called that early.
   */
  protected readonly menu = viewChild.required(SideMenu);
  /**
   * The percent sign comes from the chosen kind, not from the row: with an isRate kind the value
   * 45.2 reads 45.2%. A position outside the kinds gives no suffix.
   */
  protected readonly suffix = computed(() => (this.kinds()[this.current()]?.isRate ? '%' : ''));

  toTop(): void {
    this.menu().toTop();
  }

  /**
   * Choosing the current statistic again emits nothing, so the parent is not made to handle a
   * choice that changes nothing.
   */
  protected take(place: number): void {
    if (place !== this.current()) this.chooseKind.emit(place);
  }

  /**
   * Without a click key the tap is not reported, but choose is emitted all the same. The report
   * goes first because the parent may leave the screen on choose.
   */
  protected tap({ id, report }: RankedRow): void {
    const click = this.click();
    if (click) this.#statistics.reportTap(click, report);
    this.choose.emit(id);
  }
}
