import { type ApiError, errorText, isLoggedOut } from '../http/api-error';
import type { AlertService, ToastDuration } from './alert-service';

/** The one message about a failed action of the user. Without a text from the server it reads `fallback`. */
export async function tellFailure(alert: AlertService, error: unknown, duration?: ToastDuration, fallback?: string): Promise<void> {
  // The app speaks up by itself: the login popup opens, or the question about a newer version.
  if (isLoggedOut(error) || (error as Partial<ApiError> | undefined)?.errorCode === 'update_app') return;
  const text = errorText(error, fallback);
  await (duration ? alert.msg(text, duration) : alert.msg(text));
}
