import type { Promotion } from '../../src/app/core/config/promotion.ts';
import type { EndingSubscription } from '../../src/app/core/start/app-start-confirm.ts';
import type { StartConfig } from '../../src/app/core/start/start-service.ts';
import type { StartNotices } from '../../src/app/shell/popups/tabs-service.ts';
import { pictureUrl } from '../pictures/pictures.ts';

/** What the server has to say when the app starts. Quiet until a test or a developer changes it. */
export interface StartSettings extends Required<Omit<StartConfig, 'startRecord'>> {
  /** The word for the Asian handicap. */
  asiaDesc: string;
  /** Start pictures; the second one is for tall screens. */
  record: { picUrl: string }[];
  /** The customer-service contact and what hangs on it. */
  promotion: Partial<Promotion>;
  /** "1" keeps the splash ad away from the next start on. */
  closeStartAd: string;
  popups: StartNotices;
  /** A version newer than the app's. */
  newVersion?: { version: string; url: string };
  /** Monthly subscriptions that end within three and within seven days. */
  expiring: Record<'three' | 'seven', EndingSubscription[]>;
  /** What copied commands open, by their text with its marks. */
  commands: Record<string, { page: string; params: Record<string, unknown> }>;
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
