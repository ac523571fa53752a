import { urlOf } from '@app/core/browser/url-of';
import type { LoginParams } from '@app/core/login/login-cache';
import type { PageParams } from '@app/core/navigation/nav-service';

/** What a link that starts the app asks for. */
export interface SchemeRequest {
  /** A page key, or "loginPage" for the login popup. */
  stateName?: string;
  params?: PageParams;
  /** How a payment on the web ended. */
  chargeState?: string;
}

/** Reads the name=value pairs of a link. Nothing when its parameters cannot be read. */
export function readSchemeUrl(url: string): SchemeRequest | undefined {
  const pairs = url.matchAll(/(\w+)=([\w,\-.:{}"'%]+)/g);
  const { stateName, stateParasms, chargeState } = Object.fromEntries([...pairs].map(([, name, value]) => [name, value])) as Partial<
    Record<string, string>
  >;
  const params = stateParasms === undefined ? undefined : readParams(stateParasms);
  return params === null ? undefined : { stateName, params, chargeState };
}

/** Links may write single quotes, which need no encoding. */
function readParams(text: string): PageParams | null {
  try {
    const params: unknown = JSON.parse(decodeURIComponent(text).replaceAll("'", '"'));
    return isRecord(params) ? params : null;
  } catch {
    return null;
  }
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** What a link may ask of the login popup: anyone can write one, so pages to go on to must be the product's own. */
export function loginParamsFromLink(params: PageParams | undefined, h5Host: string): LoginParams {
  const { account, popRoot, backH5Url } = params ?? {};
  return {
    ...(typeof account === 'string' || typeof account === 'number' ? { account: String(account) } : {}),
    ...(popRoot === true || popRoot === 2 ? { popRoot } : {}),
    ...(typeof backH5Url === 'string' && isOn(h5Host, backH5Url) ? { backH5Url } : {}),
  };
}

function isOn(host: string, url: string): boolean {
  const page = urlOf(url);
  return page !== undefined && page.origin === urlOf(host)?.origin;
}
