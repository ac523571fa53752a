import { afterNextRender, Component, input, output, viewChild } from '@angular/core';

import { Icon } from '../icon/icon';
import { Sheet } from './sheet';

export interface SheetOption {
  label: string;
  /** A small word behind it, such as the half of the season. */
  mark?: string;
}

/**
 * One choice of many, from below. Stands in the page itself, behind its content:
 *
 *     @if (picking()) {
 *       <option-sheet heading="请选择赛季" [options]="seasons()" [current]="2" (choose)="pick($event)" (dismiss)="picking.set(false)" />
 *     }
 */
@Component({
  selector: 'option-sheet',
  imports: [Icon, Sheet],
  template: `
    <k-sheet [heading]="heading()" (dismiss)="dismiss.emit()">
      <div [class.k-chips]="short()">
        @for (option of options(); track $index) {
          <button
            [class]="short() ? 'k-chip' : 'k-cell'"
            [class.is-on]="$index === current()"
            [attr.aria-pressed]="$index === current()"
            (click)="choose.emit($index)"
          >
            {{ option.label }}
            @if (option.mark) {
              <i class="k-tag">{{ option.mark }}</i>
            }
            @if (!short() && $index === current()) {
              <span class="k-tick is-on"><k-icon name="checkmark" /></span>
            }
          </button>
        } @empty {
          <p class="k-empty">暂无数据</p>
        }
      </div>
    </k-sheet>
  `,
  styles: `
    .k-cell {
      width: 100%;
      padding: 0 var(--k-1);
      gap: var(--k-2);
    }
    .k-cell + .k-cell::before {
      left: 0;
    }
    .k-cell.is-on {
      font-weight: var(--k-strong);
      color: var(--k-brand);
    }
    .k-tick {
      margin-left: auto;
    }
    .k-chips {
      padding-bottom: var(--k-2);
    }
  `,
})
export class OptionSheet {
  readonly heading = input.required<string>();
  readonly options = input.required<readonly SheetOption[]>();
  /** The place of the chosen one; -1 when it is not among them. */
  readonly current = input(-1);
  /** Many short options, such as rounds, stand three in a row. */
  readonly short = input(false);
  readonly choose = output<number>();
  readonly dismiss = output();
  protected readonly sheet = viewChild.required(Sheet);

  constructor() {
    afterNextRender(() => {
      const chosen = this.sheet().bodyElement.querySelector<HTMLElement>('[aria-pressed="true"]');
      this.sheet().scrollTo(chosen ?? undefined, 100);
    });
  }
}
