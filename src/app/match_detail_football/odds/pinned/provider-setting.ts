/*
 * Lets the user pick and order the companies pinned to the top. It works on two lists, the pinned
 * and the offered ones, and moves companies between them as they are added or removed. These
 * changes stay in the component until confirmSetting() hands the pinned list to PinnedCompanies;
 * close() then tells the opener whether that ever happened.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { IonReorderGroup } from '@ionic/angular/ion-reorder-group';

import { sportsData } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { MatchDataService, type OddsType } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import { type OddsProvider, withoutAverage } from '../companies';
import { MOST_PINNED, PinnedCompanies } from './pinned-companies';

/** 定制机构: the companies that stand first in the europe list. Only 完成 stores them. */
@Component({
  selector: 'provider-setting',
  imports: [IonReorder, IonReorderGroup, Icon, Sheet],
  templateUrl: './provider-setting.html',
  styleUrl: './provider-setting.css',
})
export class ProviderSettingComponent implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly #alertService = inject(AlertService);
  readonly #pinned = inject(PinnedCompanies);

  readonly matchId = input.required<Id>();
  readonly type = input<OddsType>(1);
  readonly modalId = input<string>();

  /**
   * Starts as the very array that the shared service holds. The updates below therefore build new
   * arrays instead of changing it in place, or unconfirmed edits would leak into the service.
   */
  protected readonly topList = signal(this.#pinned.list());
  protected readonly providerList = signal<readonly OddsProvider[]>([]);
  protected readonly edit = signal(false);
  /**
   * Once set it stays set, so edits dropped after a confirmation do not hide that something was
   * stored.
   */
  #hasChange = false;

  ngOnInit(): void {
    void this.#getOddsCompany();
  }

  protected addTop(company: OddsProvider): void {
    // Checked before anything moves: with ten pinned, an eleventh is refused and both lists stay
    // as they are.
    if (this.topList().length >= MOST_PINNED) {
      void this.#alertService.msg('最多只能添加10个公司哦~');
      return;
    }
    this.edit.set(true);
    this.topList.update(list => [...list, company]);
    // Compares by object identity, so the company passed in must be the object from the list, not
    // a copy.
    this.providerList.update(list => list.filter(other => other !== company));
  }

  protected deleteTop(company: OddsProvider): void {
    this.topList.update(list => list.filter(other => other !== company));
    this.providerList.update(list => [company, ...list]);
  }

  protected drop({ from, to, complete }: { from: number; to: number; complete: (moved: boolean) => unknown }): void {
    // The list itself is drawn anew in its new order.
    complete(false);
    this.topList.update(list => {
      const moved = [...list];
      // The inner splice runs first, so the target index counts in the shortened list. Moving 0 to
      // 2 in A, B, C takes out A, leaves B, C and inserts at 2: B, C, A.
      moved.splice(to, 0, ...moved.splice(from, 1));
      return moved;
    });
  }

  protected confirmSetting(): void {
    this.#pinned.save(this.topList());
    this.edit.set(false);
    this.#hasChange = true;
  }

  protected close(): void {
    void this.#alertService.closeDialog(this.modalId(), { change: this.#hasChange });
  }

  async #getOddsCompany(): Promise<void> {
    try {
      const answer = sportsData(await this.#data.queryAllCompany<OddsProvider>(this.matchId(), this.type()));
      // Ids are compared as text, so a stored 7 matches an answered '7'. The pinned list is read
      // after the answer has come, so companies pinned up to then count too.
      const pinned = new Set(this.topList().map(({ providerId }) => String(providerId)));
      this.providerList.set(withoutAverage(answer?.list).filter(({ providerId }) => !pinned.has(String(providerId))));
    } catch (error) {
      void tellFailure(this.#alertService, error);
    }
  }
}
