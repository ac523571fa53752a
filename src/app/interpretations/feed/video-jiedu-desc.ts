/*
 * Shows the text of an interpretation in a sheet, with the expert's face, name and the time of
 * publishing. The opener hands the record to the alert service, which creates the component; the
 * title stands in when there is no short description.
 */
import { Component, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { TimeAgoPipe } from '@app/ui/pipes/time-ago-pipe';
import { Sheet } from '@app/ui/sheet/sheet';

import type { VideoJieduInfo } from '../videos/video-info';

/** The whole text under a video. */
@Component({
  selector: 'video-jiedu-desc',
  imports: [Sheet, TimeAgoPipe, UserIconComponent],
  template: `
    @let video = interpretation();
    <k-sheet heading="全文" (dismiss)="close()">
      <div class="k-expert">
        <span class="k-face"><user-icon [src]="video.icon" errorSrc="assets/img/user_img.png" /></span>
        <div>
          <b class="k-expert-name k-cut">{{ video.expertName }}</b><small>{{ video.createTime | timeAgo }}发布</small>
        </div>
      </div>
      <p>{{ video.shortDesc || video.title }}</p>
    </k-sheet>
  `,
  styles: `
    small {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    p {
      margin: var(--k-3) 0 var(--k-4);
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export class VideoJieduDescComponent {
  readonly #alert = inject(AlertService);
  readonly interpretation = input.required<VideoJieduInfo>();
  /**
   * Not among the inputs the opener below passes; close() gives it to closeDialog as it stands.
   */
  readonly modalId = input('');

  protected close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

/**
 * Settles with createModal, whose rejection goes on to the caller.
 */
export async function openVideoJieduDesc(alertService: AlertService, interpretation: VideoJieduInfo): Promise<void> {
  await alertService.createModal(VideoJieduDescComponent, { interpretation });
}
