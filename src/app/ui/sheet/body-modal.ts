/*
 * Moves its own element to the end of the body, so that ancestors in the page neither clip nor
 * offset it, and shows it by a display style bound to isActive. That can be set by the parent's
 * binding or through open and close.
 */
import { Component, DestroyRef, ElementRef, inject, model, type OnInit } from '@angular/core';

/** Lifts its content out of the page, over the whole screen. */
@Component({
  selector: 'modal',
  template: `<ng-content />`,
  host: { '[style.display]': 'isActive() ? "block" : null' },
  styles: `
    :host {
      position: fixed;
      z-index: 1000;
      inset: 0;
      display: none;
    }
  `,
})
export class BodyModalComponent implements OnInit {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly isActive = model(false);

  constructor() {
    // Takes the element off the body together with the component, so no layer is left behind after
    // the page has gone.
    inject(DestroyRef).onDestroy(() => this.#element.remove());
  }

  ngOnInit(): void {
    document.body.append(this.#element);
  }

  open(): void {
    this.isActive.set(true);
  }

  close(): void {
    this.isActive.set(false);
  }
}
