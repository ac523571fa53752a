import type { StandIn } from '../answering.ts';
import { account } from './account/index.ts';
import { activities } from './activities/index.ts';
import { core } from './core/index.ts';
import { dataBasketball } from './data_basketball/index.ts';
import { dataFootball } from './data_football/index.ts';
import { devPage } from './dev-page.ts';
import { experts } from './experts/index.ts';
import { home } from './home/index.ts';
import { interpretations } from './interpretations/index.ts';
import { live } from './live/index.ts';
import { matchDetailBasketball } from './match_detail_basketball/index.ts';
import { matchDetailFootball } from './match_detail_football/index.ts';
import { matches } from './matches/index.ts';
import { messages } from './messages/index.ts';
import { models } from './models/index.ts';
import { serviceCenter } from './service_center/index.ts';
import { shell } from './shell/index.ts';
import { tips } from './tips/index.ts';
import { userCenter } from './user_center/index.ts';
import { vip } from './vip/index.ts';
import { wallet } from './wallet/index.ts';

/** One file of requests for each area of the app. */
export const requests: ((server: StandIn) => void)[] = [
  account,
  activities,
  core,
  dataBasketball,
  dataFootball,
  devPage,
  experts,
  home,
  interpretations,
  live,
  matchDetailBasketball,
  matchDetailFootball,
  matches,
  messages,
  models,
  serviceCenter,
  shell,
  tips,
  userCenter,
  vip,
  wallet,
];
