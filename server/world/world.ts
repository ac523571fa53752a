import { Activities } from './activities.ts';
import type { Ads } from './ads.ts';
import { Articles } from './articles.ts';
import { Buyers } from './buyers.ts';
import { Chat } from './chat.ts';
import { Clock } from './clock.ts';
import { Coupons } from './coupons.ts';
import type { ExpertApplyStatus } from '../../src/app/experts/apply/apply-types.ts';
import { Fans } from './fans.ts';
import { Feedback } from './feedback.ts';
import { ExpertPushes } from './expert-pushes.ts';
import { Experts } from './experts.ts';
import { History } from './history.ts';
import { Messages } from './messages.ts';
import { SentPictures } from './sent-pictures.ts';
import { Notes } from './notes.ts';
import { Models } from './models.ts';
import { Memberships } from './memberships.ts';
import { SetMeals } from './set-meals.ts';
import { Settlements } from './settlements.ts';
import { Shares } from './shares.ts';
import { Sports } from './sports.ts';
import { quietStart } from './start.ts';
import { Tips } from './tips.ts';
import { Users, tokenOf } from './users.ts';
import { Wallet } from './wallet.ts';
import { WindMarks } from './wind-marks.ts';
import { Withdrawals } from './withdrawals.ts';

/** The one world from which every answer is computed: what one screen changes, the others see. */
export class World {
  readonly clock: Clock;
  /** Leagues, teams, players, seasons and matches of both sports. */
  readonly sports: Sports;
  readonly experts: Experts;
  readonly users: Users;
  readonly wallet: Wallet;
  readonly withdrawals: Withdrawals;
  readonly coupons: Coupons;
  readonly activities: Activities;
  readonly chat: Chat;
  readonly tips: Tips;
  readonly articles: Articles;
  readonly buyers: Buyers;
  readonly settlements: Settlements;
  readonly expertPushes: ExpertPushes;
  readonly notes: Notes;
  /** By member id. */
  readonly expertApplications = new Map<number, ExpertApplyStatus>();
  readonly memberships: Memberships;
  readonly models: Models;
  readonly windMarks: WindMarks;
  readonly setMeals: SetMeals;
  readonly fans: Fans;
  readonly feedback: Feedback;
  readonly messages: Messages;
  readonly shares = new Shares();
  readonly sentPictures = new SentPictures();
  /** Users who show a match themselves, by the match. */
  readonly anchorsAtWork = new Map<number, Set<number>>();
  /** Start configuration and popups, as plain settings. */
  readonly start = quietStart();
  readonly ads: Ads = { float: {}, footer: {}, login: {} };

  constructor(seed = 1, begin?: number) {
    this.clock = new Clock(begin);
    this.sports = new Sports(this.clock);
    this.experts = new Experts(this.clock, seed);
    this.users = new Users(this.clock, seed);
    this.wallet = new Wallet(this.clock);
    this.withdrawals = new Withdrawals(this.clock, this.users);
    this.coupons = new Coupons(this.clock, this.users);
    this.activities = new Activities(this.clock, this.sports, this.coupons, this.wallet);
    this.chat = new Chat(this.clock, this.sports, this.users, seed);
    this.users.all.filter(({ level }) => level > 0).forEach(user => this.experts.admit(user));
    this.tips = new Tips(this.clock, this.sports, this.experts);
    this.sports.tipsOf = match => this.tips.countOn(match);
    this.experts.recordOf = expert => this.tips.recordOf(expert);
    this.articles = new Articles(this.clock, this.sports, this.experts, this.tips);
    this.buyers = new Buyers(this.clock, this.tips, this.articles);
    this.expertPushes = new ExpertPushes(this.clock, this.experts, this.users, this.articles);
    this.articles.isSentTo = (user, article) => this.expertPushes.isSentTo(user, article);
    this.notes = new Notes(this);
    this.messages = new Messages(this);
    this.feedback = new Feedback(this.clock, this.users);
    this.memberships = new Memberships(this.clock, this.users);
    this.models = new Models(this.clock, this.sports);
    this.windMarks = new WindMarks(this.clock, this.sports, this.tips, this.models);
    this.setMeals = new SetMeals(this.clock, this.users, this.experts);
    this.fans = new Fans(this);
    this.settlements = new Settlements(this);
    new History(this);
    const [first, second] = this.users.all;
    if (first) {
      this.sports.letFollow(tokenOf(first));
      this.experts.letFollow(first.memberId, 0.5);
    }
    if (second) this.experts.letFollow(second.memberId, 0.2);
  }
}
