import { Component, input } from '@angular/core';

export interface Figure {
  name: string;
  value: string;
  note: string;
}

/** How the meetings of two teams went, as one of them sees it. What it holds is the legend of the bar. */
@Component({
  selector: 'fight-summary',
  template: `
    <div class="summary">
      <div class="rate">
        <b>{{ rate() }}<i>%</i></b>
        胜率
      </div>
      <div>
        <p>
          近{{ count() }}场交锋 <b>{{ team() }}</b>{{ record() }}
        </p>
        <div class="parts">
          @for (part of parts(); track $index) {
            <i [style.background]="part.color" [style.width.%]="part.share"></i>
          }
        </div>
        <div class="legend"><ng-content /></div>
      </div>
    </div>
    @if (figures().length) {
      <div class="k-figures">
        @for (figure of figures(); track figure.name) {
          <div>
            <span>{{ figure.name }}</span>
            <b>{{ figure.value }}</b>
            <span>{{ figure.note }}</span>
          </div>
        }
      </div>
    }
  `,
  styleUrl: './fight-summary.css',
})
export class FightSummary {
  /** Of wins, in percent. */
  readonly rate = input<string>();
  readonly count = input<number>();
  readonly team = input.required<string>();
  /** Such as "3胜1平2负". */
  readonly record = input.required<string>();
  /** The bar from left to right, in percent. */
  readonly parts = input.required<readonly { color: string; share?: string }[]>();
  readonly figures = input<readonly Figure[]>([]);
}
