import { Component, type ElementRef, model, viewChild } from '@angular/core';

const BOXES = [0, 1, 2, 3, 4, 5];

/** Six boxes for the digits of an SMS code over one real field, so that typing, pasting and the phone's own filling all work. */
@Component({
  selector: 'code-boxes',
  template: `
    @for (i of boxes; track i) {
      <span class="box" [class.is-next]="i === value().length || (i === 5 && value().length > 5)">{{ value()[i] }}</span>
    }
    <input
      #native
      class="k-input"
      type="text"
      inputmode="numeric"
      pattern="[0-9]*"
      autocomplete="one-time-code"
      aria-label="6位数字验证码"
      [value]="value()"
      (input)="inputChange()"
      (click)="inputFocus()"
    />
  `,
  styleUrl: './code-boxes.css',
})
export class CodeBoxes {
  readonly value = model('');

  protected readonly boxes = BOXES;
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('native');

  /** Puts the cursor, which can't be seen, behind the last digit. */
  inputFocus(): void {
    const native = this.field().nativeElement;
    native.focus();
    native.setSelectionRange(native.value.length, native.value.length);
  }

  protected inputChange(): void {
    const native = this.field().nativeElement;
    const digits = native.value.replace(/\D/g, '').slice(0, BOXES.length);
    // Also when the value stays the same: the field itself holds more.
    native.value = digits;
    this.value.set(digits);
  }
}
