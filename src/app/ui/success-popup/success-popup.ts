import { Component, input, output } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

/** Tells over a finished form that it went through. `leave` comes from the close mark, the button and a tap outside. */
@Component({
  selector: 'success-popup',
  imports: [Icon],
  template: `
    <div class="k-shade" (click)="leave.emit()"></div>
    <section class="k-confirm" role="alertdialog" aria-modal="true" [attr.aria-label]="heading()">
      <button class="k-icon-btn close" type="button" aria-label="关闭" (click)="leave.emit()"><k-icon name="close" /></button>
      <h2 class="k-confirm-title">{{ heading() }}</h2>
      <svg class="k-ico mark" aria-hidden="true"><use href="#checkmark-circle" /></svg>
      <ng-content />
      <button class="k-btn" type="button" (click)="leave.emit()">{{ button() }}</button>
    </section>
  `,
  styleUrl: './success-popup.css',
})
export class SuccessPopup {
  readonly heading = input.required<string>();
  readonly button = input('我知道了');
  readonly leave = output();
}
