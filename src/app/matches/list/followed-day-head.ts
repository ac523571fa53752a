/*
 * Shows the text of a day and, on the head marked as first, a switch for the notes. A tap writes
 * the opposite value into the model, from where a two-way binding carries it to the parent and so
 * to whatever else depends on it.
 */
import { Component, input, model } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

/** Names a day of the followed matches; the first one also turns the notes on and off. */
@Component({
  selector: 'followed-day-head',
  imports: [Icon],
  template: `
    {{ day() }}
    @if (isFirst()) {
      <button
        class="k-text-btn"
        role="switch"
        [class.is-off]="!showFollowNote()"
        [attr.aria-checked]="showFollowNote()"
        (click)="showFollowNote.set(!showFollowNote())"
      >
        <k-icon [name]="showFollowNote() ? 'checkmark-circle' : 'ellipse-outline'" />显示备注
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      height: var(--k-hit);
      padding: 0 var(--k-1) 0 var(--k-gutter);
      background: var(--k-page);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .is-off {
      color: var(--k-text-3);
    }
  `,
})
export class FollowedDayHead {
  readonly day = input.required<string>();
  readonly isFirst = input(false);
  /**
   * Required on every head, even those without the switch.
   */
  readonly showFollowNote = model.required<boolean>();
}
