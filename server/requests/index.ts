import type { StandIn } from '../stand-in.ts';
import { account } from './account.ts';
import { activities } from './activities.ts';
import { core } from './core.ts';
import { dataBasketball } from './data_basketball.ts';
import { dataFootball } from './data_football.ts';
import { devPage } from './dev-page.ts';
import { experts } from './experts.ts';
import { home } from './home.ts';
import { interpretations } from './interpretations.ts';
import { live } from './live.ts';
import { matchDetailBasketball } from './match_detail_basketball.ts';
import { matchDetailFootball } from './match_detail_football.ts';
import { matches } from './matches.ts';
import { messages } from './messages.ts';
import { models } from './models.ts';
import { serviceCenter } from './service_center.ts';
import { shell } from './shell.ts';
import { tips } from './tips.ts';
import { userCenter } from './user_center.ts';
import { vip } from './vip.ts';
import { vipModels } from './vip-models.ts';
import { wallet } from './wallet.ts';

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
  vipModels,
  wallet,
];
