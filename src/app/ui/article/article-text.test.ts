/*
 * Renders an article with unwelcome markup and compares the whole resulting HTML, which pins both
 * what is kept and what is dropped.
 */
import { TestBed } from '@angular/core/testing';

import { AutoConfigService } from '@app/core/browser/auto-config-service';

import { ArticleText } from './article-text';

it('shows colours and pictures of an article, and runs nothing in it', () => {
  TestBed.configureTestingModule({
    providers: [{ provide: AutoConfigService, useValue: { getRegularConfig: () => Promise.resolve([]) } }],
  });
  const fixture = TestBed.createComponent(ArticleText);
  const bad =
    '<img src="x.png" onerror="alert(1)"><script>alert(1)</script><a href="javascript:alert(1)">更多</a><iframe src="/"></iframe>' +
    '<svg><symbol id="chevron-back"></symbol></svg>';
  fixture.componentRef.setInput('html', `<p style="color: red">主队</p>${bad}`);
  fixture.detectChanges();
  const text = (fixture.nativeElement as HTMLElement).querySelector('span');
  // The colour survives, the id of the symbol gets the prefix `user-content-`, and the picture
  // gains an empty `alt` from the hook in `article-text`. The link keeps its word but loses its
  // address.
  expect(text?.innerHTML).toBe(
    '<p style="color: red">主队</p><img src="x.png" alt=""><a>更多</a><svg><symbol id="user-content-chevron-back"></symbol></svg>',
  );
});
