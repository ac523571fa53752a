/*
 * Shows a card with the customer service's WeChat id and QR code, which the user can copy or save
 * as a picture. Drawing begins as soon as the component starts, so that saving can usually use a
 * finished picture. Saving waits for that preparation and draws the card itself if nothing came of
 * it. The function at the end opens the component as a modal.
 */
import { Component, DestroyRef, type ElementRef, inject, input, type OnInit, signal, viewChild } from '@angular/core';

import { promotionDefaults } from '@app/core/config/promotion';
import { AlertService } from '@app/core/overlays/alert-service';
import { ShareImgService } from '@app/core/pictures/share-img-service';
import { wait } from '@app/core/dates/wait';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { ShareService } from '@app/core/sharing/share-service';
import { Icon } from '@app/ui/icon/icon';

const OWN_PICTURE = 'assets/img/app-img/app_kf_qrcode.jpg';

/** The customer service's WeChat id and QR picture on a card that can be saved. */
@Component({
  selector: 'page-official-account',
  imports: [Icon],
  templateUrl: './page-official-account.html',
  styleUrl: './page-official-account.css',
  host: { class: 'k-middle' },
})
export class PageOfficialAccountComponent implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #pictures = inject(ShareImgService);
  readonly #root = inject(RootService);
  readonly #share = inject(ShareService);
  readonly modalId = input('');
  /**
   * Set on destruction and read by #prepare, which may still be waiting when the user closes the
   * card.
   */
  #closed = false;
  /** The card as a picture, once it has been drawn. */
  #img?: string;
  /**
   * Kept so that save can wait for the same preparation instead of starting a second one.
   */
  #prepared?: Promise<void>;

  protected readonly appID = promotionDefaults().wxNumber;
  /**
   * The configured QR code goes first; the bundled picture stands in when none is configured.
   */
  protected readonly url = signal(promotionDefaults().qrCode || OWN_PICTURE);
  protected readonly card = viewChild.required<ElementRef<HTMLElement>>('card');

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.#closed = true));
  }

  ngOnInit(): void {
    this.#prepared = this.#prepare();
  }

  protected showOwnPicture(): void {
    this.url.set(OWN_PICTURE);
    // The drawn card still shows the former QR code, so it is thrown away and the next save draws
    // a new one.
    this.#img = undefined;
  }

  protected async copy(): Promise<void> {
    await this.#share.copyURL(this.appID).catch(() => this.#alert.msg('复制失败!'));
  }

  protected readonly save = oneAtATime(async () => {
    if (!this.#img) {
      // The QR code may still be on its way.
      void this.#alert.loading();
      // Failures to fetch or draw a picture are caught inside #prepare, so they do not keep the
      // loading sign from being hidden below.
      await this.#prepared;
      this.#alert.hideLoading();
    }
    // Draws again when the early attempt failed. If this fails too, the value stays undefined and
    // nothing is saved, but a later tap may try once more.
    this.#img ??= await this.#pictures.produceImg(this.card().nativeElement).catch(() => undefined);
    if (this.#img) await this.#pictures.toSaveImg(this.#img, 'velqo_code');
  });

  protected close(): void {
    void this.#alert.closeDialog(this.modalId());
  }

  async #prepare(): Promise<void> {
    // Safari draws no picture of another host.
    if (this.#root.isIOS()) this.url.set(await this.#pictures.getBase64Url(this.url()).catch(() => OWN_PICTURE));
    await wait(300);
    // The card's element belongs to the open component, so there is nothing left to draw once it
    // has been closed.
    if (this.#closed) return;
    // A failure here is kept quiet, as the user has not asked for a picture yet.
    const picture = await this.#pictures.produceImg(this.card().nativeElement, false).catch(() => undefined);
    this.#img ??= picture;
  }
}

/** Offers a coupon for adding the customer service in WeChat. */
export async function openOfficialAccount(alertService: AlertService): Promise<void> {
  await alertService.createModal(PageOfficialAccountComponent);
}
