/*
 * Checks that the settings popup applies changes at once and takes them back on leaving unless
 * they were confirmed. The real `SettingService` is used, so its `settingJson` shows both states.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';

import { SettingService } from '../../settings/setting-service';
import { MatchListSettingComponent } from './match-list-setting';

describe('MatchListSettingComponent', () => {
  it.each([
    ['confirmed', true, { goalTip: [3], showYcard: false, changed: true }],
    ['closed in any other way', false, { goalTip: [1, 3], showYcard: true, changed: false }],
  ])('shows changes at once and keeps them only when %s', async (_, isConfirmed, kept) => {
    // Both rows start from goal tips 1 and 3 with yellow cards shown, so nothing stored by the row
    // before may remain.
    localStorage.clear();
    const alert = { closeDialog: vi.fn().mockResolvedValue(undefined) };
    TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: alert }] });
    const service = TestBed.inject(SettingService);
    const fixture = TestBed.createComponent(MatchListSettingComponent);
    fixture.componentRef.setInput('qiuFlag', 1);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;

    // The first chip switches goal tip 1 off, which leaves `[3]`.
    page.querySelector<HTMLElement>('.k-chip')!.click();
    page.querySelector<HTMLElement>('[aria-label="黄牌显示"]')!.click();
    expect(service.setting.settingJson).toMatchObject({ goalTip: [3], showYcard: false });

    if (isConfirmed) page.querySelector<HTMLElement>('.k-btn')!.click();
    // Called by hand, as no Ionic page runs the hook here. It comes after the confirming click,
    // because leaving is where unconfirmed changes are undone.
    fixture.componentInstance.ionViewWillLeave();
    expect(service.setting.settingJson).toMatchObject(kept);
    expect(alert.closeDialog.mock.calls).toEqual(isConfirmed ? [[undefined, { change: true }]] : []);
  });
});
