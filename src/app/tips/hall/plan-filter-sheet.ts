/*
 * Edits a draft of the hall's filter in a dialog. Two linked signals start from the request, one
 * for the plain fields and one for the league marks, and the template's handlers replace their
 * values. Only confirm joins the two into an answer, which close hands to the dialog and
 * openPlanFilter to its caller.
 */
import { Component, inject, input, linkedSignal, type Signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { AlertService } from '@app/core/overlays/alert-service';
import { FOOTBALL } from '@app/core/sports/sport';
import { Sheet } from '@app/ui/sheet/sheet';

import type { LeagueName } from '../data/plan-info';
import type { PlanFilter } from '../data/plan-service';
import { chosenLeagues, type LeagueMarks, type MarkedBy, markLeagues, toggleLeague } from './league-marks';

/**
 * The way of marking travels beside the filter because an empty leagueId is ambiguous:
 * chosenLeagues returns it both for all leagues and for none.
 */
export interface PlanFilterRequest {
  filter: PlanFilter;
  markedBy: MarkedBy;
  /** They may arrive while the sheet is open. */
  leagues: Signal<readonly LeagueName[]>;
}

/**
 * Has to be kept by the caller and sent with the next request, or the sheet can't tell "all" from
 * "none" when it opens again.
 */
export interface PlanFilterAnswer {
  filter: PlanFilter;
  markedBy: MarkedBy;
}

const AMOUNTS = [
  { value: 1, label: '全部' },
  { value: 2, label: '收费' },
  { value: 3, label: '免费' },
];
const SALES = [
  { value: 0, label: '全部' },
  { value: 1, label: '普通推荐' },
  { value: 2, label: '临场推荐' },
];

/** Narrows the tip hall by price, kind of sale, offers and leagues. Nothing counts before it is confirmed. */
@Component({
  selector: 'plan-filter-sheet',
  imports: [Sheet],
  templateUrl: './plan-filter-sheet.html',
  styles: `
    .k-sec {
      margin: var(--k-4) 0 var(--k-2);
    }
    .k-sec:first-child {
      margin-top: 0;
    }
    .k-chips + .k-chips {
      margin-top: var(--k-3);
      padding-top: var(--k-3);
      border-top: 1px solid var(--k-line);
    }
  `,
})
export class PlanFilterSheet {
  readonly #alert = inject(AlertService);
  protected readonly config = inject(AppConfig);

  readonly request = input.required<PlanFilterRequest>();
  readonly modalId = input('');

  protected readonly amounts = AMOUNTS;
  protected readonly sales = SALES;
  protected readonly football = FOOTBALL;
  /**
   * A writable copy: it starts from the request and starts over if another request is set.
   */
  protected readonly filter = linkedSignal(() => this.request().filter);
  /**
   * The list of leagues is read only after "all" with an empty leagueId. There, names that arrive
   * late get their marks as well; in the other cases their arrival leaves the marks alone.
   */
  protected readonly marks = linkedSignal<LeagueMarks>(() => {
    const { filter, markedBy, leagues } = this.request();
    const marks = { marked: new Set(filter.leagueId), by: markedBy };
    return markedBy === 'all' && filter.leagueId.length === 0 ? markLeagues('all', marks, leagues()) : marks;
  });

  protected change(fields: Partial<PlanFilter>): void {
    // Builds a new object, so the filter in the request keeps its values if the sheet is
    // dismissed.
    this.filter.update(filter => ({ ...filter, ...fields }));
  }

  protected mark(by: NonNullable<MarkedBy>): void {
    // The marks before are needed: "others" inverts them, and a second "big" clears them.
    this.marks.update(marks => markLeagues(by, marks, this.request().leagues()));
  }

  protected toggle({ index }: LeagueName): void {
    // Marks are kept as strings while a league may carry a number, so the index is converted here
    // and in isMarked.
    this.marks.update(marks => toggleLeague(marks, String(index)));
  }

  protected isMarked({ index }: LeagueName): boolean {
    return this.marks().marked.has(String(index));
  }

  protected confirm(): void {
    const { filter, leagues } = this.request();
    // Without a list there was nothing to choose: the choice before stands.
    const leagueId = leagues().length > 0 ? chosenLeagues(this.marks(), leagues()) : filter.leagueId;
    // leagueId comes last to replace the one in the draft, which the marks never touch.
    this.close({ filter: { ...this.filter(), leagueId }, markedBy: this.marks().by });
  }

  protected close(answer?: PlanFilterAnswer): void {
    void this.#alert.closeDialog(this.modalId(), answer);
  }
}

/** Answers nothing when it was closed without a choice. */
export function openPlanFilter(alertService: AlertService, request: PlanFilterRequest): Promise<PlanFilterAnswer | undefined> {
  return alertService.createModal(PlanFilterSheet, { request }, true, 'plan-filter');
}
