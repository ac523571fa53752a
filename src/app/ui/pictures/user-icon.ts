import { Component, computed, input, linkedSignal } from '@angular/core';

const DEFAULT = 'assets/img/user_big_img.jpg';

/** An avatar: a smaller picture when the large one is missing, then the one for failures, or the app's own. */
@Component({
  selector: 'user-icon',
  template: `<img alt="" loading="lazy" decoding="async" [src]="shown()" (error)="failures.set(failures() + 1)" />`,
  styles: `
    :host,
    img {
      display: block;
      width: 100%;
      height: 100%;
    }
    img {
      border-radius: 50%;
      object-fit: cover;
    }
  `,
})
export class UserIconComponent {
  readonly src = input<string | null | undefined>(DEFAULT);
  readonly errorSrc = input<string>();
  /** Load failures of the current picture. */
  protected readonly failures = linkedSignal({ source: this.src, computation: () => 0 });
  protected readonly shown = computed(() => {
    const src = this.src() || DEFAULT;
    // An address that stays the same would not be asked for again.
    const pictures = [...new Set([src, src.replace('220_260', '160_160'), this.errorSrc() || DEFAULT, DEFAULT])];
    return pictures[Math.min(this.failures(), pictures.length - 1)];
  });
}
