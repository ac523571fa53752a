/*
 * Lays out figures that the parent has already turned into text: a card of cells in four columns
 * with a caption below, then one card for each list. It calculates nothing and emits nothing, so
 * rounding, percent signs and order are up to the parent.
 */
import { Component, input } from '@angular/core';

/**
 * The label is the track key, so it must be unique among the cells. A cell without a note still
 * gets a blank line there, which keeps the cells of a row equally high.
 */
export interface FigureCell {
  label: string;
  value: string;
  /** Under the label: a rank, or the mean of others. */
  note?: string;
}

/**
 * The name is the track key among the lists and the label among the rows of one list. The same
 * label may therefore appear again in another list.
 */
export interface FigureList {
  name: string;
  /**
   * The part after the slash is drawn unless it is undefined: value 8 with of 17 shows 8 and /17,
   * and an empty string would still show the slash.
   */
  rows: readonly { label: string; value: string; /** Tries beside hits. */ of?: string }[];
}

/** What a team or a player does per game: the main figures as cells, all others in lists. */
@Component({
  selector: 'season-figures',
  template: `
    <section class="k-card">
      <dl class="cells">
        @for (cell of cells(); track cell.label) {
          <div>
            <dd>{{ cell.value }}</dd>
            <dt>{{ cell.label }}</dt>
            <dd class="note">{{ cell.note }}&nbsp;</dd>
          </div>
        }
      </dl>
      <p>{{ caption() }}</p>
    </section>
    @for (list of lists(); track list.name) {
      <section class="k-card">
        <h2 class="k-sec">{{ list.name }}</h2>
        <dl>
          @for (row of list.rows; track row.label) {
            <div class="row">
              <dt>{{ row.label }}</dt>
              <dd>
                {{ row.value }}
                @if (row.of !== undefined) {
                  <small>/{{ row.of }}</small>
                }
              </dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  styles: `
    dl {
      margin: 0;
    }
    .cells {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: var(--k-3) 0;
      text-align: center;
    }
    dd {
      margin: 0;
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
    }
    .cells dt,
    .note,
    small,
    p {
      font-size: var(--k-fs-meta);
      font-weight: var(--k-regular);
      color: var(--k-text-3);
    }
    p {
      margin-top: var(--k-2);
      text-align: center;
    }
    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 40px;
      border-top: 1px solid var(--k-line);
    }
    .row:first-child {
      border-top: 0;
    }
    .row dt {
      color: var(--k-text-2);
    }
  `,
})
export class SeasonFigures {
  readonly cells = input.required<readonly FigureCell[]>();
  /**
   * An empty array draws no cards below the first one.
   */
  readonly lists = input.required<readonly FigureList[]>();
  readonly caption = input.required<string>();
}
