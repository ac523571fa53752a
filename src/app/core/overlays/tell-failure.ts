import { type ApiError, errorText } from '../http/api-error';
import type { AlertService, ToastDuration } from './alert-service';

/** What the app tells by itself: the login popup opens, or the question about a newer version. */
const TOLD = ['no_login', 'no_login_and_exit', 'no_token', 'update_app'];

/** The one message about a failed action of the user. Without a text from the server it reads `fallback`. */
export async function tellFailure(alert: AlertService, error: unknown, duration?: ToastDuration, fallback?: string): Promise<void> {
  const code = (error as Partial<ApiError> | undefined)?.errorCode;
  if (code && TOLD.includes(code)) return;
  const text = errorText(error, fallback);
  await (duration ? alert.msg(text, duration) : alert.msg(text));
}
