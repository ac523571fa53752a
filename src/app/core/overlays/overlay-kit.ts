import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { ToastController } from '@ionic/angular/toast-controller';

import { dialogEnter, dialogLeave } from './dialog-animation';
import { ActionSheetComponent, RichTextConfirmComponent, RichTextModalComponent } from './rich-text-popups';

/** All that draws overlays. Nothing on the first screen needs it, so it loads right after. */
@Injectable({ providedIn: 'root' })
export class OverlayKit {
  readonly #injector = createEnvironmentInjector([ModalController], inject(EnvironmentInjector));
  readonly toasts = inject(ToastController);
  readonly loadings = inject(LoadingController);
  readonly modals = this.#injector.get(ModalController);
  readonly popups = { ActionSheetComponent, RichTextConfirmComponent, RichTextModalComponent };

  constructor() {
    for (const closed of ['ionModalDidDismiss', 'ionLoadingDidDismiss']) document.addEventListener(closed, () => setTimeout(freePage));
  }

  createModal(options: ModalOptions): Promise<HTMLIonModalElement> {
    return this.modals.create({ enterAnimation: dialogEnter, leaveAnimation: dialogLeave, cssClass: 'alert_page', ...options });
  }
}

/** Of two overlays that close at once, each leaves it to the other to give the page below back to screen readers. */
function freePage(): void {
  if (document.querySelector(':is(ion-modal, ion-loading):not(.overlay-hidden)')) return;
  document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
  document.body.classList.remove('backdrop-no-scroll');
}
