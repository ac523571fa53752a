/*
 * Lets the user withdraw to a bank card, switching between the form for a saved card, the list of
 * saved cards and the entry of a new one. Two flags, isNew and openSecond, decide between these,
 * and way tells the submit which card counts. DrawForm checks amount and code, BankAccount the new
 * card, and DrawRequests sends. The parent gets the result through finish and calls back() before
 * it leaves the page.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';

import { accepted } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { TextField } from '@app/ui/fields/text-field';
import { Icon } from '@app/ui/icon/icon';

import type { DrawInfo, DrawMoneyWay } from '../money-types';
import { UserMoneyService } from '../user-money-service';
import { BankAccount } from './bank-account';
import { DrawFields } from './draw-fields';
import { DrawForm } from './draw-form';
import { type Drawn, DrawRequests } from './draw-requests';
import { SavedWay } from './saved-way';

/** Draws money to a bank card: one that was used before, or a new one. */
@Component({
  selector: 'page-draw-money-bank',
  imports: [DrawFields, TextField, Icon, SavedWay, IonItem, IonItemSliding, IonItemOptions, IonItemOption],
  templateUrl: './draw-money-bank.html',
  styleUrl: './draw-way.css',
})
export class DrawMoneyBankComponent {
  readonly #money = inject(UserMoneyService);
  readonly #requests = inject(DrawRequests);
  readonly #alert = inject(AlertService);

  readonly drawInfo = input.required<DrawInfo>();
  readonly drawType = input.required<number | string>();
  readonly finish = output<Drawn>();

  protected readonly draw = new DrawForm(this.drawInfo);
  /**
   * Fields are set from top to bottom, so this must stay below #money.
   */
  protected readonly account = new BankAccount(this.#money);
  /**
   * Accounts whose drawWay is 0 or missing count as bank cards. The list is writable, so that a
   * deleted card vanishes at once; a new drawInfo replaces it with the server's.
   */
  protected readonly userBanks = linkedSignal(() => this.drawInfo().userBanks?.filter(({ drawWay }) => !Number(drawWay)) ?? []);
  /** The saved card in use. */
  protected readonly userBank = linkedSignal<DrawMoneyWay[], DrawMoneyWay | undefined>({
    source: this.userBanks,
    // Keeps the card in use while the list still has it. With 3 and 7 listed and 7 in use,
    // removing 7 leaves 3; an empty list leaves undefined.
    computation: (banks, before) => banks.find(({ id }) => id === before?.value?.id) ?? banks[0],
  });
  /** A new card is typed instead; the one in use stays chosen behind it. */
  protected readonly isNew = signal(false);
  /**
   * Undefined also when no card is saved, so the submit then takes the new account even if isNew
   * is false.
   */
  protected readonly way = computed(() => (this.isNew() ? undefined : this.userBank()));
  protected readonly openSecond = signal(false);

  protected selectBank(way: DrawMoneyWay): void {
    this.userBank.set(way);
    this.isNew.set(false);
    this.openSecond.set(false);
  }

  protected addNewBank(): void {
    this.isNew.set(true);
    this.openSecond.set(false);
  }

  /**
   * A select's value is text, so ids are compared as text: '12' finds 12. No match gives
   * undefined, which BankAccount takes as clearing the choice.
   */
  protected find<T extends { id: number }>(list: T[] | undefined, event: Event): T | undefined {
    const { value } = event.target as HTMLSelectElement;
    return list?.find(({ id }) => String(id) === value);
  }

  protected readonly deleteMemberDrawMoneyWay = oneAtATime(async (way: DrawMoneyWay) => {
    try {
      accepted(await this.#money.deleteMemberDrawMoneyWay(way.id, this.drawType()), '解除银行卡绑定失败，请稍后重试');
    } catch (error) {
      void tellFailure(this.#alert, error, undefined, '解除银行卡绑定失败，请稍后重试');
      return;
    }
    // Must be read before the list shrinks: afterwards userBank has already moved on to another
    // card and the comparison would fail.
    const wasInUse = this.way()?.id === way.id;
    this.userBanks.update(banks => banks.filter(({ id }) => id !== way.id));
    // Deleting the card in use opens the list if others remain, and deleting the last one closes
    // it. If another card is in use, the view stays as it is.
    const isLast = this.userBanks().length === 0;
    // Who has gone back to the form meanwhile sees which card takes its place.
    if (wasInUse || isLast) this.openSecond.set(!isLast);
  });

  protected readonly drawMoneySubmit = oneAtATime(async () => {
    const way = this.way();
    // Problems with a new card come before those of code and amount; a saved card skips the
    // account checks.
    const complaint = (way ? undefined : this.account.complaint()) ?? this.draw.complaint();
    // A new number of twelve digits raises no complaint but fails hasCardNumber, so the fallback
    // text below is shown.
    if (complaint || !(way || this.account.hasCardNumber())) {
      void this.#alert.msg(complaint ?? '银行卡号错误');
      return;
    }
    const drawn = await this.#requests.send(this.draw, this.drawType(), request =>
      way ? this.#money.drawMoney(way.id, request) : this.#money.newDrawMoney(this.account.toRequest(), request),
    );
    if (drawn) this.finish.emit(drawn);
  });

  /** One step back inside the form; false when the page itself is to be left. */
  back(): boolean {
    if (this.openSecond()) {
      this.openSecond.set(false);
      return true;
    }
    // Without saved cards there is no list to return to, so the parent may leave the page.
    if (!this.isNew() || this.userBanks().length === 0) return false;
    this.isNew.set(false);
    this.openSecond.set(true);
    return true;
  }
}
