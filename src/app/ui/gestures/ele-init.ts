import { Directive, ElementRef, inject, type OnDestroy, type OnInit, output } from '@angular/core';

/** Hands its element to the page, and places its content below the header that stands before it. */
@Directive({ selector: '[ele]' })
export class EleInitDirective implements OnInit, OnDestroy {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly eleInit = output<HTMLElement>();
  readonly eleDestroy = output();

  ngOnInit(): void {
    this.eleInit.emit(this.#element);
  }

  ngOnDestroy(): void {
    this.eleDestroy.emit();
  }

  /** Call it after the header changed. */
  resize(): void {
    setTimeout(() => {
      const header = this.#element.previousElementSibling;
      if (!(header instanceof HTMLElement)) return;
      const height = header.offsetHeight;
      for (const child of this.#element.children) (child as HTMLElement).style.marginTop = `${height}px`;
    });
  }
}
