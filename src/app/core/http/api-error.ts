export const NETWORK_ERROR_MSG = '网络异常,请稍后再试';

/** What every failed request rejects with: the server's own error record, or one made here. */
export interface ApiError {
  errorCode: string;
  errorMsg: string;
  [field: string]: unknown;
}

export const systemError = (): ApiError => ({ errorCode: 'system_error', errorMsg: NETWORK_ERROR_MSG });
export const networkError = (): ApiError => ({ errorCode: 'network_error', errorMsg: NETWORK_ERROR_MSG });

/** The request or its answer got lost: nobody knows what the server has done. */
export const isLost = (error: unknown): boolean =>
  ['network_error', 'system_error'].includes((error as Partial<ApiError> | undefined)?.errorCode ?? '');

/** Nobody is logged in, or no longer. */
export const isLoggedOut = (error: unknown): boolean =>
  ['no_login', 'no_login_and_exit', 'no_token'].includes((error as Partial<ApiError> | undefined)?.errorCode ?? '');

/** The client speaks up by itself: it opens the login popup, or asks whether to install a newer version. */
export const isToldByClient = (error: unknown): boolean =>
  isLoggedOut(error) || (error as Partial<ApiError> | undefined)?.errorCode === 'update_app';

/** The text to show for a failure of any kind: `msg` is written for the user, `errorMsg` beside it may be another. */
export function errorText(error: unknown, fallback: string = NETWORK_ERROR_MSG): string {
  const record = (error ?? {}) as { errorMsg?: unknown; msg?: unknown };
  const text = record.msg || record.errorMsg;
  return typeof text === 'string' && text ? text : fallback;
}
