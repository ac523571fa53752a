import { type ApiError, errorText } from './api-error';

/** Fields by which an answer of the API server tells that it was refused. */
export interface ApiAnswer {
  isSuccess?: unknown;
  success?: unknown;
  errorCode?: string;
  errorMsg?: string;
  msg?: string;
}

/** An answer of the sports-data service. */
export interface SportsAnswer {
  code?: string | number;
  msg?: string;
}

/** Refused means an explicit false or, where nothing says yes or no, an error code; an answer without these fields is a success. */
export function isRefused(answer: ApiAnswer | null | undefined): boolean {
  const flags = [answer?.isSuccess, answer?.success].filter(flag => flag != null);
  if (flags.length === 0) return !!answer?.errorCode && Number(answer.errorCode) !== 0;
  return flags.some(flag => flag === false || flag === 0 || flag === 'false' || flag === '0');
}

/**
 * Passes an accepted answer on and turns a refusal into the error that a failed request would give. An empty answer is a
 * record without fields: the text that stands for it has a `match`, a `link` and a `length` of its own.
 */
export function accepted<T extends ApiAnswer | null | undefined>(answer: T, fallback?: string): T {
  if ((answer as unknown) === '') return {} as T;
  if (isRefused(answer))
    throw { ...answer, errorCode: answer?.errorCode ?? 'refused', errorMsg: errorText(answer, fallback) } satisfies ApiError;
  return answer;
}

/** The same for an answer that is on its way. */
export async function whenAccepted<T>(answer: Promise<T>, fallback?: string): Promise<T> {
  return accepted((await answer) as ApiAnswer, fallback) as T;
}

/** Sports data: data is there, there is none (an empty state, no message), or the request was refused. */
export function sportsOutcome(answer: SportsAnswer | '' | undefined): 'ok' | 'empty' | 'refused' {
  if (answer === '') return 'empty';
  const code = Number(answer?.code);
  return code === 1 ? 'ok' : code === 2 ? 'empty' : 'refused';
}

/** The answer when it has data, nothing when the service has none; a refusal rejects with its message. */
export function sportsData<T extends SportsAnswer>(answer: T | ''): T | undefined {
  const outcome = sportsOutcome(answer);
  if (answer === '' || outcome === 'empty') return undefined;
  if (outcome === 'refused') throw { errorCode: String(answer?.code ?? 'refused'), errorMsg: errorText(answer) } satisfies ApiError;
  return answer;
}
