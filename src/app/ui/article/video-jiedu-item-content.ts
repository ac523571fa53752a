/*
 * Loads the text of one interpretation by its id and shows it in a sheet. `openJieduContent` opens
 * the component as a modal and hands it the interpretation, from which `text` takes the id for
 * `queryJdContent`. The answer passes through `accepted` and `withLineBreaks` before the template
 * gives it to `article-text`, which cleans the markup. While there is no value, the empty block is
 * shown with the same answer object.
 */
import { Component, inject, input } from '@angular/core';

import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { EmptyBlock } from '../lists/empty-block';
import { Sheet } from '../sheet/sheet';

import { ArticleText } from './article-text';

interface JieduContent {
  title?: string;
  content?: string;
}

/** Refused to who hasn't paid. */
export const queryJdContent = (http: AppHttp, id: number | string): Promise<ApiAnswer & { data?: JieduContent }> =>
  http.get('/api/videoJd/query/content', { params: { id } });

/** The text of an interpretation that has no page of its own: a private one, or one of a video. */
@Component({
  selector: 'video-jiedu-item-content',
  imports: [ArticleText, EmptyBlock, Sheet],
  template: `
    <k-sheet heading="解读详情" (dismiss)="close()">
      @if (text.value(); as shown) {
        <h2>{{ shown.title }}</h2>
        <article-text [html]="shown.content" />
      } @else {
        <k-empty-block [answer]="text" />
      }
      <button class="k-btn" sheetFoot (click)="close()">我知道了</button>
    </k-sheet>
  `,
  styles: `
    h2 {
      margin-bottom: var(--k-3);
      font-size: var(--k-fs-title);
      font-weight: var(--k-strong);
    }
    article-text {
      min-height: 120px;
    }
  `,
})
export class VideoJieduItemContentComponent {
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);

  readonly interpretation = input.required<{ id: number | string }>();
  readonly modalId = input('');
  protected readonly text = new LatestAnswer<JieduContent, { id: number | string }>(
    this.interpretation,
    async ({ id }) => {
      const { data } = accepted(await queryJdContent(this.#http, id));
      // Missing or empty content is passed on as it is, so `withLineBreaks` gets only a real
      // string. An answer without `data` still gives an object here, not undefined.
      return { title: data?.title, content: data?.content && withLineBreaks(data.content) };
    },
    error => void tellFailure(this.#alert, error),
  );

  protected close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

/**
 * Line ends go first because `\s` matches them too: in the other order none would be left to
 * become `<br/>`. The optional `\r` makes a Windows line end a single break, so "a\r\nb" becomes
 * "a<br/>b".
 */
export const withLineBreaks = (text: string): string => text.replace(/\r?\n/g, '<br/>').replace(/\s/g, ' ');

export async function openJieduContent(alertService: AlertService, interpretation: { id: number | string }): Promise<void> {
  await alertService.createModal(VideoJieduItemContentComponent, { interpretation }, true, 'modal2');
}
