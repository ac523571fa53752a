import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/**
 * Marks its element for a moment when the value changes, not when it first appears:
 * `<span class="k-odd" [flash]="odds.win">`, `<article class="k-match" [flash]="match.score" flashClass="is-goal">`.
 */
@Directive({ selector: '[flash]', host: { '(animationend)': 'end($event)' } })
export class Flash {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly flash = input.required<string | number | undefined>();
  readonly flashClass = input('is-fresh');

  constructor() {
    let first = true;
    effect(() => {
      this.flash();
      if (!first) this.#element.classList.add(this.flashClass());
      first = false;
    });
  }

  protected end(event: AnimationEvent): void {
    if (event.target === this.#element) this.#element.classList.remove(this.flashClass());
  }
}
