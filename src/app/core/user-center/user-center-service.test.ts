/*
 * Checks UserCenterService with a mocked AppHttp but the real RootService and LoginCache, so that
 * what a request leaves behind in the app can be read from them. The cases centre on answers that
 * arrive normally and still must not count: refusals, records without a user, and records for a
 * login that has ended.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '../http/app-http';
import { REFUSED_PATH } from '../http/paths';
import { LoginCache } from '../login/login-cache';
import { RootService } from '../root/root-service';
import { UserCenterService } from './user-center-service';

describe('UserCenterService', () => {
  // One pair of mocks serves all tests, so beforeEach resets their results and recorded calls.
  const http = { get: vi.fn(), post: vi.fn() };
  let service: UserCenterService;

  beforeEach(() => {
    http.get.mockReset();
    http.post.mockReset();
    TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: http }] });
    service = TestBed.inject(UserCenterService);
  });

  it('never turns a refusal that arrives as an ordinary answer into a success', async () => {
    http.get.mockResolvedValue({ isSuccess: false, msg: '账号有未完成的订单' });
    await expect(service.deleteAccount()).rejects.toMatchObject({ errorMsg: '账号有未完成的订单' });
    // An answer without isSuccess counts as accepted; only the explicit refusal above rejects.
    http.get.mockResolvedValue({});
    await expect(service.deleteAccount()).resolves.toEqual({});
  });

  // A refusal, an object without userInfo and an empty text must all reject and leave the stored
  // name alone.
  it.each([{ isSuccess: false, msg: '系统繁忙' }, {}, ''])('keeps the user it knows when %j comes instead of a record', async answer => {
    vi.spyOn(console, 'error').mockReturnValue();
    const root = TestBed.inject(RootService);
    root.saveUserCache({ userInfo: { nickName: '老王' } });
    http.get.mockResolvedValue(answer);
    await expect(service.index()).rejects.toHaveProperty('errorMsg');
    expect(root.userInfo?.nickName).toBe('老王');
  });

  it('reads a record whose numbers and flags came as text', async () => {
    // Fields are renamed as well as converted: memberId becomes id, level becomes userLevel and
    // phone becomes telephone.
    const userInfo = { memberId: '7', level: '1', passwordSet: '1', phone: 13_800_000_000, phoneCheck: 'false' };
    http.get.mockResolvedValue({ userInfo, showApplyExpert: '0', tjExpertSummary: { lookInterCount: '0', lookVideoInterCount: '0' } });
    await service.index();
    const root = TestBed.inject(RootService);
    expect(root.userInfo).toMatchObject({ id: 7, userLevel: 1, passwordSet: 1, telephone: '13800000000', phoneCheck: false });
    expect([root.userInfo?.tjExpertSummary?.['lookInterCount'], root.showApplyExpert]).toEqual([0, false]);
  });

  it('does not bring back the user who logs out while his record is on its way', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    const login = TestBed.inject(LoginCache);
    login.loginSuccessAfter('a-token');
    http.get.mockResolvedValue({ userInfo: { nickName: '老王' } });
    // Not awaited yet: index has read the token by the time it returns its promise, so the logout
    // on the next line falls between request and answer.
    const record = service.index();
    login.logoutSuccessAfter();
    await expect(record).rejects.toHaveProperty('errorMsg');
    expect(TestBed.inject(RootService).userInfo).toBeUndefined();
  });

  it('cannot be led to another request by an id', async () => {
    http.get.mockResolvedValue([]);
    await service.queryExpertDistribution('../../user/account/delete?x=', 1);
    // Encoding keeps slashes and question marks inside one segment, but two dots have nothing to
    // encode, so that address is replaced as a whole.
    await service.queryExpertDistribution('..', 1);
    expect(http.get.mock.calls.map(([path]) => String(path))).toEqual([
      '/api/expert/distribution/..%2F..%2Fuser%2Faccount%2Fdelete%3Fx%3D/1',
      REFUSED_PATH,
    ]);
  });

  it('asks for the chat configuration until a whole one has come, then keeps it', async () => {
    // The first answer lacks `quick`, so it is not kept. The second is, and the third call sends
    // no request.
    http.get.mockResolvedValueOnce({ giftConfig: [] }).mockResolvedValueOnce({ quick: ['加油'] });
    await expect(service.queryChatroomConfig()).rejects.toBeUndefined();
    await service.queryChatroomConfig();
    await expect(service.queryChatroomConfig()).resolves.toEqual({ quick: ['加油'] });
    expect(http.get).toHaveBeenCalledTimes(2);
  });

  it('stores push settings as text without changing the given record', async () => {
    http.post.mockResolvedValue({});
    const setting = { id: 5, settingType: 8, settingJson: { vipMsg: true, couponMsg: false, otherMsg: true } };
    await service.savePushSettings(setting);
    // Only address and body are compared, as the call also passes options and a time limit.
    expect(http.post.mock.calls[0]!.slice(0, 2)).toEqual([
      '/api/uc/vmoxSetting/update',
      { id: 5, settingType: 8, settingJson: '{"vipMsg":true,"couponMsg":false,"otherMsg":true}' },
    ]);
    expect(setting.settingJson.vipMsg).toBe(true);
    // Without settingJson it rejects before anything is posted.
    await expect(service.savePushSettings({ id: null, settingType: 8 })).rejects.toEqual({ msg: 'err' });
  });
});
