import { Component, computed, input, linkedSignal } from '@angular/core';

const DEFAULT = 'assets/img/matchcenter_databank_team_default_player.png';

/** A player's face in a circle as large as its box, or a plain figure when there is none. */
@Component({
  selector: 'player-photo',
  template: `<img alt="" loading="lazy" decoding="async" [src]="shown()" (error)="failed.set(true)" />`,
  styles: `
    :host,
    img {
      display: block;
      width: 100%;
      height: 100%;
    }
    img {
      border-radius: 50%;
      background: var(--k-press);
      object-fit: cover;
    }
  `,
})
export class PlayerPhoto {
  readonly src = input<string | null>();
  protected readonly failed = linkedSignal({ source: this.src, computation: () => false });
  protected readonly shown = computed(() => (this.failed() ? DEFAULT : this.src() || DEFAULT));
}
