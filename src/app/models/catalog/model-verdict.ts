/*
 * Shows a model's view of a match: a sentence with the model's name, the expected result, and a
 * tag once it is known to be hit or missed. The name is looked up by type; result and status are
 * shown as the owner passes them.
 */
import { Component, computed, input } from '@angular/core';

import { modelName } from './model-types';

/** What a model expects of a match, and whether it came so. */
@Component({
  selector: 'model-verdict',
  template: `
    <i class="badge">AI</i>
    <div>
      <p>通过{{ name() }}模型运算，本场比赛观点：</p>
      <h3>
        {{ result() }}
        @if (status() === 2) {
          <i class="k-tag is-red">已命中</i>
        } @else if (status() === 3) {
          <i class="k-tag">未命中</i>
        }
      </h3>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: var(--k-2) 0;
      text-align: left;
    }

    .badge {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 34px;
      border-radius: var(--k-r-l) var(--k-r-l) var(--k-r-l) 0;
      background: var(--k-brand);
      font-style: normal;
      font-weight: 700;
      color: var(--k-on-brand);
    }

    p {
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }

    h3 {
      display: flex;
      align-items: center;
      gap: var(--k-2);
      font-size: var(--k-fs-title);
      font-weight: var(--k-strong);
      color: var(--k-red);
    }
  `,
})
export class ModelVerdict {
  /**
   * A number and its text find the same name. For an unlisted type the sentence stands with the
   * name left out.
   */
  readonly dataType = input.required<number | string>();
  readonly result = input<string>();
  /**
   * The template compares strictly with 2 and 3, so any other value, or none, shows no tag.
   */
  readonly status = input<number>();
  protected readonly name = computed(() => modelName(this.dataType()));
}
