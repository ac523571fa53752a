/*
 * Checks both halves of showing a provider's page: the directive that obeys its messages and the
 * pipe that lets its address through. The first test renders a real frame with a fake orientation
 * service and dispatches message events by hand; the second calls the pipe directly.
 */
import { Component, SecurityContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { vi } from 'vitest';

import { ScreenOrientation } from '@app/platform/screen-orientation';
import { MediaFrame } from './media-frame';
import { SafeResourceUrlPipe } from './safe-resource-url-pipe';

describe('pages of media providers', () => {
  it('turn the screen only from the frame that shows them, and leave it upright', () => {
    const landscape = vi.fn(() => Promise.resolve());
    const portrait = vi.fn(() => Promise.resolve());
    TestBed.configureTestingModule({ providers: [{ provide: ScreenOrientation, useValue: { landscape, portrait } }] });
    @Component({ imports: [MediaFrame], template: `<iframe mediaFrame title="动画"></iframe>` })
    class Page {}
    const fixture = TestBed.createComponent(Page);
    // A frame has a contentWindow only while it is in the document; without this step `source`
    // would be undefined.
    document.body.append(fixture.nativeElement as HTMLElement);
    const source = (fixture.nativeElement as HTMLElement).querySelector('iframe')?.contentWindow;
    const send = (data: string, from: Window | null | undefined): boolean =>
      window.dispatchEvent(new MessageEvent('message', { data, source: from }));

    send('toFull', window);
    // The right word from the wrong window, then the right window with a trailing space: sender
    // and text must both match exactly.
    send('toFull ', source);
    expect(landscape).not.toHaveBeenCalled();
    send('toFull', source);
    expect(landscape).toHaveBeenCalledOnce();
    // The last message was "toFull", so destroying the directive is what turns the screen back.
    fixture.destroy();
    expect(portrait).toHaveBeenCalledOnce();
  });

  it('are never scripts', () => {
    // The pipe injects its sanitizer in a field, which works only inside an injection context.
    const pipe = TestBed.runInInjectionContext(() => new SafeResourceUrlPipe());
    const address = (url: string): string | null =>
      TestBed.inject(DomSanitizer).sanitize(SecurityContext.RESOURCE_URL, pipe.transform(url));
    expect(address('https://a.test/x?name=a%20中')).toBe('https://a.test/x?name=a%2520%E4%B8%AD');
    expect(['javascript:alert(1)', ' javascript:alert(1)', 'data:text/html,x', ''].map(url => pipe.transform(url))).toEqual([
      null,
      null,
      null,
      null,
    ]);
  });
});
