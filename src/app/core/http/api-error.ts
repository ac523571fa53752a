export const NETWORK_ERROR_MSG = '网络异常,请稍后再试';

/** What every failed request rejects with: the server's own error record, or one made here. */
export interface ApiError {
  errorCode: string;
  errorMsg: string;
  [field: string]: unknown;
}

export const systemError = (): ApiError => ({ errorCode: 'system_error', errorMsg: NETWORK_ERROR_MSG });
export const networkError = (): ApiError => ({ errorCode: 'network_error', errorMsg: NETWORK_ERROR_MSG });

/** For requests whose answers hold the word for the user in `msg`, whatever stands in `errorMsg` beside it. */
export function userText(error: unknown, fallback?: string): string {
  const msg = (error as { msg?: unknown } | undefined)?.msg;
  return typeof msg === 'string' && msg ? msg : errorText(error, fallback);
}

/** The text to show for a failure of any kind. */
export function errorText(error: unknown, fallback: string = NETWORK_ERROR_MSG): string {
  const record = (error ?? {}) as { errorMsg?: unknown; msg?: unknown };
  const text = record.errorMsg || record.msg;
  return typeof text === 'string' ? text : fallback;
}
