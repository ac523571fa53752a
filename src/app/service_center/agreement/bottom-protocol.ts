/*
 * Picks the words and links for an action by its number, sets the starting tick and leaves drawing
 * and tapping to AgreeLine. The ProtocolAgreement belongs to the screen around it: this component
 * writes to it once, in ngOnInit, and AgreeLine turns it afterwards. A later change of `type`
 * therefore changes the words but not the tick.
 */
import { Component, computed, inject, input, type OnInit } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { StorageService } from '@app/core/storage/storage-service';

import { AgreeLine, type ProtocolLink } from './agree-line';
import { ProtocolAgreement } from './protocol-agreement';

interface Protocol {
  prefix: string;
  links: ProtocolLink[];
}

const LOGIN = 5;
const { JIEDU, JINBI, BAOYUE } = ProtocolAgreement.CACHE_KEY;
/**
 * Type 3 has no entry and falls back to BAOYUE where the key is read. Types 1 and 4 share a key,
 * so an agreement remembered for one counts for the other.
 */
const CACHE_KEYS: Record<number, string> = { 1: JIEDU, 2: JINBI, 4: JIEDU };

/** The agreement line of an action: 1 publishing a tip, 2 buying coins, 3 subscribing to an expert, 5 logging in. */
@Component({
  selector: 'bottom-protocol-component',
  imports: [AgreeLine],
  template: `<agree-line [agreement]="protoCon()" [words]="protocol().prefix + '已阅读并同意'" [links]="protocol().links" />`,
  styles: `
    :host {
      display: block;
    }

    /* Stands above the button at the bottom of the page. */
    :host(.is-strip) {
      display: grid;
      justify-content: center;
      padding: 0 var(--k-3);
      background: var(--k-surface);
      box-shadow: 0 -1px 3px rgb(14 22 64 / 8%);
    }
  `,
  host: { '[class.is-strip]': 'type() < 4' },
})
export class BottomProtocolComponent implements OnInit {
  readonly #config = inject(AppConfig);
  readonly #storage = inject(StorageService);

  readonly protoCon = input.required<ProtocolAgreement>();
  readonly type = input(1);

  /**
   * Field initialisers run from top to bottom, so #config has to stand above this line.
   */
  readonly #protocolMap = protocols(this.#config.appName);
  /**
   * An unknown type gives a line without links instead of failing.
   */
  readonly protocol = computed<Protocol>(() => this.#protocolMap[this.type()] ?? { prefix: '', links: [] });

  ngOnInit(): void {
    // Inputs aren't set yet in the constructor, and reading a required one there would throw.
    const tick = this.#defaultTick(this.type());
    // Compared with undefined because false is a real answer; undefined leaves the tick as the
    // screen set it, which is true for a new ProtocolAgreement.
    if (tick !== undefined) this.protoCon().agree = tick;
  }

  /** Some shops want the user to tick by himself; nothing where the channel doesn't care. */
  #defaultTick(type: number): boolean | undefined {
    const config = this.#config;
    // The order matters: this flag beats a remembered agreement, and logging in returns on the
    // next line without a look at the storage.
    if (config.channel('agreementsUnticked')) return false;
    if (type === LOGIN) return config.isHuawei || config.channel('loginAgreement') ? false : undefined;
    // With the flag set, type 2 reads the JINBI key: a stored "1" starts ticked, an empty text
    // unticked.
    return config.channel('agreementsRemembered') ? this.#storage.get(CACHE_KEYS[type] ?? BAOYUE) !== '' : undefined;
  }
}

/**
 * The template adds "已阅读并同意" to each prefix, so type 2 reads "支付即代表已阅读并同意". Types 1 and 4 share
 * one object, so a change to it shows in both; they differ in that 4 isn't laid out as a strip.
 */
function protocols(appName: string): Record<number, Protocol> {
  const expert = { prefix: '我', links: [{ name: '《专家解读和推荐服务协议》', path: '/public/formalExpertProtocol' }] };
  return {
    1: expert,
    2: { prefix: '支付即代表', links: [{ name: `《${appName}金币服务协议》`, path: '/public/gold-protocol' }] },
    3: { prefix: '订阅即代表', links: [{ name: '《专家包月用户协议》', path: '/public/push-protocol' }] },
    4: expert,
    5: {
      prefix: '我',
      links: [
        { name: `《${appName}服务协议》`, path: '/public/protocol' },
        { name: '《隐私政策》', path: '/public/privacy' },
      ],
    },
  };
}
