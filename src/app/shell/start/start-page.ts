/*
 * Holds the start page until the startPicture promise settles. With a picture it stays for two
 * seconds, without one it goes straight on. A tap and the timer both end in openTabs, where the
 * first one wins.
 */
import { Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { HomeService } from '@app/home';

import { StartConfiguration } from './start-configuration';

/** Waits for the start configuration above the pitch of index.html, shows the start picture and opens the tab bar. */
@Component({
  selector: 'start-page',
  template: `
    @if (startPic(); as picture) {
      <img [src]="picture" alt="" (click)="openTabs()" />
    }
  `,
  styles: `
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  host: { class: 'ion-page' },
})
export class StartPage {
  readonly #nav = inject(NavController);
  readonly #configuration = inject(StartConfiguration);
  readonly #home = inject(HomeService);
  protected readonly startPic = signal<string | undefined>(undefined);
  #opened = false;

  constructor() {
    // Following asked rather than startPicture lets the home request overlap with the wait for the
    // server's answer.
    void this.#configuration.asked.then(() => this.#home.askAhead());
  }

  async ionViewDidEnter(): Promise<void> {
    this.startPic.set(await this.#configuration.startPicture);
    if (this.startPic()) setTimeout(() => this.openTabs(), 2000);
    else this.openTabs();
  }

  protected openTabs(): void {
    // The timer still fires after a tap; a second navigateRoot would pull the user back to the
    // home tab.
    if (this.#opened) return;
    this.#opened = true;
    void this.#nav.navigateRoot('/tabs/home', { animated: false });
  }
}
