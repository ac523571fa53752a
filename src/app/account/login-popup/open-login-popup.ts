import type { LoginParams } from '@app/core/login/login-cache';
import type { AlertService } from '@app/core/overlays/alert-service';

/** Opens the login popup and answers once it is closed. Only the shell calls it: others ask `LoginCache` for a login. */
export async function openLoginPopup(alertService: AlertService, request: LoginParams = {}): Promise<void> {
  const { LoginPopComponent } = await import('./login-pop');
  await alertService.createModal(LoginPopComponent, { request }, false, 'login-pop');
}
