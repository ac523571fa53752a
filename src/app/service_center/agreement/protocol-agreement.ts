import { signal } from '@angular/core';

const TIP_MS = 2000;

/** Whether the user agrees to what stands beside the action button. Each screen has its own. */
export class ProtocolAgreement {
  /** Local-storage keys that remember an agreement once the purchase has gone through. */
  static readonly CACHE_KEY = {
    JIEDU: 'PROTOCOL_JIEDU_CACHE_KEY',
    JINBI: 'PROTOCOL_JINBI_CACHE_KEY',
    BAOYUE: 'PROTOCOL_BAOYUE_CACHE_KEY',
  } as const;

  readonly #agree = signal(true);
  readonly #showTip = signal(false);
  #timer?: ReturnType<typeof setTimeout>;

  get agree(): boolean {
    return this.#agree();
  }
  set agree(agree: boolean) {
    this.#agree.set(agree);
  }

  get showTip(): boolean {
    return this.#showTip();
  }

  /** Asks for the tick, until two seconds after the last call. */
  toShowTip(): void {
    clearTimeout(this.#timer);
    this.#showTip.set(true);
    this.#timer = setTimeout(() => this.#showTip.set(false), TIP_MS);
  }
}
