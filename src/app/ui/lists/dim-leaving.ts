import { effect, ElementRef, inject } from '@angular/core';

/** Dims what stands beside this component while it is on its way out. Call it in the constructor. */
export function dimLeaving(isLeaving: () => boolean): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // A class on the list and no selector with :has(), which would be tried on every element of every row.
  effect(onCleanup => {
    if (!isLeaving()) return;
    const list = host.parentElement;
    list?.classList.add('k-leaving');
    onCleanup(() => list?.classList.remove('k-leaving'));
  });
}
