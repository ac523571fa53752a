/*
 * Shows the saved bank cards over the charge page and works directly on that page's `ChargeForm`.
 * What is typed goes straight into the form's `bankCard`, and a deletion rebuilds the form's card
 * list. Choosing a card changes nothing here: the sheet closes with a `CardChoice`, and the opener
 * applies it.
 */
import { Component, inject, input } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { TextField } from '@app/ui/fields/text-field';
import { Sheet } from '@app/ui/sheet/sheet';

import type { SavedChargeWay } from '../money-types';
import { UserMoneyService } from '../user-money-service';
import { cardEnd, cardKind, type ChargeForm } from './charge-form';

/** The sheet's answer: a saved card, or the number that was typed. */
export interface CardChoice {
  /**
   * Absent when the user adds a typed number; the number itself isn't in the answer but in the
   * form's `bankCard`.
   */
  card?: SavedChargeWay;
}

/** The member's bank cards for top-ups: choose, add, delete. */
@Component({
  selector: 'bank-cards-sheet',
  imports: [Sheet, TextField],
  template: `
    @let charge = form();
    <k-sheet heading="管理银行卡" (dismiss)="close()">
      <h3 class="k-sec">添加银行卡</h3>
      <k-text-field placeholder="请输入银行卡号" inputmode="numeric" [maxlength]="25" [(value)]="charge.bankCard">
        <button class="k-text-btn" type="button" (click)="close({})">添加</button>
      </k-text-field>
      @if (charge.chargeModels().length > 0) {
        <h3 class="k-sec">我的银行卡</h3>
        <div class="k-options">
          @for (card of charge.chargeModels().slice(0, 3); track card.id) {
            <div class="k-cell">
              <button class="card" [class.is-on]="card === charge.chargeModel() && charge.chargeType() === 3" (click)="close({ card })">
                <b>尾号{{ end(card) }}</b>
                <span class="k-cut">{{ card.bankName }} {{ kind(card) }}</span>
              </button>
              <button class="k-text-btn k-cell-end" (click)="remove(card)">删除</button>
            </div>
          }
        </div>
      }
    </k-sheet>
  `,
  styles: `
    .k-sec {
      margin-bottom: var(--k-2);
      font-size: var(--k-fs-body);
    }

    .card {
      display: grid;
      flex: 1;
      min-width: 0;
      min-height: 60px;
      align-content: center;
      background: none;
      font: inherit;
      text-align: left;
      color: inherit;
    }

    .card span {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }

    .card.is-on b {
      color: var(--k-brand);
    }
  `,
})
class BankCardsSheet {
  readonly #alert = inject(AlertService);
  readonly #money = inject(UserMoneyService);
  readonly form = input.required<ChargeForm>();
  readonly modalId = input('');

  protected readonly end = cardEnd;
  protected readonly kind = cardKind;

  /**
   * Asks first, then deletes. The question rejects when it isn't confirmed, so both outcomes are
   * turned into a boolean and a refusal ends here without an error message.
   */
  protected readonly remove = oneAtATime(async (card: SavedChargeWay) => {
    const question = { msg: `您确认要删除尾号 (${cardEnd(card)}) 的银行卡吗`, close: '取消', submit: '确认删除' };
    if (
      !(await this.#alert.alert(question).then(
        () => true,
        () => false,
      ))
    )
      return;
    try {
      const { chargeModels } = accepted(await this.#money.removeMemberChargeWay(card.id));
      // The server's answer replaces the whole list. If the deleted card was the one in use, the
      // form falls back to the first remaining card; a channel already chosen stays. An answer
      // without a list counts as an empty one.
      this.form().selectDefaultChargeType(chargeModels);
      // With no cards left the sheet closes without a choice, so the opener leaves the channel as
      // it is.
      if (this.form().chargeModels().length === 0) this.close();
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  });

  /**
   * Without an argument the sheet is merely dismissed; `{}` means the typed number, `{ card }` a
   * saved card.
   */
  protected close(choice?: CardChoice): void {
    void this.#alert.closeDialog(this.modalId(), choice);
  }
}

/**
 * Resolves with undefined when the sheet is dismissed. Typing and deletions have reached `form` by
 * then, so they outlast a dismissal.
 */
export function openBankCards(alertService: AlertService, form: ChargeForm): Promise<CardChoice | undefined> {
  return alertService.createModal(BankCardsSheet, { form }, true, 'bank-cards');
}
