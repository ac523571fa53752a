import { Component, computed, input } from '@angular/core';

export type Figure = number | string | null | undefined;

export interface SummaryValue {
  text: string;
  isOn?: boolean;
}

export interface SummaryRow {
  title: string;
  /** One value, or those of home win, draw and away win. */
  groups: readonly (readonly SummaryValue[])[];
  /** In percent, of the three outcomes. */
  shares?: readonly number[];
}

/** The few figures that a model works from. */
export interface Summary {
  heads?: readonly string[];
  rows: readonly SummaryRow[];
  foot?: string;
}

/** With two decimals; nothing for what is missing. Halves go up, also where a float lies just below them. */
export const twoDecimals = (value: Figure): string =>
  value === undefined || value === null ? '' : (Math.round(Number(value) * 100 + 1e-9) / 100).toFixed(2);
export const whole = (value: Figure): string => (value === undefined || value === null ? '' : String(Math.round(Number(value))));
/** A fraction in percent; nothing for what is missing. */
export const percent = (value: Figure): string =>
  value === undefined || value === null ? '' : `${value ? twoDecimals(Number(value) * 100) : value}%`;

export const plain = (...values: Figure[]): SummaryValue[] => values.map(value => ({ text: String(value ?? '') }));

@Component({
  selector: 'summary-table',
  template: `
    @if (table().heads; as heads) {
      <div class="row head" [style.grid-template-columns]="columns()">
        <b></b>
        @for (head of heads; track head) {
          <span>{{ head }}</span>
        }
      </div>
    }
    @for (row of table().rows; track row.title) {
      <div class="row" [style.grid-template-columns]="columns()">
        <b>{{ row.title }}</b>
        @for (group of row.groups; track $index) {
          <span class="group">
            @for (value of group; track $index) {
              <i [class.is-on]="value.isOn">{{ value.text }}</i>
            }
          </span>
        }
        @if (row.shares; as shares) {
          <b class="label">离散度</b>
          <span class="shares">
            @for (share of shares; track $index) {
              <i [style.width.%]="share"></i>
            }
          </span>
        }
      </div>
    }
    @if (table().foot; as foot) {
      <p>{{ foot }}</p>
    }
  `,
  styleUrl: './summary-table.css',
})
export class SummaryTable {
  readonly table = input.required<Summary>();
  protected readonly columns = computed(() => {
    const { rows } = this.table();
    const titles = `${Math.max(3, ...rows.map(({ title }) => title.length))}em`;
    return [titles, ...(rows[0]?.groups ?? []).map(group => (group.length > 1 ? '1fr' : '54px'))].join(' ');
  });
}
