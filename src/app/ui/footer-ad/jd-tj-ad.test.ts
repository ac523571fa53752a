/*
 * Renders the diamond banner with a prepared answer of the ad service and checks its text and the
 * address that its button opens. The helper sets up the module and the type and waits for the
 * answer, so that the tests read a finished element.
 */
import { TestBed } from '@angular/core/testing';

import { type DiamondInfo, JdTjAdService } from '@app/core/ads/jd-tj-ad-service';
import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';

import { JdTjAdComponent } from './jd-tj-ad';

/**
 * Shared by the cases and not reset here, which is why the check looks at the last call.
 */
const openBrowser = vi.fn();

async function banner(type: 1 | 2, data: DiamondInfo, isSuccess: unknown = true): Promise<HTMLElement> {
  TestBed.configureTestingModule({
    providers: [
      { provide: JdTjAdService, useValue: { getZsBasicInfo: () => Promise.resolve({ isSuccess, data }) } },
      { provide: BrowserService, useValue: { openBrowser } },
    ],
  });
  const fixture = TestBed.createComponent(JdTjAdComponent);
  fixture.componentRef.setInput('type', type);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

/**
 * The Jd numbers alone would do, 9 of 5, so the empty banner of type 1 shows that the missing
 * jdCanZs decides.
 */
const TIPS_ONLY = { ad: 1, tjCanZs: 1, canZuanshi_Jd: 9, everyTimeCanZs_Jd: 5, canZuanshi_Tj: 2, everyTimeCanZs_Tj: 5, nextZsNeedTj: 3 };

it.each<[string, 1 | 2, DiamondInfo, unknown, string]>([
  ['interpretations are off', 1, TIPS_ONLY, true, ''],
  ['tips are on', 2, TIPS_ONLY, true, '今天再买3篇推荐即可领取5颗钻石'],
  ['just enough', 2, { ...TIPS_ONLY, canZuanshi_Tj: 5 }, true, '您目前可领取5颗钻石'],
  ['a number is missing', 2, { ...TIPS_ONLY, canZuanshi_Tj: undefined }, true, ''],
  ['no success', 2, TIPS_ONLY, false, ''],
])('%s', async (_, type, data, isSuccess, text) => {
  const element = await banner(type, data, isSuccess);
  // Blanks from the template's layout are dropped, and a banner without a paragraph counts as
  // empty text.
  expect(element.querySelector('p')?.textContent.replace(/\s/g, '') ?? '').toBe(text);
});

// H5 is swapped for the configured host inside the test, because the module isn't set up yet when
// this table is built.
it.each([
  [undefined, 'H5/#/hd/turnaround'],
  ['/#/hd/other', 'H5/#/hd/other'],
  ['https://a.example/b', 'https://a.example/b'],
])('collects at %s', async (url, address) => {
  const element = await banner(1, { ad: 1, jdCanZs: 1, canZuanshi_Jd: 5, everyTimeCanZs_Jd: 5, url });
  element.querySelector('button')!.click();
  expect(openBrowser).toHaveBeenLastCalledWith(address.replace('H5', TestBed.inject(AppConfig).h5Host));
});
