import { Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import DOMPurify from 'dompurify';

import { SkipLinkDirective } from '../gestures/skip-link';
import { ImgViewerDirective } from '../photo-viewer/img-viewer';

/** An expert's text with its pictures. What the servers send is cleaned before it is shown; its colours and sizes stay. */
@Component({
  selector: 'article-text',
  imports: [ImgViewerDirective],
  hostDirectives: [SkipLinkDirective],
  template: `<div imgViewer [innerHTML]="safe()"></div>`,
  styles: `
    :host {
      display: block;
      /* Whatever its styles say, it stays in its place. */
      contain: paint;
      line-height: 1.75;
      overflow-wrap: anywhere;
    }
    /* Where it goes on in a line, its host sets --article: inline. */
    div {
      display: var(--article, block);
    }
    div ::ng-deep :is(p, h1, h2, h3, ul, ol) {
      margin: 0 0 var(--k-2);
    }
    div ::ng-deep :is(h1, h2, h3) {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
    }
    div ::ng-deep img {
      max-width: 100%;
      border-radius: var(--k-r-m);
    }
  `,
})
export class ArticleText {
  readonly #sanitizer = inject(DomSanitizer);
  readonly html = input<string>();
  protected readonly safe = computed(() =>
    this.#sanitizer.bypassSecurityTrustHtml(DOMPurify.sanitize(this.html() ?? '', { FORBID_TAGS: ['style', 'form', 'input', 'button'] })),
  );
}
