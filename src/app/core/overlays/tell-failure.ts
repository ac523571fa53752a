import { errorText, isToldByClient } from '../http/api-error';
import type { AlertService, ToastDuration } from './alert-service';

/** The one message about a failed action of the user. Without a text from the server it reads `fallback`. */
export async function tellFailure(alert: AlertService, error: unknown, duration?: ToastDuration, fallback?: string): Promise<void> {
  if (isToldByClient(error)) return;
  const text = errorText(error, fallback);
  await (duration ? alert.msg(text, duration) : alert.msg(text));
}
