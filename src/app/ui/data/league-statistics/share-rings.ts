/*
 * Draws each share as a ring with its figure in the middle and its label below. A conic gradient
 * fills the disc up to `--turn`, and a radial one in the surface colour covers the centre, so that
 * only the rim shows.
 */
import { Component, input } from '@angular/core';

import type { Share } from './share';

/** Shares as rings, each filled from the top. */
@Component({
  selector: 'share-rings',
  template: `
    @for (ring of rings(); track $index) {
      <span class="ring" [class]="'is-' + (ring.kind ?? 'win')" [style.--turn]="ring.percent / 100 + 'turn'">
        <b>{{ ring.text }}</b>
        {{ ring.label }}
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      justify-content: space-evenly;
      padding: var(--k-4) 0 var(--k-2);
    }
    .ring {
      --c: var(--k-win);
      display: grid;
      justify-items: center;
      gap: var(--k-2);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    b {
      display: grid;
      place-items: center;
      width: 84px;
      height: 84px;
      border-radius: 50%;
      background:
        radial-gradient(closest-side, var(--k-surface) 78%, transparent 80%), conic-gradient(var(--c) var(--turn), var(--k-press) 0);
      font-size: var(--k-fs-lead);
      color: var(--k-text);
    }
    .is-draw {
      --c: var(--k-draw);
    }
    .is-lose {
      --c: var(--k-lose);
    }
  `,
})
export class ShareRings {
  /**
   * The percentage becomes a part of a full turn: 25 gives 0.25turn, a quarter clockwise from the
   * top. A share without a kind takes the colour of a win, unlike in the bars, where it takes the
   * brand colour.
   */
  readonly rings = input.required<readonly Share[]>();
}
