import { Component, input } from '@angular/core';

import type { IconName } from './names';
import { SYMBOLS } from './sprite';

/**
 * One drawing of the app's sprite, at the size and colour of the text around it. Rows of long lists write the markup
 * itself: `<svg class="k-ico"><use href="#star" /></svg>`.
 */
@Component({
  selector: 'k-icon',
  template: `<svg class="k-ico" aria-hidden="true"><use [attr.href]="'#' + name()" /></svg>`,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class Icon {
  readonly name = input.required<IconName>();
}

/** Puts the drawings of the first screen into the document before it is drawn, and the others as soon as they are there. */
export function insertIconSprite(): void {
  insert(SYMBOLS);
  import('./sprite-more').then(({ SYMBOLS: more }) => insert(more)).catch((error: unknown) => console.error(error));
}

function insert(symbols: readonly string[]): void {
  document.body.insertAdjacentHTML('beforeend', `<svg class="k-sprite" aria-hidden="true">${symbols.join('')}</svg>`);
}
