import { inject, Injectable, signal } from '@angular/core';

import { StorageService } from '@app/core/storage/storage-service';

/** What a game tab shows: whose odds, and which kind of them. */
export interface TabSetting {
  provider: { description: string; oddsCompany: number };
  /** Football: 1 欧指, 2 让球, 3 进球数. Basketball: 1 让分, 2 大小分, 3 胜负. */
  oddsType: number;
}

export interface BkListSetting {
  /** By game code as text; the followed tab takes "0". */
  settingByTab: Readonly<Record<string, TabSetting | undefined>>;
  /** The user has confirmed the settings once. */
  changed: boolean;
  stickFocusMatches: boolean;
  showRank: boolean;
}

export interface FtListSetting extends BkListSetting {
  /** How goals and red cards are told: 1 sound, 2 vibration, 3 banner. */
  goalTip: readonly number[];
  redCardTip: readonly number[];
  tipForFocusMatchesOnly: boolean;
  showYcard: boolean;
}

export interface MatchListSetting {
  /** Football. */
  settingJson: FtListSetting;
  /** Basketball. */
  bkSettingJson: BkListSetting;
}

const KEY = 'match_list_setting';

const tab = (oddsCompany = 0, description = ''): TabSetting => ({ provider: { description, oddsCompany }, oddsType: 1 });

const FOOTBALL_DEFAULTS: FtListSetting = {
  settingByTab: { 0: tab(), 407: tab(6, '竞彩官方'), 405: tab(), 401: tab() },
  changed: false,
  goalTip: [1, 3],
  redCardTip: [3],
  stickFocusMatches: true,
  tipForFocusMatchesOnly: true,
  showYcard: true,
  showRank: true,
};

/** A stored record without these lists tells nothing. */
const NO_TIPS: Partial<FtListSetting> = { goalTip: [], redCardTip: [] };

const BASKETBALL_DEFAULTS: BkListSetting = {
  settingByTab: { 0: tab(), 406: tab(5, '竞彩官方') },
  changed: false,
  stickFocusMatches: true,
  showRank: true,
};

/**
 * The user's settings of the score lists. A changed record takes the place of the old one, so whoever reads it here is
 * drawn anew; it lasts until `reset` unless it is saved.
 */
@Injectable({ providedIn: 'root' })
export class SettingService {
  readonly #storage = inject(StorageService);
  readonly #setting = signal(this.#stored());

  get setting(): MatchListSetting {
    return this.#setting();
  }

  changeFootball(fields: Partial<FtListSetting>): void {
    this.#setting.update(setting => ({ ...setting, settingJson: { ...setting.settingJson, ...fields } }));
  }
  changeBasketball(fields: Partial<BkListSetting>): void {
    this.#setting.update(setting => ({ ...setting, bkSettingJson: { ...setting.bkSettingJson, ...fields } }));
  }

  initFbSetting(): FtListSetting {
    this.changeFootball(FOOTBALL_DEFAULTS);
    return FOOTBALL_DEFAULTS;
  }
  initBkSetting(): BkListSetting {
    this.changeBasketball(BASKETBALL_DEFAULTS);
    return BASKETBALL_DEFAULTS;
  }

  /** Back to what is stored: changes that were not saved are gone. */
  reset(): void {
    this.#setting.set(this.#stored());
  }

  saveDefaultSetting(): void {
    this.#storage.set(KEY, JSON.stringify(this.setting));
  }

  #stored(): MatchListSetting {
    const { settingJson, bkSettingJson } = parse(this.#storage.get(KEY));
    return {
      settingJson: settingJson
        ? // What the football tabs show is not the user's choice.
          { ...FOOTBALL_DEFAULTS, ...NO_TIPS, ...settingJson, settingByTab: FOOTBALL_DEFAULTS.settingByTab }
        : FOOTBALL_DEFAULTS,
      bkSettingJson: { ...BASKETBALL_DEFAULTS, ...bkSettingJson },
    };
  }
}

function parse(text: string): { settingJson?: Partial<FtListSetting>; bkSettingJson?: Partial<BkListSetting> } {
  try {
    return (JSON.parse(text || '{}') as ReturnType<typeof parse> | null) ?? {};
  } catch {
    return {};
  }
}
