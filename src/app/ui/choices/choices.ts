import { Component, input, output } from '@angular/core';

export interface Choice<Value> {
  value: Value;
  label: string;
}

/** The list that a drop-down opens: hangs from the page's header, over a shade. Put it into the header as its last part. */
@Component({
  selector: 'k-choices',
  template: `
    <div class="shade" (click)="dismiss.emit()" (touchmove)="$event.preventDefault()"></div>
    <div class="list" role="listbox">
      @for (choice of choices(); track choice.value) {
        @let isOn = choice.value === current();
        <button class="k-cell" role="option" [class.is-on]="isOn" [attr.aria-selected]="isOn" (click)="choose.emit(choice.value)">
          {{ choice.label }}
          @if (isOn) {
            <svg class="k-ico" aria-hidden="true"><use href="#checkmark" /></svg>
          }
        </button>
      }
    </div>
  `,
  styleUrl: './choices.css',
})
export class Choices<Value> {
  readonly choices = input.required<readonly Choice<Value>[]>();
  readonly current = input.required<Value>();
  readonly choose = output<Value>();
  readonly dismiss = output();
}
