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

  createModal(options: ModalOptions): Promise<HTMLIonModalElement> {
    return this.modals.create({ enterAnimation: dialogEnter, leaveAnimation: dialogLeave, cssClass: 'alert_page', ...options });
  }
}
