import { inject, Injectable } from '@angular/core';

import { EncryptService } from '@app/core/encrypt/encrypt-service';
import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { type ApiError, errorText } from '@app/core/http/api-error';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';

/** What every way to log in ends with. */
export interface LoginResult {
  token: string;
  /** The user's picture. */
  headUrl?: string;
}

/** An accepted answer without a token is no login: storing it would leave the app half logged in. */
export function loginResult(answer: (ApiAnswer & Partial<LoginResult>) | null, fallback = '登录失败'): LoginResult {
  const { token, headUrl } = accepted(answer, fallback) ?? {};
  if (!token) throw { errorCode: 'no_login_token', errorMsg: errorText(answer, fallback) } satisfies ApiError;
  return { token, headUrl };
}

/** The requests behind logging in, registering and recovering a password. */
@Injectable({ providedIn: 'root' })
export class LoginRegisterService {
  readonly #http = inject(AppHttp);
  readonly #encrypt = inject(EncryptService);
  readonly #cache = inject(LoginCache);

  /** Fetches the code that password logins and registrations must carry. Without one the server decides by itself. */
  async getValidateCode(): Promise<void> {
    try {
      const options = { headers: this.#validateCode() };
      const answer = await this.#http.post<{ isSuccess?: boolean; code?: string }>('/api/ajaxAddLoginCode', {}, options);
      if (answer.isSuccess && answer.code) this.#cache.validateCode = answer.code;
    } catch {
      // The login itself will tell.
    }
  }

  async login(account: string, password: string): Promise<LoginResult> {
    const body = { account, password: await this.#encrypt.encrypt(password) };
    return loginResult(await this.#http.post('/api/h5/login/', body, { headers: this.#validateCode() }));
  }

  /** Registers a number that has no account yet. A refusal may ask for the puzzle before the next try (`needCheck`). */
  async phoneLogin(phone: string, code: string): Promise<LoginResult> {
    return loginResult(await this.#http.post('/api/phone/login/', { phone, code }));
  }

  async wxLogin(code: string): Promise<LoginResult> {
    return loginResult(await this.#http.post('/api/wx/app/login/', { code }));
  }

  async qqLogin(token: string, openId: string): Promise<LoginResult> {
    return loginResult(await this.#http.post('/api/qq/app/login/', { token, openId }));
  }

  async wbLogin(token: string, openId: string): Promise<LoginResult> {
    return loginResult(await this.#http.post('/api/wb/app/login/', { token, openId }));
  }

  /** `registerType` 1 is a registration by phone. */
  async newRegister(registerType: number, phone: string, password: string, code: string, share?: string): Promise<LoginResult> {
    const body = { registerType, phone, password: await this.#encrypt.encrypt(password), code, share };
    return loginResult(await this.#http.post('/api/register/', body, { headers: this.#validateCode() }), '注册失败，请重试！');
  }

  async retrieveValidCode(phone: string, code: string, account: string): Promise<void> {
    accepted(await this.#http.post<ApiAnswer>('/api/retrieve/validCode/', { phone, code, account }));
  }

  async retrievePassword(account: string, phone: string, password: string, code: string): Promise<void> {
    const body = { account, phone, password: await this.#encrypt.encrypt(password), code };
    accepted(await this.#http.post<ApiAnswer>('/api/retrieve/resetPassword/', body));
  }

  #validateCode(): Record<string, string> {
    return { validateCode: this.#cache.validateCode ?? '' };
  }
}
