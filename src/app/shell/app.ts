/*
 * Draws the router outlet with the photo viewer and the consent question beside it, and sets the
 * app going. The constructor installs the handlers for routes, tabs, logins and the back button
 * before `begin()`, so they are in place for whatever starting sets off. The flags of `start`
 * decide what the template adds, and the answers to the consent question go to `startUp`.
 */
import { Component, effect, inject, untracked, viewChild } from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

import { Absence, afterAbsence } from '@app/core/screens/after-absence';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { PhotoViewerComponent } from '@app/ui/photo-viewer/photo-viewer';

import { BackButton } from './back-button';
import { ConsentPopup } from './consent/consent-popup';
import { LoginEvents } from './login-events';
import { RouteEvents } from './route-events';
import { StartUp } from './start/start-up';
import { RootTabs } from './tabs/root-tabs';

/** The root screen. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet, ConsentPopup, PhotoViewerComponent],
  template: `
    <ion-app>
      <ion-router-outlet />
      @if (start.pageInit) {
        <photo-viewer />
      }
      @if (start.showPolicy) {
        <consent-popup (agree)="startUp.agreePolicy()" (disagree)="startUp.disagreePolicy()" />
      }
    </ion-app>
  `,
})
export class AppComponent {
  protected readonly start = inject(AppStartConfirm);
  protected readonly startUp = inject(StartUp);
  private readonly outlet = viewChild.required(IonRouterOutlet);

  constructor() {
    inject(RouteEvents).install();
    inject(RootTabs).install();
    // Passes the signal, not its value: a required view child throws when read before the view
    // exists.
    inject(LoginEvents).install(this.outlet);
    inject(BackButton).install();
    this.startUp.begin();
    afterAbsence(() => this.startUp.checkLogin());
    const { entered } = inject(Absence);
    effect(() => {
      // Untracked, so that signals read inside `noticeLapse` do not rerun the effect; only
      // `entered` does.
      if (entered()) untracked(() => this.startUp.noticeLapse()).catch((error: unknown) => console.warn('login', error));
    });
  }
}
