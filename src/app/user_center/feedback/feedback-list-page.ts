/*
 * Pages through the feedback the user has sent and opens the form for more. The `PagedList`
 * fetches through `UserCenterService` and turns each record into a row with whole picture
 * addresses. The first load and the reload after writing both go through `#refresh`, where
 * failures are told.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { openFeedbackForm } from '@app/service_center';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { FeedbackRecord } from '@app/core/user-center/records';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { ImgViewerDirective } from '@app/ui/photo-viewer/img-viewer';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

interface FeedbackRow extends FeedbackRecord {
  /** Whole addresses. */
  pictures: string[];
}

/** What the user wrote to the service, with its replies. */
@Component({
  selector: 'feedback-list-page',
  imports: [
    DateFormatPipe,
    Icon,
    ImgViewerDirective,
    IonContent,
    IonFooter,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    PageBar,
    RefreshListDirective,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './feedback-list-page.html',
  styleUrl: './feedback-list-page.css',
})
export class FeedbackListPage implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #config = inject(AppConfig);
  readonly #service = inject(UserCenterService);

  protected readonly list = new PagedList<FeedbackRow>(async page => {
    const { feedbackList, hasNext } = await this.#service.queryMemberFeedBackList(page);
    // A missing list counts as an empty page, and anything but a real `true` in `hasNext` ends the
    // paging.
    return { rows: (feedbackList ?? []).map(record => this.#row(record)), hasNext: hasNext === true };
  });

  ngOnInit(): void {
    void this.#refresh();
  }

  protected async write(content: IonContent): Promise<void> {
    // What the form answers is not looked at: the list is loaded again once it is done, whether or
    // not something was sent.
    await openFeedbackForm(this.#alert);
    await this.#refresh();
    // Comes after the reload, so that the user lands at the top of the new rows.
    void content.scrollToTop();
  }

  async #refresh(): Promise<void> {
    // Caught here because `ngOnInit` doesn't wait for the promise, and so that `write` can still
    // scroll after a failed load.
    await this.list.refresh().catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
  }

  #row(record: FeedbackRecord): FeedbackRow {
    // Splitting an empty text gives one empty piece, which the filter drops; 'a.jpg,,b.jpg' gives
    // two paths.
    const paths = (record.picturePath ?? '').split(',').filter(Boolean);
    // A relative path is resolved against the API host, while one that is already a whole address
    // keeps its own host.
    return { ...record, pictures: paths.map(path => new URL(path, this.#config.apiHost).href) };
  }
}
