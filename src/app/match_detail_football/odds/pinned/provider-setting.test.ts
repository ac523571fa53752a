/*
 * Runs the settings sheet against a real storage service, with the company query and the overlays
 * replaced by stubs. open() fills the storage, creates the component and returns helpers that act
 * through the rendered page, so the tests check what a user sees and what ends up stored.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { StorageService } from '@app/core/storage/storage-service';

import { ProviderSettingComponent } from './provider-setting';

/**
 * Must equal the key that PinnedCompanies uses, or the prepared list is not found.
 */
const KEY = 'provider_top_list_cache';
const company = (providerId: number) => ({ providerId, oddsId: providerId, providerName: `公司${providerId}` });
const ids = (list: unknown): number[] => (list as { providerId: number }[]).map(({ providerId }) => providerId);

const closeDialog = vi.fn();
const msg = vi.fn();

async function open(pinned: number[]) {
  // Both mocks are shared by the tests, so calls left from an earlier one are dropped here.
  closeDialog.mockReset().mockResolvedValue(undefined);
  msg.mockReset();
  // The average comes with the companies, so the tests also show that it is not offered.
  const list = [{ ...company(0), providerName: '百家平均' }, ...[1, 2, 3].map(company)];
  TestBed.configureTestingModule({
    providers: [
      { provide: MatchDataService, useValue: { queryAllCompany: () => Promise.resolve({ code: 1, list }) } },
      { provide: AlertService, useValue: { closeDialog, msg } },
    ],
  });
  const storage = TestBed.inject(StorageService);
  // Has to precede createComponent: PinnedCompanies reads the storage once, when it is created.
  storage.setObject(KEY, pinned.map(company));
  const fixture = TestBed.createComponent(ProviderSettingComponent);
  fixture.componentRef.setInput('matchId', 7);
  await settled();
  const page = fixture.nativeElement as HTMLElement;
  const tap = async (name: string): Promise<void> => {
    const buttons = [...page.querySelectorAll('button')];
    buttons.find(button => button.textContent.trim() === name || button.getAttribute('aria-label') === name)!.click();
    await settled();
  };
  const drag = async (from: number, to: number): Promise<void> => {
    const detail = { from, to, complete: vi.fn() };
    page.querySelector('ion-reorder-group')!.dispatchEvent(new CustomEvent('ionReorderEnd', { detail }));
    await settled();
  };
  const offered = (): string => [...page.querySelectorAll('button.company')].map(one => one.textContent.trim()).join(' ');
  return { tap, drag, offered, stored: () => ids(storage.getObject(KEY)) };
}

it('stores the order only when it is confirmed, and tells of that even after later changes', async () => {
  const { tap, drag, offered, stored } = await open([2, 9]);
  // Company 2 is pinned already, and 9 is pinned without being in the server's answer.
  expect(offered()).toBe('公司1 公司3');
  await tap('公司1');
  // Adding 1 made the list 2, 9, 1; moving index 0 to index 2 makes it 9, 1, 2.
  await drag(0, 2);
  expect(stored()).toEqual([2, 9]);
  await tap('完成');
  expect(stored()).toEqual([9, 1, 2]);

  await tap('编辑');
  await tap('移除公司9');
  // A removed company goes to the front of the offered ones.
  expect(offered()).toBe('公司9 公司3');
  await tap('关闭');
  expect(stored()).toEqual([9, 1, 2]);
  // The removal was not confirmed, yet change is true because of the earlier confirmation. The id
  // is undefined as no modalId was set.
  expect(closeDialog).toHaveBeenCalledWith(undefined, { change: true });
});

it('takes ten companies and no more', async () => {
  // None of these ten is among the offered 1 to 3, so all three stay on offer after the refusal.
  const { tap, offered } = await open([11, 12, 13, 14, 15, 16, 17, 18, 19, 20]);
  await tap('公司1');
  expect(msg).toHaveBeenCalledWith('最多只能添加10个公司哦~');
  expect(offered()).toBe('公司1 公司2 公司3');
});
