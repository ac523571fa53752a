/*
 * Shows the icon that the model table names for a type, in a box of 40 by 40 pixels.
 */
import { Component, computed, input } from '@angular/core';

import { MODEL_TYPES } from './model-types';

/** The picture of a model, where it has one: `<special-model-icon [dataType]="1" />`. */
@Component({
  selector: 'special-model-icon',
  template: `
    @if (icon(); as icon) {
      <img alt="" [src]="'assets/img/ai_data/icon/icon_' + icon + '.png'" />
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      width: 40px;
      height: 40px;
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
})
export class SpecialModelIconComponent {
  readonly dataType = input<number | string>();
  /**
   * Undefined for a missing type, an unlisted one, or one without an icon such as 5. No image is
   * then requested, but the host keeps its size.
   */
  protected readonly icon = computed(() => MODEL_TYPES[this.dataType() ?? '']?.icon);
}
