import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';

import { VipService } from '../vip-service';
import { openVipIntroduce } from './vip-introduce';
import { largeRights, MODELS, moreRights, OWN_MODELS, OWN_MORE, type VipRight, WARNINGS } from './vip-rights';

/** What the membership gives. Each right leads to the page or popup that shows it. */
@Component({
  selector: 'vip-info',
  imports: [NgTemplateOutlet, Icon, RfcDirective],
  templateUrl: './vip-info.html',
  styleUrl: './vip-info.css',
})
export class VipInfoComponent {
  readonly #nav = inject(NavService);
  readonly #alert = inject(AlertService);
  readonly #vip = inject(VipService);
  protected readonly config = inject(AppConfig);

  /** False for members of the level before the one on sale: they have rights of their own. */
  readonly showNewVipCt = input(false);

  protected readonly windMarksPerDay = this.#vip.windMarksPerDay;
  protected readonly largeRights = largeRights;
  protected readonly moreRights = moreRights;
  protected readonly warnings = WARNINGS;
  protected readonly models = MODELS;
  protected readonly ownModels = OWN_MODELS;
  protected readonly ownMore = OWN_MORE;

  constructor() {
    void this.#vip.initUnlockInfo();
  }

  protected open({ page, params, weal }: VipRight): void {
    if (weal) openVipIntroduce(this.#alert, weal);
    else if (page) void this.#nav.push(page, params);
  }
}
