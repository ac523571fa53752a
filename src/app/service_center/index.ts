import type { AlertService } from '@app/core/overlays/alert-service';

// Service center, help and agreements. What other areas may use of it.
export { AgreeLine, type ProtocolLink } from './agreement/agree-line';
export { BottomProtocolComponent } from './agreement/bottom-protocol';
export { ProtocolAgreement } from './agreement/protocol-agreement';

/** Shows the service agreement above whatever is on screen. */
export async function openProtocol(alert: AlertService): Promise<void> {
  const { ProtocolPage } = await import('./documents/protocol-page');
  await alert.createModal(ProtocolPage, {}, false, 'protocol');
}

/** Shows the privacy policy above whatever is on screen. */
export async function openPrivacy(alert: AlertService): Promise<void> {
  const { PrivacyPage } = await import('./documents/privacy-page');
  await alert.createModal(PrivacyPage, {}, false, 'privacy');
}
