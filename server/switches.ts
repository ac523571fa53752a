/*
 * Turns optional features and disturbances of the server on and off by name while it runs. Each
 * entry of the table pairs its words with a function that writes straight into the world or the
 * faults, where the handlers find the change at their next answer. The class only remembers which
 * names are on; it does not look at the world, so a field changed elsewhere leaves isOn as it was.
 * Changes should therefore go through turn, which keeps the two together.
 */
import { DAY } from '../src/app/core/dates/spans.ts';
import type { Faults } from './faults.ts';
import { pictureUrl } from './pictures/pictures.ts';
import type { World } from './world/world.ts';

/**
 * Is told the wanted state instead of flipping the present one, so it can be called twice with the
 * same value.
 */
type Turn = (on: boolean, world: World, faults: Faults) => void;

/** What appears only now and then, by name: its words on the page /dev, and what turning it does. */
const SWITCHES = {
  startPicture: ['Start picture for two seconds', (on, { start }) => (start.record = on ? [{ picUrl: pictureUrl('scene', 'f1') }] : [])],
  update: ['Notice of a new version', (on, world) => offerUpdate(world, on ? 1 : undefined)],
  forcedUpdate: ['New version that has to be installed', (on, world) => offerUpdate(world, on ? 2 : undefined)],
  startAdvert: [
    'Advert after the start, once a day',
    (on, { start }) =>
      assign(start.popups, on, {
        adId: 71,
        popRule: { triggerType: 2 },
        picUrl: pictureUrl('banner', '新人七天会员体验'),
        urlRedirect: { redirectType: 1, inner: 104 },
      }),
  ],
  bottomTip: ['Line above the tab bar', (on, { start }) => assign(start.popups, on, { bottomTip: '绑定手机号，领取新人优惠券' })],
  loginPicture: [
    'Picture in the login popup',
    (on, { ads }) => (ads.login = on ? { picUrl: pictureUrl('banner', '登录领新人优惠券'), redirectType: 1, inner: 110 } : {}),
  ],
  floatingAdverts: [
    'Floating adverts: home tab, chat room',
    (on, { ads }) => {
      const advert = { isLogin: 1, closeType: 1, isClose: 1, redirectType: 1 } as const;
      // Passes the same fields for on and off, since assign reads from their keys what to take
      // away.
      assign(ads.float, on, {
        16: { ...advert, id: 16, picUrl: pictureUrl('entry', 'gift-outline'), inner: 109, title: '会员体验' },
        50: { ...advert, id: 50, picUrl: pictureUrl('entry', 'ribbon-outline'), inner: 1, title: '红人推荐' },
      });
    },
  ],
  diamondBanner: [
    'Diamond banner under interpretations',
    (on, { ads }) => (ads.footer = on ? { ad: 1, jdCanZs: 1, canZuanshi_Jd: 2, everyTimeCanZs_Jd: 5, nextZsNeedJd: 3 } : {}),
  ],
  expiringOrder: [
    "Notice that an expert's monthly order ends",
    (on, { start, experts, clock }) => {
      const expert = experts.all.find(({ level }) => level === 4);
      // Two days ahead on the world's clock, not the real one. Months count from 0, hence the 1
      // added below: from 30 January the notice reads 2月1日.
      const end = new Date(clock.now() + 2 * DAY);
      const order = { rssId: 60_900, expertNickName: expert?.nickName ?? '', expertMemberId: expert?.id ?? 0 };
      // Turned off, it leaves two empty lists, not a missing field.
      start.expiring = { three: on ? [{ ...order, endTimeDesc: `${end.getMonth() + 1}月${end.getDate()}日` }] : [], seven: [] };
    },
  ],
  worldCup: ['World cup on the home tab', (on, { activities }) => (activities.worldCup = on ? '12345' : '')],
  euroCup: ['Euro cup on the home tab', (on, { activities }) => (activities.euroCup = on ? '123456' : '0')],
  redPackets: [
    "Red packets after goals of today's football",
    (on, { activities, sports }) => {
      // Cleared even when turning on, so a second turn on a later day drops the matches of the
      // earlier one. Matches are picked only at this moment; those of the next day do not join by
      // themselves.
      activities.redPackets.clear();
      // Only matches whose league has no tier are taken.
      const matches = on ? sports.listOf(sports.today, 1).filter(({ league }) => !league.tier) : [];
      matches.forEach(({ matchId }) => activities.redPackets.add(matchId));
    },
  ],
  matchCoupon: [
    'Coupon for ten seconds on a match that has not begun',
    (on, { activities }) => (activities.matchCouponAfter = on ? 10 : undefined),
  ],
  freeTipCoupon: ['Coupon for opening a free tip', (on, { tips }) => (tips.couponForFree = on)],
  slow: ['Slow servers: three seconds for each answer', (on, _world, faults) => (faults.always.delay = on ? 3000 : undefined)],
  broken: [
    'Broken servers: no answer but errors',
    (on, _world, faults) => (faults.always.answer = on ? { status: 503, body: { errorMsg: '服务暂不可用' } } : undefined),
  ],
} satisfies Record<string, [words: string, turn: Turn]>;

/**
 * Taken from the table's keys, so a new entry is a valid name at once and a misspelt one does not
 * compile.
 */
export type SwitchName = keyof typeof SWITCHES;

/** On after a start by hand: what shows more of the app and stands in nobody's way. */
const FIRST_START: SwitchName[] = ['loginPicture', 'diamondBanner', 'redPackets', 'matchCoupon', 'freeTipCoupon'];

export class Switches {
  readonly #world: World;
  readonly #faults: Faults;
  readonly #on = new Set<SwitchName>();

  constructor(world: World, faults: Faults) {
    this.#world = world;
    this.#faults = faults;
  }

  /**
   * Built afresh at each call in the order of the table. Object.entries gives plain strings as
   * keys, hence the casts.
   */
  get all(): { name: SwitchName; words: string; isOn: boolean }[] {
    return Object.entries(SWITCHES).map(([key, [words]]) => ({ name: key as SwitchName, words, isOn: this.#on.has(key as SwitchName) }));
  }

  /**
   * Runs the function even if the switch already stands that way, which is how the red packets are
   * picked again for a new day.
   */
  turn(name: SwitchName, on = true): void {
    if (on) this.#on.add(name);
    else this.#on.delete(name);
    // The table keeps each function's own parameters, and many take no faults; as a Turn any of
    // them can be called with all three.
    const turn: Turn = SWITCHES[name][1];
    turn(on, this.#world, this.#faults);
  }

  /** By a name from outside; others change nothing. */
  toggle(name: unknown): void {
    // Looking the value up in the list lets it be of any type and yields a proper SwitchName.
    const found = this.all.find(one => one.name === name);
    if (found) this.turn(found.name, !found.isOn);
  }

  firstStart(): void {
    // Goes through turn, so these are also listed as on.
    FIRST_START.forEach(name => this.turn(name));
  }
}

/**
 * Type 2 is the version that has to be installed, and undefined withdraws the offer. Both update
 * switches write the same fields, so the later call decides what is offered.
 */
function offerUpdate({ start }: World, popType: 1 | 2 | undefined): void {
  const url = 'https://example.com/velqo';
  // The 1 only satisfies the type when withdrawing, as then just the keys pop and url count.
  assign(start.popups, !!popType, { pop: { id: 90, popType: popType ?? 1, content: '比分更新更快\n修复若干问题' }, url });
  start.newVersion = popType && { version: '9.0.0', url };
}

/** Sets the fields, or takes them away again. */
function assign<T extends object>(to: T, on: boolean, fields: Partial<T>): void {
  // Turning off deletes the fields and does not bring earlier values back. Without startAdvert,
  // popups loses adId, popRule, picUrl and urlRedirect but keeps a bottomTip set by another
  // switch.
  if (on) Object.assign(to, fields);
  else for (const field of Object.keys(fields)) Reflect.deleteProperty(to, field);
}
