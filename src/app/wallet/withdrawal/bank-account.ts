/*
 * Keeps the choices for a new bank account in signals, loads the lists they depend on, and builds
 * the part of the request that describes the account. The choices form a chain of bank, province,
 * city and branch, and a change at one link resets those after it through the same methods. Every
 * such change ends in chooseCity, which raises the shared counter and so makes lists still on
 * their way void. Before toRequest, the caller asks complaint and then hasCardNumber.
 */
import { computed, signal } from '@angular/core';

import type { BranchBank, DrawBank, DrawRegion } from '../money-types';
import type { NewBankWay, UserMoneyService } from '../user-money-service';

/**
 * A missing flag becomes NaN and so counts as not set; the text '1' counts as set.
 */
const isSet = (flag: number | undefined): boolean => Number(flag) === 1;
const withCode = (region: DrawRegion | undefined): string => (region ? `${region.name}:${region.code}` : '');

/** A bank account that isn't saved yet. Each choice clears what was chosen below it. */
export class BankAccount {
  readonly #money: Pick<UserMoneyService, 'findCitysByProvinceId' | 'findParkBank'>;
  /** Counts the changes, so that a late list doesn't stand under another choice. */
  #run = 0;

  readonly bank = signal<DrawBank | undefined>(undefined);
  readonly province = signal<DrawRegion | undefined>(undefined);
  readonly city = signal<DrawRegion | undefined>(undefined);
  readonly partBank = signal<BranchBank | undefined>(undefined);
  readonly citys = signal<DrawRegion[]>([]);
  readonly partBanks = signal<BranchBank[]>([]);
  /**
   * Stands outside the chain: another bank leaves the typed number as it is.
   */
  readonly backNo = signal('');

  readonly needSubBank = computed(() => isSet(this.bank()?.branchFlag));
  /**
   * Branches are listed by city, so a bank that needs a branch needs a province and city too,
   * whatever its provinceCityFlag says.
   */
  readonly needProvince = computed(() => this.needSubBank() || isSet(this.bank()?.provinceCityFlag));

  constructor(money: Pick<UserMoneyService, 'findCitysByProvinceId' | 'findParkBank'>) {
    this.#money = money;
  }

  chooseBank(bank: DrawBank | undefined): void {
    this.bank.set(bank);
    void this.chooseProvince(undefined);
  }

  async chooseProvince(province: DrawRegion | undefined): Promise<void> {
    this.province.set(province);
    this.citys.set([]);
    void this.chooseCity(undefined);
    if (!province) return;
    // Read only after chooseCity has raised the counter, which it does before it returns. Read
    // earlier, the number would never match and each list of cities would be dropped.
    const run = this.#run;
    const answer = await this.#money.findCitysByProvinceId(province.id).catch(() => undefined);
    if (run !== this.#run) return;
    if (answer?.success === true) this.citys.set(answer.provinces ?? []);
    // Picking the same one again would be no change.
    else this.province.set(undefined);
  }

  async chooseCity(city: DrawRegion | undefined): Promise<void> {
    const run = ++this.#run;
    this.city.set(city);
    this.partBank.set(undefined);
    this.partBanks.set([]);
    const bank = this.bank();
    if (!city || !bank) return;
    // A failed request becomes undefined and is treated like a refused one. The city is then
    // cleared only if the bank needs a branch; otherwise it is good enough without the list.
    const answer = await this.#money.findParkBank(city.id, bank.id).catch(() => undefined);
    if (run !== this.#run) return;
    if (answer?.success === true) this.partBanks.set(answer.parkBanks ?? []);
    else if (this.needSubBank()) this.city.set(undefined);
  }

  /**
   * Gives the first problem only. The length test is a rough one: twelve digits pass here and fail
   * in hasCardNumber.
   */
  complaint(): string | undefined {
    if (this.backNo().length < 10) return '请输入正确的银行卡号';
    if (!this.bank()) return '请选择银行';
    if (this.needSubBank() && !this.partBank()) return '请选择支行';
    if (this.needProvince() && !(this.province() && this.city())) return '请选择城市';
    return undefined;
  }

  /** The number is looked at closely only when all else is right. */
  hasCardNumber(): boolean {
    return /^\d{16,19}$/.test(this.backNo());
  }

  /**
   * Checks nothing itself: whatever wasn't chosen goes out as empty text.
   */
  toRequest(): NewBankWay {
    const bank = this.bank();
    return {
      bankCode: bank?.bankCode || bank?.id || '',
      bank: bank?.receiveBank ?? '',
      bankCard: this.backNo(),
      province: withCode(this.province()),
      city: withCode(this.city()),
      partBank: this.partBank()?.name ?? '',
    };
  }
}
