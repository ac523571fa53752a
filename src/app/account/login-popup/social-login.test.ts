/*
 * Sends a QQ sign-in from the carrier page through its different endings and checks that the page
 * is closed after each. SocialLogin is real, and its host, SDKs and server are mocks.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { QqSdk } from '@app/platform/qq-sdk';
import { WeiboSdk } from '@app/platform/weibo-sdk';

import { JgService } from '../jg-service';
import { LoginRegisterService } from '../login-register-service';
import { SocialLogin } from './social-login';

const user = { access_token: 't', userid: 'u' };

// The three objects override the working defaults of host, QQ SDK and server, so the last row,
// with none, is the login that succeeds.
it.each([
  ['the tick is missing', { checkProtocol: () => false }, {}, {}],
  ['the phone has no SDK', {}, { present: false }, {}],
  ['the app is not installed', {}, { isInstalled: () => Promise.resolve(false) }, {}],
  ['the user declines', {}, { signIn: () => Promise.reject(new Error('cancelled')) }, {}],
  ['the answer gets lost', {}, {}, { qqLogin: () => Promise.reject(new Error('lost')) }],
  ['he is logged in', {}, {}, {}],
])('the carrier page, which answers once, closes after another sign-in: %s', async (_, host, qq, server) => {
  vi.useFakeTimers();
  const carrier = { closeLogin: vi.fn(), msg: vi.fn() };
  const sdk = { present: true, isInstalled: () => Promise.resolve(true), signIn: () => Promise.resolve(user) };
  TestBed.configureTestingModule({
    providers: [
      SocialLogin,
      { provide: JgService, useValue: carrier },
      { provide: AlertService, useValue: { msg: vi.fn(), loading: vi.fn(), hideLoading: vi.fn() } },
      { provide: QqSdk, useValue: { ...sdk, ...qq } },
      { provide: WeiboSdk, useValue: sdk },
      { provide: LoginRegisterService, useValue: { qqLogin: () => Promise.resolve({ token: 't' }), ...server } },
    ],
  });
  const social = TestBed.inject(SocialLogin);
  social.host = { checkProtocol: () => true, loginSuccess: () => Promise.resolve(), close: () => Promise.resolve(), ...host };
  void social.signIn('qq', true);
  // Long enough for the 1200 ms notice about a missing app, but short of the 2000 ms timer that
  // closes the page anyway. The close must therefore come from the end of signIn.
  await vi.advanceTimersByTimeAsync(1500);
  expect(carrier.closeLogin).toHaveBeenCalled();
});
