import type { AlertService } from '@app/core/overlays/alert-service';

/** Shows the service agreement above whatever is on screen. */
export async function openProtocol(alert: AlertService): Promise<void> {
  const { ProtocolPage } = await import('./protocol-page');
  await alert.createModal(ProtocolPage, {}, false, 'protocol');
}

/** Shows the privacy policy above whatever is on screen. */
export async function openPrivacy(alert: AlertService): Promise<void> {
  const { PrivacyPage } = await import('./privacy-page');
  await alert.createModal(PrivacyPage, {}, false, 'privacy');
}
