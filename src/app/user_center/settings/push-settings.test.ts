/*
 * Runs PushSettings against a faked UserCenterService and checks both the flags it shows and the
 * records it sends. The two mocks are shared by the whole module and reset before each test, while
 * open gives each test its own instance. The cases cover failed loads, overlapping taps, refusals,
 * lost answers and a change of user.
 */
import { TestBed } from '@angular/core/testing';

import { UserCenterService } from '@app/core/user-center/user-center-service';

import { PushSettings } from './push-settings';

const getPushSettings = vi.fn();
const savePushSettings = vi.fn();
/**
 * Holds settingJson as a text, so loading this record goes through the parsing; the records built
 * with flags cover the object form.
 */
const stored = { id: 5, settingType: 8, settingJson: '{"vipMsg":false,"couponMsg":true,"otherMsg":false}' };
const flags = (vipMsg: boolean, couponMsg: boolean, otherMsg: boolean) => ({ vipMsg, couponMsg, otherMsg });

function open(): PushSettings {
  // PushSettings is listed itself because its Injectable names no root scope, so TestBed couldn't
  // create it otherwise.
  TestBed.configureTestingModule({
    providers: [PushSettings, { provide: UserCenterService, useValue: { getPushSettings, savePushSettings } }],
  });
  return TestBed.inject(PushSettings);
}

beforeEach(() => {
  getPushSettings.mockReset().mockResolvedValue({ userSetting: stored });
  savePushSettings.mockReset().mockResolvedValue({ isSuccess: true });
});

it('never stores the defaults over choices that it could not load', async () => {
  const settings = open();
  // Two failures are queued: the first meets the explicit load, the second the load that flip
  // starts because nothing is stored yet. The second flip then loads the real record and turns
  // couponMsg from true to false.
  getPushSettings.mockRejectedValueOnce(new Error('timeout')).mockRejectedValueOnce(new Error('timeout'));
  await expect(settings.load()).rejects.toThrow();
  await expect(settings.flip('couponMsg')).rejects.toThrow();
  expect(savePushSettings).not.toHaveBeenCalled();
  await settings.flip('couponMsg');
  expect(savePushSettings).toHaveBeenCalledExactlyOnceWith({ id: 5, settingType: 8, settingJson: flags(false, false, false) });
});

it('sends quick taps one after another, the first record included', async () => {
  getPushSettings.mockResolvedValue({});
  savePushSettings.mockResolvedValue({ userSetting: { ...stored, id: 9 } });
  const settings = open();
  await settings.load();
  // The second tap falls into the first save. The loop in #save finds flags that differ from those
  // just stored and sends again: first only vipMsg is off with id null, then otherMsg too, with
  // the id 9 from the first answer.
  await Promise.all([settings.flip('vipMsg'), settings.flip('otherMsg')]);
  await vi.waitFor(() => expect(savePushSettings).toHaveBeenCalledTimes(2));
  expect(savePushSettings.mock.calls.map(([record]) => record as object)).toEqual([
    { id: null, settingType: 8, settingJson: flags(false, true, true) },
    { id: 9, settingType: 8, settingJson: flags(false, true, false) },
  ]);
  expect(settings.flags()).toEqual(flags(false, true, false));
});

it('takes a refused change back', async () => {
  const settings = open();
  await settings.load();
  // vipMsg turns true at once, and the refusal sets it back to the stored false while the error
  // still reaches the caller.
  savePushSettings.mockRejectedValueOnce({ errorMsg: '系统繁忙' });
  await expect(settings.flip('vipMsg')).rejects.toEqual({ errorMsg: '系统繁忙' });
  expect(settings.flags()).toEqual(flags(false, true, false));
});

it('shows what the server holds when only its answer got lost', async () => {
  const settings = open();
  await settings.load();
  savePushSettings.mockRejectedValueOnce({ errorCode: 'network_error' });
  // From here the server reports vipMsg as true. The flags first fall back to the stored false,
  // then the reload brings the true, although flip still rejects.
  getPushSettings.mockResolvedValue({ userSetting: { ...stored, settingJson: flags(true, true, false) } });
  await expect(settings.flip('vipMsg')).rejects.toEqual({ errorCode: 'network_error' });
  expect(settings.flags()).toEqual(flags(true, true, false));
});

it("sends nothing of another user's with the first tap of the next", async () => {
  const settings = open();
  await settings.load();
  // Clears id 5 and the stored flags, which forces the next flip to load. The empty answer leaves
  // the defaults, all true, so the tap sends only couponMsg as false and the id as null.
  settings.forget();
  getPushSettings.mockResolvedValue({});
  await settings.flip('couponMsg');
  expect(savePushSettings).toHaveBeenCalledExactlyOnceWith({ id: null, settingType: 8, settingJson: flags(true, false, true) });
});
