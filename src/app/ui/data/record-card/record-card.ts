import { Component, input } from '@angular/core';

export interface RecordPart {
  kind: 'win' | 'draw' | 'lose';
  word: string;
  count: number;
}

export interface RecordFigure {
  name: string;
  value: string;
  /** What the other side has, such as goals against. */
  against?: string;
  detail: string;
}

/** How a team fared: its share of wins, all results as a bar, and three figures. */
@Component({
  selector: 'record-card',
  template: `
    <p class="record">
      <b>{{ rate() }}</b> 胜率
      <span class="k-cut">{{ summary() }}</span>
    </p>
    <div class="bar" aria-hidden="true">
      @for (part of parts(); track part.kind) {
        <i [class]="'is-' + part.kind" [style.flex-grow]="part.count"></i>
      }
    </div>
    <p class="legend">
      @for (part of parts(); track part.kind) {
        <span>
          @if ($last) {
            {{ part.word }}
          }
          <b [class]="'is-' + part.kind">{{ part.count }}</b>
          @if (!$last) {
            {{ part.word }}
          }
        </span>
      }
    </p>
    <dl>
      @for (figure of figures(); track figure.name) {
        <div>
          <dt>{{ figure.name }}</dt>
          <dd>
            {{ figure.value }}
            @if (figure.against) {
              <small>/ {{ figure.against }}</small>
            }
          </dd>
          <dd class="detail">{{ figure.detail }}</dd>
        </div>
      }
    </dl>
  `,
  styleUrl: './record-card.css',
})
export class RecordCard {
  readonly rate = input.required<string>();
  /** The counts in one line, with the team's name. */
  readonly summary = input.required<string>();
  readonly parts = input.required<readonly RecordPart[]>();
  readonly figures = input.required<readonly RecordFigure[]>();
}
