/*
 * Tests which tab and which rows the news page shows as taps, links, late answers and failures
 * follow one another. The mock of `queryInformation` answers with the template asked for and two
 * messages numbered after it, so `shown()` tells both the chosen tab and whose rows are listed.
 * The page's markup is replaced by a bare element, hence the tests call its methods directly.
 */
import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';

import { NavService, type TabPush } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';

import { HomeService } from '../home-service';
import { InformationPage } from './information-page';

const TABS = [0, 5, -1, -2].map(index => ({ index, name: `${index}` }));
/**
 * One block of style 22, the feed that goes on: `template(5, 6)` is feed 5 with the single message
 * 6.
 */
const template = (templateId: number, ...ids: number[]) => ({
  templateId,
  homeTab: { sortTabList: TABS },
  homeData: { homeModel: [{ clientModuleResult: { id: 9, moduleStyle: 22 }, snsMsgResultList: ids.map(id => ({ id })) }] },
});

describe('InformationPage', () => {
  const queryInformation = vi.fn<(id?: number, typeId?: string, useCache?: boolean) => Promise<object>>();
  const tabPush = signal<TabPush | undefined>(undefined);
  const msg = vi.fn();
  let fixture: ComponentFixture<InformationPage>;
  const page = (): InformationPage => fixture.componentInstance;
  const shown = (): unknown[] => [
    page().templateId(),
    page()
      .list.rows()
      .map(({ id }) => id)
      .join(),
  ];

  beforeEach(async () => {
    msg.mockReset();
    tabPush.set(undefined);
    // A request without an id counts as 0, so the page opens on template 0 with messages 1 and 2.
    queryInformation.mockReset().mockImplementation((id = 0) => Promise.resolve(template(id, id + 1, id + 2)));
    TestBed.configureTestingModule({
      providers: [
        { provide: HomeService, useValue: { queryInformation } },
        { provide: NavService, useValue: { tabPush } },
        { provide: AlertService, useValue: { msg } },
        { provide: ActivatedRoute, useValue: { snapshot: { queryParams: {} } } },
      ],
    });
    TestBed.overrideComponent(InformationPage, { set: { imports: [], template: '<ion-content />' } });
    fixture = TestBed.createComponent(InformationPage);
    // With the imports emptied no `IonContent` is found, and the required query would throw when
    // the page scrolls up after a load. It must be replaced before the first answer arrives.
    Object.defineProperty(page(), 'content', { value: () => ({ scrollToTop: vi.fn() }) });
    await settled();
  });

  it('opens on the tab that the server chooses, and answers a tab from memory but a pull never', async () => {
    expect(shown()).toEqual([0, '1,2']);
    page().selectItem(5);
    await settled();
    await page().list.refresh();
    // In order the opening, the tap and the pull. Only the tap passes `true`; `#first` resets the
    // flag as it reads it, so the pull that follows sends `false`.
    expect(queryInformation.mock.calls).toEqual([
      [undefined, undefined, false],
      [5, undefined, true],
      [5, undefined, false],
    ]);
  });

  it('shows no answer of a tab that was left, and returns to the one before when another fails', async () => {
    let answer: (value: object) => void = () => undefined;
    // Held back until tab 0 is chosen again, so that the answer for tab 5 comes too late.
    queryInformation.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    page().selectItem(5);
    page().selectItem(0);
    answer(template(5, 6));
    await settled();
    expect(shown()).toEqual([0, '1,2']);
    // The code is not `network_error`, so the general message appears instead of 'x'.
    queryInformation.mockRejectedValueOnce({ errorCode: 'system_error', errorMsg: 'x' });
    page().selectItem(5);
    await settled();
    expect(shown()).toEqual([0, '1,2']);
    expect(msg).toHaveBeenCalledWith('加载异常，请稍后再试');
  });

  it('follows each link once', async () => {
    // The id comes as text and is turned into the number -2, the tab with the videos.
    tabPush.set({ route: 'news', params: { id: '-2' } });
    await settled();
    expect(page().templateId()).toBe(-2);
    page().selectItem(5);
    await settled();
    // The link still stands in `tabPush` when the page is entered again, yet tab 5 has to stay.
    page().ionViewWillLeave();
    page().ionViewDidEnter();
    await settled();
    expect(page().templateId()).toBe(5);
  });

  it('opens the first feed again after a link to a kind of news', async () => {
    tabPush.set({ route: 'news', params: { typeId: '7' } });
    await settled();
    expect(queryInformation).toHaveBeenLastCalledWith(undefined, '7', false);
    // Id 0 is falsy, so `#first` would send '7' along again if `selectItem` did not drop it.
    page().selectItem(0);
    await settled();
    expect(queryInformation).toHaveBeenLastCalledWith(0, undefined, true);
  });
});
