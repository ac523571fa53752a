/*
 * Draws the label of a strength grade as a tag coloured by band: gold for 1, red for 2 to 4, brand
 * for 5 to 7, no extra colour from 8 on.
 */
import { Component, computed, effect, input } from '@angular/core';

import { ExpertGrade } from './expert-grade';

const GRADES = Object.values(ExpertGrade);

/** An expert's strength grade, 1 the best to 10. */
@Component({
  selector: 'strength-icon',
  template: `
    @if (grade(); as grade) {
      <i
        class="k-tag"
        [class.is-gold]="grade.index === 1"
        [class.is-red]="grade.index > 1 && grade.index < 5"
        [class.is-brand]="grade.index > 4 && grade.index < 8"
        >{{ grade.description }}</i
      >
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
    }
  `,
})
export class StrengthIconComponent {
  readonly duanType = input<number | string | null | undefined>();
  /**
   * Text works too: "3" finds 九品中. Null becomes 0 and undefined NaN, which match no index, so
   * nothing is drawn.
   */
  protected readonly grade = computed(() => GRADES.find(({ index }) => index === Number(this.duanType())));

  constructor() {
    // An effect, because the input has no value from the parent yet while the constructor runs.
    effect(() => {
      if (this.duanType() == null) console.warn('缺少实力段位值');
    });
  }
}
