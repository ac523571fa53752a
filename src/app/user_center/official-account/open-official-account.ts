import type { AlertService } from '@app/core/overlays/alert-service';

/** Offers a coupon for adding the customer service in WeChat. */
export async function openOfficialAccount(alertService: AlertService): Promise<void> {
  const { PageOfficialAccountComponent } = await import('./page-official-account');
  await alertService.createModal(PageOfficialAccountComponent);
}
