/*
 * Tests `ShareService` against fakes of the server, the alerts and the three app SDKs.
 * `WechatService` isn't replaced, so WeChat calls pass through it to the fake SDK. The fakes and
 * `config` are shared by all tests and put back before each one, and the tests judge by what
 * reaches the SDKs, the server and the user.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { QqSdk } from '@app/platform/qq-sdk';
import { WechatSdk } from '@app/platform/wechat-sdk';
import { WeiboSdk } from '@app/platform/weibo-sdk';

import { AppConfig } from '../config/app-config';
import { AppHttp } from '../http/app-http';
import { AlertService } from '../overlays/alert-service';
import { type ShareApps, ShareService } from './share-service';

const PICTURE = 'data:image/png;base64,AAAA';
const post = vi.fn();
const alert = { msg: vi.fn(), loading: vi.fn(), hideLoading: vi.fn() };
/**
 * The service reads these flags at each call, so a test may change them after the service was
 * made.
 */
const config = { h5Host: 'https://h5.test', isIOS: false, isMain: true, hasWeixin: true };
const wechat = { isInstalled: vi.fn(), share: vi.fn() };
const qq = { isInstalled: vi.fn(), shareImage: vi.fn(), shareNews: vi.fn() };
const weibo = { isInstalled: vi.fn(), share: vi.fn() };
let service: ShareService;

beforeEach(() => {
  // Calls and prepared answers of the test before would spoil checks such as
  // `toHaveBeenCalledOnce`. It comes before the console spy, which would otherwise lose its
  // silence.
  vi.resetAllMocks();
  vi.spyOn(console, 'error').mockReturnValue();
  Object.assign(config, { isIOS: false, isMain: true, hasWeixin: true });
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { post } },
      { provide: AlertService, useValue: alert },
      { provide: AppConfig, useValue: config },
      { provide: WechatSdk, useValue: wechat },
      { provide: QqSdk, useValue: qq },
      { provide: WeiboSdk, useValue: weibo },
    ],
  });
  service = TestBed.inject(ShareService);
});

describe('the link of a share', () => {
  const tip = { pagePath: '/#/plan/', targetId: 123, shareType: 7 };

  it('names the record of the share and who shares', async () => {
    post.mockResolvedValue({ isSuccess: true, shareLog: { id: 5 } });
    await expect(service.splicingShareUrl({ ...tip, sharerId: 88 })).resolves.toEqual({
      shareLog: { id: 5 },
      url: 'https://h5.test/#/plan/123?share=app&shareInfoId=5&shareId=88',
    });
    // Without a sharer the `shareId` part is left out, not sent empty.
    await expect(service.splicingShareUrl(tip)).resolves.toMatchObject({ url: 'https://h5.test/#/plan/123?share=app&shareInfoId=5' });
    // The target's id travels as `shareTypeId`, and the 2 is filled in by `shareStatistics`, since
    // `tip` names no subject.
    expect(post).toHaveBeenCalledWith('/api/share', expect.objectContaining({ shareType: 7, shareTypeId: 123, shareSubject: 2 }));
  });

  // The refusal carries a record on purpose: `isSuccess` decides, not the presence of `shareLog`.
  it.each([
    ['a failed request', () => Promise.reject(new Error('down'))],
    ['a refusal', () => Promise.resolve({ isSuccess: false, shareLog: { id: 5 } })],
    ['an answer without a record', () => Promise.resolve({ isSuccess: true })],
  ])('still opens the page after %s', async (_, answer) => {
    post.mockImplementation(answer);
    // The rejection is the bare link, not an `Error`, so a caller can use what it catches. The
    // extension stands between the id and the question mark.
    await expect(service.splicingShareUrl({ ...tip, extension: ';tab=2', sharerId: 88 })).rejects.toBe(
      'https://h5.test/#/plan/123;tab=2?share=app&shareId=88',
    );
  });
});

// Off iOS the flags alone decide. On iOS an app needs both its flag and a yes: in the last row QQ
// is installed and still not offered.
it.each([
  { isIOS: false, isMain: false, hasWeixin: true, shown: { qq: false, wechat: true, weibo: false } },
  { isIOS: true, isMain: true, hasWeixin: true, shown: { qq: true, wechat: true, weibo: false } },
  { isIOS: true, isMain: false, hasWeixin: true, shown: { qq: false, wechat: true, weibo: false } },
])('offers the apps of this package that are there: %o', async ({ shown, ...flags }) => {
  Object.assign(config, flags);
  qq.isInstalled.mockResolvedValue(true);
  wechat.isInstalled.mockResolvedValue(true);
  // An SDK that rejects counts as an app that isn't there, and mustn't keep the other two from
  // being set.
  weibo.isInstalled.mockRejectedValue('plugin no found');
  // All start as true, so a value that isn't reset would show.
  const apps = signal<ShareApps>({ qq: true, wechat: true, weibo: true });
  await service.checkAppInstalled(apps);
  expect(apps()).toEqual(shown);
});

it('hands WeChat the whole data address and QQ its text alone', async () => {
  await service.shareLongImage(1, 'title', PICTURE, '', '');
  expect(wechat.share.mock.lastCall).toMatchObject([{ scene: 0, message: { media: { type: 4, image: PICTURE } } }]);
  await service.shareLongImage(3, 'title', PICTURE, '', '');
  expect(qq.shareImage.mock.lastCall).toMatchObject([{ scene: 'QQ', image: 'AAAA' }]);
  // The ways end at 5; a 6 reaches no SDK and only shows the message.
  await service.shareLongImage(6, 'title', PICTURE, '', '');
  expect(alert.msg).toHaveBeenLastCalledWith('暂无该类型分享', 'short');
});

it('reports success only when the other app does', async () => {
  const onSuccess = vi.fn();
  // The first share fails and the second succeeds, so the checks in between see the failure alone.
  wechat.share.mockRejectedValueOnce('cancelled').mockResolvedValueOnce(undefined);
  await service.shareToWechatCircle('title', '', '', '', false, onSuccess);
  expect(onSuccess).not.toHaveBeenCalled();
  // The loading sign must go after a failure too.
  expect(alert.hideLoading).toHaveBeenCalledOnce();
  await service.shareToWechatCircle('title', '', '', '', false, onSuccess);
  expect(onSuccess).toHaveBeenCalledOnce();
  // The whole list is compared: the failed share showed no message.
  expect(alert.msg.mock.calls).toEqual([['分享成功', 'short']]);
});
