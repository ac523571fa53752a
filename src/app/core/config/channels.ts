/** What sales channels do otherwise than the rest. Screens ask by name: `config.channel('takesNoFeedback')`. */
const CHANNELS = {
  iosMain: [2335034],
  yyb: [2335713],
  oppo: [2335047],
  brenvik: [2335723, 2335713],
  korvana: [2335607],
  pro: [2335040, 2335045, 2335083, 2335042, 2335124, 2335373, 2335349],
  /** Shops that want agreements to start unticked, and no odds beside the match's data. */
  strictShop: [2335083, 2335607, 2335349, 2335375, 2335045],
  /** Show the product's information pages in the app itself, all others its web pages. */
  ownPages: [2335607, 2335375],
  extraHost: [2335048],
  /** Tells the start which advert brought the user. */
  advertTrack: [2335083],

  /** The login popup has a line of agreements, which each way to log in asks for. */
  loginAgreement: [2335040, 2335356],
  smsLoginUnticked: [2335356],
  noSocialLogin: [2335241],
  /** Every agreement starts unticked. */
  agreementsUnticked: [2335040],
  /** An agreement starts ticked only after the first purchase of its kind. */
  agreementsRemembered: [2335607, 2335375],

  takesNoFeedback: [2335241],
  vipContact: [2335240],
  /** An author's name doesn't lead to his page. */
  closedExperts: [2335111, 2335110],
} satisfies Record<string, number[]>;

export type Channel = keyof typeof CHANNELS;

/** Channels compare by value: the deployment record writes them as text. */
export const isChannel = (agentId: number | string, ...channels: Channel[]): boolean =>
  channels.some(channel => CHANNELS[channel].some(id => id === Number(agentId)));
