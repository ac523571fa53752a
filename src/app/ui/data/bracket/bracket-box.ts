/*
 * Draws one box of the draw from a `Pairing`. The loop runs over home and away and adds the score
 * after the first, which puts it between them. A known team shows its crest and name, an unknown
 * one a pennant, with a word beside it at level 1 and a line at the others. `level` also sets the
 * size of the crests and of the score.
 */
import { Component, input } from '@angular/core';

import { Icon } from '../../icon/icon';
import { TeamLogo } from '../../pictures/team-logo';
import { ScoreText } from './score-text';
import type { Pairing } from './pairing';

/** Crests grow towards the final. */
const CREST: Readonly<Record<number, number | undefined>> = { 2: 26, 3: 30, 4: 40 };

/** One pairing: the two teams, between them the score or the time. Empty while the draw has none. */
@Component({
  selector: 'bracket-box',
  imports: [Icon, ScoreText, TeamLogo],
  template: `
    @if (pairing(); as pairing) {
      @for (side of [pairing.home, pairing.away]; track $index) {
        <span class="side" [class.is-winner]="side.isAhead ?? side.isWinner">
          @if (side.isKnown) {
            <team-logo [src]="side.logo" [size]="size()" />
            <b class="k-cut">{{ side.name || '待定' }}</b>
          } @else {
            <i [class]="'pennant is-' + (side.colour ?? 'plain')" [style.height.px]="size()"><k-icon name="corner" /></i>
            @if (level() === 1) {
              <b>待定</b>
            } @else {
              <i class="line"></i>
            }
          }
        </span>
        @if ($first) {
          <span class="score" [class.is-large]="level() === 4" [class.is-middle]="level() === 2 || level() === 3">
            @for (line of pairing.lines; track $index) {
              <score-text [score]="line" />
            }
          </span>
        }
      }
      @if (pairing.detail; as detail) {
        <span class="detail">{{ detail.word }} <score-text [score]="detail.score" /></span>
      }
    }
  `,
  styleUrl: './bracket-box.css',
})
export class BracketBox {
  /**
   * For the highlight `isAhead` comes before `isWinner`, which counts only while the first is
   * undefined: a side with `isAhead` false stays plain even if `isWinner` is true.
   */
  readonly pairing = input<Pairing>();
  /** 1 the first round drawn, 4 the final. */
  readonly level = input.required<number>();
  /**
   * Level 1 has no entry in `CREST` and falls back to 22 pixels. The pennant takes its height from
   * here too, so a box keeps its proportions when a team becomes known.
   */
  protected readonly size = (): number => CREST[this.level()] ?? 22;
}
