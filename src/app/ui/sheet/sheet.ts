import { Component, type ElementRef, input, output, viewChild } from '@angular/core';

import { PullDownCloseDirective } from '../gestures/pull-down-close';
import { Icon } from '../icon/icon';

/**
 * The frame of everything that comes up from below, inside a dialog opened through AlertService:
 *
 *     <k-sheet heading="选择日期" (dismiss)="close()">
 *       …
 *       <button class="k-btn" sheetFoot (click)="submit()">确定</button>
 *     </k-sheet>
 *
 * A quiet word after the heading takes the attribute `sheetNote`. `dismiss` comes from the close mark, a tap outside and
 * a pull down; the dialog answers and closes itself.
 */
@Component({
  selector: 'k-sheet',
  imports: [Icon, PullDownCloseDirective],
  template: `
    <div class="k-shade" (click)="tapOutside()"></div>
    <section class="k-sheet" role="dialog" aria-modal="true" [attr.aria-label]="heading()">
      <header class="k-sheet-head" (pullDownClose)="dismiss.emit()">
        <span>{{ heading() }}<ng-content select="[sheetNote]" /></span>
        <button class="k-icon-btn" aria-label="关闭" (click)="dismiss.emit()"><k-icon name="close" /></button>
      </header>
      <div #body class="k-sheet-body" (pullDownClose)="dismiss.emit()"><ng-content /></div>
      <footer class="k-sheet-foot"><ng-content select="[sheetFoot]" /></footer>
    </section>
  `,
})
export class Sheet {
  readonly heading = input.required<string>();
  readonly dismiss = output();
  protected readonly body = viewChild.required<ElementRef<HTMLElement>>('body');

  get bodyElement(): HTMLElement {
    return this.body().nativeElement;
  }

  /** Nobody loses what he has typed by a tap that puts the keyboard away. */
  protected tapOutside(): void {
    const box = this.bodyElement.querySelector<HTMLTextAreaElement | HTMLDivElement>('textarea, [contenteditable]');
    if (!(box instanceof HTMLTextAreaElement ? box.value : box?.textContent)) this.dismiss.emit();
  }

  /** Scrolls to what is chosen, with some of what stands before it. */
  scrollTo(row: HTMLElement | undefined, above: number): void {
    const body = this.body().nativeElement;
    if (row) body.scrollTop += row.getBoundingClientRect().top - body.getBoundingClientRect().top - above;
  }
}
