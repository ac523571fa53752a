import { inject, Injectable } from '@angular/core';

import { Events } from '@app/core/events/events';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { PhotoViewerService } from '@app/core/pictures/photo-viewer-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { KeyboardService } from '@app/platform/keyboard';
import { ZenqoClient } from '@app/platform/zenqo-client';

/** The phone's back button: it closes what lies on top, then goes back a page, then leaves the app on a double press. */
@Injectable({ providedIn: 'root' })
export class BackButton {
  readonly #lifecycle = inject(AppLifecycle);
  readonly #keyboard = inject(KeyboardService);
  readonly #photos = inject(PhotoViewerService);
  readonly #alert = inject(AlertService);
  readonly #start = inject(AppStartConfirm);
  readonly #events = inject(Events);
  readonly #nav = inject(NavService);
  readonly #client = inject(ZenqoClient);

  /** The app is paused, or has only just come back: a press now was not meant for it. */
  #leaveApp = false;
  #returning?: ReturnType<typeof setTimeout>;
  #pressedOnce = false;

  install(): void {
    this.#lifecycle.onBack(() => void this.press());
  }

  pause(): void {
    clearTimeout(this.#returning);
    this.#leaveApp = true;
  }

  resume(): void {
    this.#returning = setTimeout(() => (this.#leaveApp = false), 800);
  }

  async press(): Promise<void> {
    if (this.#leaveApp) return;
    if (this.#keyboard.visible) await this.#keyboard.hide();
    else if (this.#photos.gallery) this.#photos.close();
    else if (await this.#alert.closeTop()) return;
    else if (this.#start.mediadPlaying) this.#events.publish('cancel-play');
    else if (this.#nav.canPop) await this.#nav.pop();
    else this.#showExit();
  }

  #showExit(): void {
    if (this.#pressedOnce) {
      if (this.#client.present) this.#client.hideApp();
      else void this.#lifecycle.hide();
      return;
    }
    this.#pressedOnce = true;
    setTimeout(() => (this.#pressedOnce = false), 2000);
    void this.#alert.msg('再按一次退出应用');
  }
}
