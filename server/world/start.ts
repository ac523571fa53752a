import { pictureUrl } from '../pictures/pictures.ts';

/** What may show above the tab bar once it is open. */
export interface StartPopups {
  /** A line above the tab bar. */
  bottomTip?: string;
  /** An update, optional (1) or forced (2), and the installer's address. */
  pop?: { id: number; popType: 1 | 2; content?: string };
  url?: string;
  /** An ad with a picture or a text. It comes once (1), daily (2) or at its date (3). */
  adId?: number;
  popRule?: { triggerType: 1 | 2 | 3; triggerDate?: string };
  content?: string;
  picUrl?: string;
  /** Where a tap on the ad leads. */
  urlRedirect?: { redirectType: number; inner?: number; toId?: string | number };
}

/** What the server has to say when the app starts. Quiet until a test or a developer changes it. */
export interface StartSettings {
  /** Switch codes: the version's digits, the switch from 1 to 4, then 1 for on. An example: "81311". */
  startTypes: string[];
  /** Milliseconds between two live-score requests. */
  scoreFreq: number;
  /** The word for the Asian handicap. */
  asiaDesc: string;
  /** Start pictures; the second one is for tall screens. */
  record: { picUrl: string }[];
  /** The customer-service contact and what hangs on it. */
  promotion: Record<string, unknown>;
  /** "1" keeps the splash ad away from the next start on. */
  closeStartAd: string;
  popups: StartPopups;
  /** A version newer than the app's. */
  newVersion?: { version: string; url: string };
  /** Monthly subscriptions that end within three and within seven days. */
  expiring: { three: ExpiringSubscription[]; seven: ExpiringSubscription[] };
  /** What copied commands open, by their text with its marks. */
  commands: Record<string, { page: string; params: Record<string, unknown> }>;
}

export interface ExpiringSubscription {
  rssId: number;
  expertNickName: string;
  endTimeDesc: string;
  expertMemberId: number;
}

export function quietStart(): StartSettings {
  return {
    startTypes: [],
    scoreFreq: 10_000,
    asiaDesc: '让球',
    record: [],
    promotion: {
      tel: '4000000000',
      wxNumber: 'velqo-service',
      name: '小维',
      qrCode: pictureUrl('code', 'velqo-service'),
      email: 'service@example.com',
      time: '09:00~12:00 13:30~18:00',
      noWx: 0,
      regAd: false,
      vd: 1,
    },
    closeStartAd: '0',
    popups: {},
    expiring: { three: [], seven: [] },
    commands: { 'ðvelqo-expertð': { page: 'ExpertHomePage', params: { expertId: 800101 } } },
  };
}
