import { BASKETBALL, type RaceType } from '@app/core/sports/sport';

export interface Gift {
  /** What it is called on the wire and in the server's configuration. */
  code: string;
  name: string;
  path: string;
  /** The strip of its animation: 20 frames side by side. */
  sprite: string;
}

export type GiftTable = Readonly<Record<string, Gift>>;

export interface GiftRule {
  /** Which chat levels may give it, such as ">=5". */
  code: string;
  /** The name of the level it needs. */
  text: string;
}

export type GiftConfig = Readonly<Record<string, GiftRule | undefined>>;

const table = (names: Record<string, string>): GiftTable =>
  Object.fromEntries(
    Object.entries(names).map(([code, name]) => {
      const file = `assets/img/chatRoomGift/${code}`;
      return [code, { code, name, path: `${file}.png`, sprite: `${file}_sprite.png` }];
    }),
  );

export const FootballGiftTable = table({
  flower: '鲜花',
  clap: '掌声',
  horn: '助威喇叭',
  whistle: '金哨',
  boot: '金靴',
  glove: '金手套',
  cup: '奖杯',
  rocket: '火箭',
});
export const BasketballGiftTable = table({
  flower: '鲜花',
  clap: '掌声',
  horn: '助威喇叭',
  hoop: '空心入网',
  sneaker: '战靴',
  ring: '总冠军戒指',
  cup: '奖杯',
  rocket: '火箭',
});

/** What can be given in a room: the gifts of its sport that the server knows. */
export function initGiftMap(sport: RaceType, config: GiftConfig): GiftTable {
  const gifts = Object.values(sport === BASKETBALL ? BasketballGiftTable : FootballGiftTable);
  return Object.fromEntries(gifts.filter(({ code }) => config[code]).map(gift => [gift.code, gift]));
}

const COMPARE: Readonly<Record<string, ((level: number, wanted: number) => boolean) | undefined>> = {
  '>=': (level, wanted) => level >= wanted,
  '<=': (level, wanted) => level <= wanted,
  '>': (level, wanted) => level > wanted,
  '<': (level, wanted) => level < wanted,
  '==': (level, wanted) => level === wanted,
  '!=': (level, wanted) => level !== wanted,
};

/** Whether a chat level meets the condition of a gift. */
export function parseCondition(config: GiftConfig | undefined, code: string, level: number): boolean {
  const condition = config?.[code]?.code;
  if (!condition || !level) return false;
  const operator = /[<>=!]+/.exec(condition)?.[0] ?? '';
  const compare = COMPARE[operator];
  if (!compare) console.error(`Unsupported operator: ${operator}`);
  return compare?.(level, parseFloat(condition.replace(operator, '').trim())) ?? false;
}
