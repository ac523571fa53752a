import type { AlertService } from '@app/core/overlays/alert-service';

// Basketball leagues, teams and players. What other areas may use of it.

/** What the figures of basketball mean, over the page that is open. */
export async function openExplanation(alertService: AlertService): Promise<void> {
  const { ExplanationComponent } = await import('./explanation/explanation');
  await alertService.createModal(ExplanationComponent);
}
