/*
 * Connects sample buttons to the sharing, upload and capture services. Uploads and the captured
 * picture are kept in signals, while the outcome of sharing and a failed upload are told in a
 * short message.
 */
import { Component, inject, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { ImgUploadService, type PictureUpload } from '@app/core/pictures/img-upload-service';
import { ShareImgService } from '@app/core/pictures/share-img-service';
import { FloatAdIconComponent } from '../float-ad/float-ad-icon';
import type { FloatAd } from '../float-ad/float-ad-rules';
import { ImgViewerDirective } from '../photo-viewer/img-viewer';
import { openShareSheet } from '../share-sheet/common-share';

@Component({
  selector: 'picture-controls',
  imports: [FloatAdIconComponent, ImgViewerDirective],
  templateUrl: './picture-controls.html',
})
export class PictureControls {
  /**
   * Protected and not private, since a template cannot reach a # field.
   */
  protected readonly alertService = inject(AlertService);
  readonly #upload = inject(ImgUploadService);
  readonly #capture = inject(ShareImgService);
  protected readonly uploads = signal<PictureUpload[]>([]);
  protected readonly captured = signal('');
  protected readonly ad: FloatAd = { id: 1, picUrl: 'assets/img/share.png', isLogin: 1, closeType: 3, isClose: 1, title: '加客服领优惠券' };

  protected async share(shareFree: boolean): Promise<void> {
    const content = { pageFrom: 7, targetId: 123, targetTitle: '英超推荐', pagePath: '/#/plan/', shareFree };
    // Without an address in the answer, the message says that nothing was shared.
    const { shareUrl } = await openShareSheet(this.alertService, content);
    void this.alertService.msg(shareUrl ?? '未分享');
  }

  protected pick(): void {
    // Hands over the signal itself, not its present value, so the service can read and write the
    // list.
    this.#upload.getAndUploadPhoto(this.uploads).catch((error: unknown) => void this.alertService.msg(String(error)));
  }

  protected async capture(element: HTMLElement): Promise<void> {
    // A missing result becomes an empty string, which keeps the signal's type.
    this.captured.set((await this.#capture.produceImg(element)) ?? '');
  }
}
