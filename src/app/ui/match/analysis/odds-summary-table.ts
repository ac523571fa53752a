import { Component, input } from '@angular/core';

export type Prices = Partial<Record<string, number | string>>;

interface Cell {
  text: string;
  /** Above 0 it rose, below 0 it fell. */
  flag?: number;
  isLine?: boolean;
}

export interface OddsRow {
  name: string;
  first: Cell[];
  live: Cell[];
}

/** One kind of odds: its fields from left to right, of which "handicap" is the line and an empty one a gap. */
export interface OddsKind {
  name: string;
  fields: readonly string[];
  /** Stands for a live line that is missing. */
  emptyLine: string;
  lineText?: (line: string) => string;
}

/** Two decimals, halves up; whole numbers keep what floating point would lose. */
export function priceText(price: number | string | undefined): string {
  if (price === undefined || price === null || price === '') return '';
  return (Math.floor((Number(price) + 50) / 100) / 100).toFixed(2);
}

/** Opening and live odds in ten-thousandths, with their moves. */
export function oddsRow({ name, fields, emptyLine, lineText = line => line }: OddsKind, prices: Prices): OddsRow {
  const cells = fields.map((field): { first: Cell; live: Cell } => {
    const [first, live] = [prices[`first${field.charAt(0).toUpperCase()}${field.slice(1)}`], prices[field]];
    if (!field) return { first: { text: '' }, live: { text: '' } };
    if (field === 'handicap') {
      const text = (line: number | string | undefined, empty: string): string => (line ? lineText(String(line)) : empty);
      return { first: { text: text(first, '-'), isLine: true }, live: { text: text(live, emptyLine), isLine: true } };
    }
    // Without opening odds there is nothing to compare with.
    const flag = first && live !== undefined && live !== null ? Number(live) - Number(first) : 0;
    return { first: { text: priceText(first) }, live: { text: priceText(live), flag } };
  });
  return { name, first: cells.map(cell => cell.first), live: cells.map(cell => cell.live) };
}

/** 比赛指数: what the kinds of odds opened with and what they are now. Absent without any. */
@Component({
  selector: 'odds-summary-table',
  template: `
    @if (rows().length) {
      <section class="k-card">
        <h2 class="k-sec">比赛指数</h2>
        <div class="k-table">
          <div class="k-tr is-head"><span></span><span>初</span><span>即</span></div>
          @for (row of rows(); track row.name) {
            <div class="k-tr">
              <span>{{ row.name }}</span>
              @for (cells of [row.first, row.live]; track $index) {
                <span class="cells" [class.is-live]="$last">
                  @for (cell of cells; track $index) {
                    <i
                      [class.line]="cell.isLine"
                      [class.k-odd]="cell.flag"
                      [class.is-up]="cell.flag! > 0"
                      [class.is-down]="cell.flag! < 0"
                      >{{ cell.text }}</i
                    >
                  }
                </span>
              }
            </div>
          }
        </div>
      </section>
    }
  `,
  styles: `
    .k-table {
      --cols: 30px 1fr 1.3fr;
    }
    .k-tr {
      gap: var(--k-2);
      min-height: 40px;
      padding: 0;
    }
    .k-tr.is-head {
      position: static;
      min-height: 32px;
    }
    .k-tr > :last-child {
      text-align: center;
    }
    .cells {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      color: var(--k-text-2);
    }
    .cells > i {
      font-size: var(--k-fs-note);
    }
    .is-live {
      padding-right: var(--k-2);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    .cells > i {
      white-space: nowrap;
      font-style: normal;
    }
    .cells > .line {
      font-weight: var(--k-regular);
      color: var(--k-text-3);
    }
  `,
})
export class OddsSummaryTable {
  readonly rows = input.required<readonly OddsRow[]>();
}
