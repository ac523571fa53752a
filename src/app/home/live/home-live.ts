/*
 * Holds the live list of one sport at a time and passes refreshing and the loading state through
 * to it. The sports stand in separate branches of the template, so a change destroys one list with
 * its choice and polls and creates the other, which loads for itself.
 */
import { Component, computed, input, signal, viewChild } from '@angular/core';

import type { RaceType } from '@app/core/sports/sport';

import { BallLive } from './ball-live';

/** Today's broadcasts: football first, and basketball after a tap. */
@Component({
  selector: 'home-live',
  imports: [BallLive],
  template: `
    @if (qiuFlag() === 1) {
      <ball-live [raceType]="1" [shown]="shown()" (onChangeRace)="changeRace($event)" />
    } @else {
      <ball-live [raceType]="2" [shown]="shown()" (onChangeRace)="changeRace($event)" />
    }
  `,
})
export class HomeLiveComponent {
  readonly shown = input.required<boolean>();
  protected readonly qiuFlag = signal<RaceType>(1);
  private readonly view = viewChild(BallLive);
  /** The broadcasts are on their way. */
  readonly loading = computed(() => !!this.view()?.loading());

  async doRefresh(refresher?: Pick<HTMLIonRefresherElement, 'complete'>): Promise<void> {
    await this.view()?.doRefresh(refresher);
  }

  protected changeRace({ target }: { target: number }): void {
    // Every target but 2 leads to football.
    this.qiuFlag.set(target === 2 ? 2 : 1);
  }
}
