/*
 * Renders a link inside server-style HTML, taps it and compares what was opened with the expected
 * text. The services are small fakes that write into one array, a page as its key plus JSON
 * parameters and a browser call as its address. The rule request is rejected, so the cases run on
 * the built-in rules.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AutoConfigService } from '@app/core/browser/auto-config-service';
import { DEPLOYMENT } from '@app/core/config/deployment';
import { NavService } from '@app/core/navigation/nav-service';
import { RootService } from '@app/core/root/root-service';

import { SkipLinkDirective } from './skip-link';

@Component({ imports: [SkipLinkDirective], template: `<div skip [innerHTML]="html"></div>` })
class Page {
  html = '';
}

describe('links in texts from the server', () => {
  it.each([
    ['https://other.example/#/public/expertHome/123', 'ExpertHomePage {"expertId":"123"}'],
    ['https://other.example/#/tjInterpretation/7', 'JieduDetailPage {"id":"7"}'],
    ['https://www.own.example/#/tjInterpretation/7', 'browser https://www.own.example/#/tjInterpretation/7'],
    ['https://other.example/news', 'browser https://other.example/news'],
  ])('%s opens %s', (url, expected) => {
    const opened: string[] = [];
    // The domain is in capitals while the third address is not, so that case also proves that case
    // is ignored. Its path matches a built-in rule, yet it must go to the browser.
    TestBed.configureTestingModule({
      providers: [
        { provide: AutoConfigService, useValue: { getRegularConfig: () => Promise.reject(new Error('offline')) } },
        { provide: DEPLOYMENT, useValue: { webDomain: 'OWN.example' } },
        {
          provide: NavService,
          useValue: { openPage: (key: string, params: object) => Promise.resolve(opened.push(`${key} ${JSON.stringify(params)}`)) },
        },
        { provide: RootService, useValue: { openBrowser: (address: string) => opened.push(`browser ${address}`) } },
      ],
    });
    const fixture = TestBed.createComponent(Page);
    fixture.componentInstance.html = `<a href="${url}"><b>看这里</b></a>`;
    fixture.detectChanges();
    const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
    // The tap lands on the bold text inside the link, so the handler has to climb to the anchor.
    (fixture.nativeElement as HTMLElement).querySelector('b')?.dispatchEvent(tap);
    // No waiting is needed, because the fakes push during the click itself.
    expect(opened).toEqual([expected]);
    expect(tap.defaultPrevented).toBe(true);
  });
});
