import { Component, input } from '@angular/core';

import { ImgViewerDirective } from '@app/ui/photo-viewer/img-viewer';

/** An expert's text with its pictures. What the servers send is cleaned before it is shown. */
@Component({
  selector: 'article-text',
  imports: [ImgViewerDirective],
  template: `<div imgViewer [innerHTML]="html()"></div>`,
  styles: `
    :host {
      display: block;
      line-height: 1.75;
      overflow-wrap: anywhere;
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
  readonly html = input<string>();
}
