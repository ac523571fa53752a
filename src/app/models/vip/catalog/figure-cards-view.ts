/*
 * Draws cards as rows of figures under the heads 胜, 平 and 负. The heads go in front of the row
 * whose index equals `aboveHeads`, by default the first; with 1, row 0 stands above them. Each
 * share of a row becomes the width of a bar segment in percent.
 */
import { Component, input } from '@angular/core';

import type { FigureCard } from './figure-cards';

/** What a model knows of a match: tables for home win, draw and away win. */
@Component({
  selector: 'figure-cards',
  template: `
    @for (card of cards(); track card.title) {
      <section class="k-card">
        <h2 class="k-sec">
          {{ card.title }}
          @if (card.note) {
            <span class="k-sec-note">{{ card.note }}</span>
          }
        </h2>
        @for (row of card.rows; track row.title) {
          @if ($index === (card.aboveHeads ?? 0)) {
            <div class="row head"><span></span><b class="win">胜</b><b class="draw">平</b><b class="lose">负</b></div>
          }
          <div class="row">
            <span>{{ row.title }}</span>
            @for (value of row.values; track $index) {
              <b [class.win]="value.isOn">{{ value.text }}</b>
            }
            @if (row.note) {
              <i>{{ row.note }}</i>
            }
            @if (row.shares) {
              <div class="bar">
                @for (share of row.shares; track $index) {
                  <i [style.width.%]="share"></i>
                }
              </div>
            }
          </div>
        }
        @if (card.foot) {
          <p>{{ card.foot }}</p>
        }
      </section>
    }
  `,
  styleUrl: './figure-cards-view.css',
})
export class FigureCardsView {
  /**
   * Titles must be unique among the cards, and among the rows of one card, because both loops
   * track by title.
   */
  readonly cards = input.required<readonly FigureCard[]>();
}
