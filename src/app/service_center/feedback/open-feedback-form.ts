/*
 * Loads the feedback form on demand, shows it as a modal and turns a missing result into `{}`.
 */
import type { AlertService } from '@app/core/overlays/alert-service';

/** Answers `state` 1 when something was sent. */
export async function openFeedbackForm(alertService: AlertService): Promise<{ state?: 1 }> {
  const { FeedbackFormComponent } = await import('./feedback-form');
  return (await alertService.createModal<{ state?: 1 }>(FeedbackFormComponent)) ?? {};
}
