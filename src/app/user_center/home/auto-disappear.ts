/*
 * Removes its host element after a number of seconds or, if allowed, at a tap, and tells the
 * parent through `disappearHandler`.
 */
import { DestroyRef, Directive, ElementRef, inject, input, type OnInit, output } from '@angular/core';

/** A note that takes itself away after a while, or at a tap that then goes no further. */
@Directive({ selector: '[disappearInSeconds]', host: { '(click)': 'tap($event)' } })
export class AutoDisappearDirective implements OnInit {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #destroyed = inject(DestroyRef);

  readonly disappearInSeconds = input(0);
  readonly clickToDisappear = input(false);
  readonly disappearHandler = output();

  ngOnInit(): void {
    // Read once at the start: 0 sets no timer, 5 sets one of 5000 ms.
    if (!this.disappearInSeconds()) return;
    const timer = setTimeout(() => this.#disappear(), this.disappearInSeconds() * 1000);
    // Keeps the timer from firing after the directive is gone.
    this.#destroyed.onDestroy(() => clearTimeout(timer));
  }

  protected tap(event: Event): void {
    if (!this.clickToDisappear()) return;
    event.stopPropagation();
    this.#disappear();
  }

  #disappear(): void {
    // Takes the node out of the DOM directly; Angular's view lives on, so a parent that keeps a
    // flag for it needs the event.
    this.#element.remove();
    this.disappearHandler.emit();
  }
}
