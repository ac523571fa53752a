/*
 * Shows one of two step-by-step guides for adding the customer service in WeChat and offers the
 * tools they need: copying the id and saving the QR picture. The tab picks the guide, and the
 * texts, the id and the picture address are all taken from `promotion()`.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { promotionDefaults } from '@app/core/config/promotion';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { DownloadService } from '@app/core/pictures/download-service';
import { ClipboardService } from '@app/platform/clipboard';
import { Icon } from '@app/ui/icon/icon';
import { Tabs } from '@app/ui/strips/tabs';

import { byId, byPicture } from './steps';

const OWN_PICTURE = 'assets/img/app-img/app_kf_qrcode.jpg';

/** Two ways to add the customer service in WeChat, step by step. */
@Component({
  selector: 'customer-help-page',
  imports: [Icon, IonContent, NavPopDirective, Tabs],
  templateUrl: './customer-help-page.html',
  styleUrl: './customer-help-page.css',
})
export class CustomerHelpPage {
  readonly #alert = inject(AlertService);
  readonly #clipboard = inject(ClipboardService);
  readonly #download = inject(DownloadService);

  /** "ad" for those who come from an advert. */
  readonly from = input('');
  protected readonly tabType = signal<1 | 2>(1);
  protected readonly promotion = promotionDefaults;
  /**
   * Tab 1 gives the steps by id, tab 2 those by picture; switching builds the list anew.
   */
  protected readonly steps = computed(() => (this.tabType() === 1 ? byId : byPicture)(this.promotion()));
  protected readonly broken = signal(false);
  protected readonly ownPicture = OWN_PICTURE;

  protected async copy(): Promise<void> {
    // Both outcomes are turned into a text, so a refused clipboard doesn't reject here and one
    // message follows either way.
    const text = await this.#clipboard.copy(this.promotion().wxNumber).then(
      () => '复制成功!',
      () => '复制失败!',
    );
    void this.#alert.msg(text);
  }

  protected save(): void {
    // A failure goes to the console only; this method shows the user nothing.
    this.#download.downloadByImageUrl(this.promotion().qrCode).catch((error: unknown) => console.error('QR picture not saved', error));
  }
}
