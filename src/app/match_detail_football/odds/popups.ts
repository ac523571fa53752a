import type { AlertService } from '@app/core/overlays/alert-service';
import type { OddsType } from '@app/core/sports/match-data-service';
import type { Id, RaceType } from '@app/core/sports/sport';

import type { OddsProvider } from './companies';

export interface OddsChangeInputs extends OddsProvider {
  sport: RaceType;
  matchId: Id;
  type: OddsType;
  leagueName?: string;
}

/** How one company changed its odds. */
export async function openOddsChange(alertService: AlertService, inputs: OddsChangeInputs): Promise<void> {
  const { OddsChangeComponent } = await import('./change/odds-change');
  await alertService.createModal(OddsChangeComponent, { ...inputs });
}

/** The companies that stand first in the europe list. Answers whether they were stored anew. */
export async function openProviderSetting(alertService: AlertService, inputs: { matchId: Id; type?: OddsType }): Promise<boolean> {
  const { ProviderSettingComponent } = await import('./pinned/provider-setting');
  const answer = await alertService.createModal<{ change?: boolean }>(ProviderSettingComponent, { ...inputs });
  return !!answer?.change;
}
