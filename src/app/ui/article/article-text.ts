import { Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import DOMPurify from 'dompurify';

import { SkipLinkDirective } from '../gestures/skip-link';
import { ImgViewerDirective } from '../photo-viewer/img-viewer';

/** Names get a prefix of their own, so that no text replaces the app's icons. */
const RULES = { FORBID_TAGS: ['style', 'form', 'input', 'button'], SANITIZE_NAMED_PROPS: true };
// Without a text of its own a picture is passed over by those who listen, instead of read out by its address.
DOMPurify.addHook('afterSanitizeAttributes', element => {
  if (element.nodeName === 'IMG' && !element.hasAttribute('alt')) element.setAttribute('alt', '');
});

/**
 * What experts and readers write, with its pictures. It is cleaned before it is shown; its colours and sizes stay. What
 * stands inside the tag comes before it on the same line.
 */
@Component({
  selector: 'article-text',
  imports: [ImgViewerDirective],
  hostDirectives: [SkipLinkDirective],
  template: `<ng-content /><span imgViewer [innerHTML]="safe()"></span>`,
  styles: `
    :host {
      display: block;
      /* Whatever its styles say, it stays in its place. */
      contain: paint;
      line-height: 1.75;
      overflow-wrap: anywhere;
    }
    /* A few words among others. */
    :host(.is-note) {
      line-height: inherit;
    }
    span ::ng-deep :is(p, h1, h2, h3, ul, ol) {
      margin: 0 0 var(--k-2);
    }
    span ::ng-deep :is(h1, h2, h3) {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
    }
    span ::ng-deep img {
      max-width: 100%;
      border-radius: var(--k-r-m);
    }
  `,
})
export class ArticleText {
  readonly #sanitizer = inject(DomSanitizer);
  readonly html = input<string>();
  protected readonly safe = computed(() => this.#sanitizer.bypassSecurityTrustHtml(DOMPurify.sanitize(this.html() ?? '', RULES)));
}
