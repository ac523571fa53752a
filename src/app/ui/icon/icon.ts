import { Component, input } from '@angular/core';

/** One drawing of the app's sprite, at the size and colour of the text around it. */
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
  readonly name = input.required<string>();
}
