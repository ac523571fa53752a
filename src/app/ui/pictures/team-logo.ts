import { Component, computed, input, linkedSignal } from '@angular/core';

const DEFAULT = 'assets/img/team_logo.png';

/** A team's crest, or the plain one when it is missing: `<team-logo [src]="match.homeLogo" />`. */
@Component({
  selector: 'team-logo',
  template: `<img
    class="k-crest"
    alt=""
    loading="lazy"
    decoding="async"
    [src]="shown()"
    [style.width.px]="size()"
    [style.height.px]="size()"
    (error)="failed.set(true)"
  />`,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TeamLogo {
  readonly src = input<string | null>();
  /** In pixels, where the kit doesn't give it. */
  readonly size = input<number>();
  protected readonly failed = linkedSignal({ source: this.src, computation: () => false });
  protected readonly shown = computed(() => (this.failed() ? DEFAULT : this.src() || DEFAULT));
}
