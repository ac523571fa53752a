/*
 * Opens a sheet over a video with the texts that its expert has on sale. The sheet shows one page
 * of them and leads on to the expert's own page for the rest. Sheet and rows share one agreement
 * object, which a row consults before it lets someone pay. A payment loads the list again in
 * place.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ProtocolAgreement } from '@app/service_center';

import { PaidSheet } from '../../private/paid-sheet';
import type { VideoJdItem, VideoJieduInfo } from '../video-info';
import { VideoJieduService } from '../video-jiedu-service';
import { VideoJdListItemComponent } from './video-jd-list-item';

/**
 * One page of this size is all that the sheet loads. The heading takes its number from `count`, so
 * it may say 40 above 15 rows.
 */
const MOST = 15;

/** The texts that the expert of a video sells. */
@Component({
  selector: 'video-jiedu-item-list',
  imports: [PaidSheet, VideoJdListItemComponent],
  template: `
    <paid-sheet
      [expert]="author()"
      [heading]="(count() ?? 0) + '篇在售付费解读'"
      [isEmpty]="!list().length"
      [loading]="loading()"
      [agreement]="agreement"
      (visit)="goExertHome(1)"
      (more)="goExertHome(2)"
      (dismiss)="close()"
    >
      @for (item of list(); track item.id) {
        <page-video-jd-list-item [item]="item" [protoCon]="agreement" (paySuccess)="load()" />
      }
    </paid-sheet>
  `,
})
export class VideoJieduItemListComponent implements OnInit {
  readonly #videos = inject(VideoJieduService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly interpretation = input.required<VideoJieduInfo>();
  readonly count = input<number>();
  readonly modalId = input('');

  /**
   * Gives the video's fields the names that the sheet expects.
   */
  protected readonly author = computed(() => {
    const { expertName: name, icon, expert_description: about } = this.interpretation();
    return { name, icon, about };
  });
  protected readonly list = signal<readonly VideoJdItem[]>([]);
  /**
   * True for the first load only. `load` never sets it again, so a reload after a payment happens
   * behind the rows on show.
   */
  protected readonly loading = signal(true);
  /**
   * A single object for the sheet and its rows: the consent given in the sheet is the one that a
   * row's `mayPay` reads.
   */
  protected readonly agreement = new ProtocolAgreement();

  constructor() {
    forEachUser(() => void this.load());
  }

  ngOnInit(): void {
    void this.load();
  }

  protected async load(): Promise<void> {
    try {
      // The list goes by `expertId`, the expert's page below by `vmoxMemberId`. An accepted answer
      // without a list empties the sheet.
      this.list.set(accepted(await this.#videos.queryExpertTexts(1, this.interpretation().expertId, MOST)).list ?? []);
    } catch (error) {
      // After a purchase nobody asked for it.
      if (!this.list().length) void tellFailure(this.#alert, error);
    } finally {
      this.loading.set(false);
    }
  }

  protected async goExertHome(tab: number): Promise<void> {
    // The sheet is closed before the new page is pushed, or it could still lie over it. Tab 1
    // opens the videos there, tab 2 the texts.
    await this.close();
    void this.#nav.push('VideoExpertHome', { expertId: this.interpretation().vmoxMemberId, tab });
  }

  protected async close(): Promise<void> {
    await this.#alert.closeDialog(this.modalId());
  }
}

export async function openVideoJieduItemList(alertService: AlertService, interpretation: VideoJieduInfo, count?: number): Promise<void> {
  // The keys are the component's input names, so an input renamed there must be renamed here too.
  await alertService.createModal(VideoJieduItemListComponent, { interpretation, count });
}
