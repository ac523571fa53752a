/*
 * Runs the red-packet rain of one goal as a chain of timers: joining starts the countdown, the
 * countdown starts the rain, and the end of the rain leads to the result. Each opened packet asks
 * the service for one award, and the computed values add the awards up by kind. The state signal
 * tells the template which phase to show. Timers made through #every and #after end with the
 * component, and the service stays locked against another rain until then.
 */
import { Component, computed, DestroyRef, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { SECOND } from '@app/core/dates/spans';
import { Events } from '@app/core/events/events';
import type { ApiAnswer } from '@app/core/http/answers';
import { isLost, NETWORK_ERROR_MSG } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';
import { CouponService } from '@app/wallet';

import { MatchRedPacketsService, type PrizeKind, type RedPacketAward } from './match-red-packets-service';
import { prizeRows } from './prize-rows';

interface Packet {
  id: number;
  /** From the left, in percent of the area. */
  left: number;
  opened: boolean;
}

/**
 * All in milliseconds. A packet lives 4000 and a new one comes every 500, so about eight are in
 * the list at a time.
 */
const MS = { untilRain: 100, betweenPackets: 500, packet: 4000, opened: 500, untilResult: 2000, untilClosed: 1000 };
const ICONS: Record<number, IconName> = { 1: 'ticket-outline', 2: 'ticket-outline', 3: 'coin' };

/** The rain of one goal: three seconds to get ready, ten of falling packets, and what was in them. */
@Component({
  selector: 'match-red-packets',
  imports: [Icon, IonContent],
  templateUrl: './match-red-packets.html',
  styleUrl: './match-red-packets.css',
})
export class MatchRedPacketsComponent implements OnInit {
  readonly #service = inject(MatchRedPacketsService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #coupons = inject(CouponService);

  readonly matchId = input<string>();
  readonly goalCount = input<string>();

  protected readonly state = signal<'ready' | 'rain' | 'result'>('ready');
  protected readonly timeCount = signal(3);
  protected readonly redPacketTimeCount = signal(10);
  protected readonly redPacketCount = signal(0);
  protected readonly packets = signal<readonly Packet[]>([]);
  /**
   * True until #join has looked, so a user who is logged in is not taken for a guest at first.
   */
  protected readonly logined = signal(true);
  protected readonly kinds = signal<readonly PrizeKind[]>([]);
  readonly #awards = signal<readonly RedPacketAward[]>([]);
  readonly #answered = signal(0);
  /** An answer is on its way or got lost: there may be more prizes than those shown. */
  protected readonly lacksAnswers = computed(() => this.#answered() < this.redPacketCount());

  protected readonly counts = computed(() =>
    this.kinds().map(kind => {
      const own = this.#awards().filter(({ winningType }) => winningType === kind.index);
      // Number() keeps the sum arithmetic if a count arrives as text: 2 and 5 make 7, not 25.
      return { ...kind, icon: iconOf(kind.index), count: own.reduce((sum, { winningGiftNum }) => sum + Number(winningGiftNum), 0) };
    }),
  );
  protected readonly prizes = computed(() => prizeRows(this.kinds(), this.#awards()).map(row => ({ ...row, icon: iconOf(row.index) })));

  /**
   * Stays true after a refusal too, so a later login does not try again. A guest never sets it,
   * which lets loginSuccess start the join.
   */
  #joining = false;
  #closed = false;
  #lastPacket = 0;
  readonly #timers = new Set<ReturnType<typeof setInterval>>();

  constructor() {
    const login = inject(Events).subscribe('loginSuccess', () => void this.#join());
    const life = inject(DestroyRef);
    inject(AppStartConfirm).waitFor(new Promise(left => life.onDestroy(left)));
    life.onDestroy(() => {
      this.#closed = true;
      // Otherwise a login after the page is gone would still join the rain.
      login.unsubscribe();
      // The set holds timeouts as well; clearInterval ends both, since browsers number them from
      // one list.
      this.#timers.forEach(clearInterval);
      this.#service.toUnlockRain();
      // What was won until now is there soon.
      if (this.state() === 'rain') setTimeout(() => this.#refreshCoupons(), MS.untilResult);
    });
  }

  /**
   * The inputs have no values yet in the constructor, so joining starts here.
   */
  ngOnInit(): void {
    // The service has locked already when it opened this page itself; a page reached in another
    // way needs it here.
    this.#service.toLockRain();
    if (this.matchId() && this.goalCount()) void this.#join();
    else this.close();
  }

  protected toLoginPage(): void {
    this.#login.goLoginPage();
  }

  protected showRule(): void {
    void this.#service.showRedPacketRule();
  }

  protected close(): void {
    void this.#nav.pop(false);
  }

  protected open(id: number): void {
    // Ends here for a packet that is gone or already opened, which keeps it to one draw per
    // packet.
    if (!this.packets().some(packet => packet.id === id && !packet.opened)) return;
    // Marked before the request goes out, so a second tap finds it opened without waiting for the
    // answer.
    this.packets.update(all => all.map(packet => (packet.id === id ? { ...packet, opened: true } : packet)));
    this.#after(MS.opened, () => this.#remove(id));
    // Counted before the answer, so lacksAnswers holds from now until #draw has counted one.
    this.redPacketCount.update(count => count + 1);
    void this.#draw();
  }

  /** A login may be told twice, and the rain is joined once. */
  async #join(): Promise<void> {
    const [matchId, goalCount] = [this.matchId(), this.goalCount()];
    this.logined.set(this.#login.isLogin());
    if (!this.logined() || this.#joining || !matchId || !goalCount) return;
    this.#joining = true;
    try {
      this.kinds.set(await this.#service.checkCanJoin(matchId, goalCount, 1));
      // Told to the service even if the page was left meanwhile: the user has joined, so the goal
      // is settled and the pause before the next rain begins.
      this.#service.setJoinedTime(Date.now(), matchId, goalCount);
      // The destroy callback has already cleared the timers, so a countdown started after it would
      // run on unstopped.
      if (!this.#closed) this.#countDown();
    } catch (error) {
      if (this.#closed) return;
      this.#tell(error);
      this.#after(MS.untilClosed, () => this.close());
    }
  }

  #countDown(): void {
    // Goes 3, 2, 1, 0 and so ends after three seconds.
    const timer = this.#every(SECOND, () => {
      this.timeCount.update(count => count - 1);
      if (this.timeCount() > 0) return;
      clearInterval(timer);
      this.state.set('rain');
      this.#after(MS.untilRain, () => this.#rain());
    });
  }

  #rain(): void {
    // The interval first fires after 500 ms, so the first packet is dropped by hand.
    this.#drop();
    const drops = this.#every(MS.betweenPackets, () => this.#drop());
    const clock = this.#every(SECOND, () => {
      this.redPacketTimeCount.update(count => count - 1);
      if (this.redPacketTimeCount() > 0) return;
      clearInterval(drops);
      clearInterval(clock);
      // Leaves time for answers that are still on their way. Packets that are still falling can be
      // opened meanwhile, since open() does not look at the clock.
      this.#after(MS.untilResult, () => {
        this.state.set('result');
        this.#refreshCoupons();
      });
    });
  }

  #drop(): void {
    const id = ++this.#lastPacket;
    // Math.random() stays below 1, so left runs from 0 to just under 60 percent.
    this.packets.update(all => [...all, { id, left: Math.random() * 60, opened: false }]);
    // If the packet was opened and removed before, the filter finds nothing and the list keeps its
    // content.
    this.#after(MS.packet, () => this.#remove(id));
  }

  #remove(id: number): void {
    this.packets.update(all => all.filter(packet => packet.id !== id));
  }

  async #draw(): Promise<void> {
    try {
      const award = await this.#service.clickRedPacket(this.matchId() ?? '', this.goalCount() ?? '');
      this.#answered.update(count => count + 1);
      // An award of a kind that is not among the joined kinds counts as answered, but goes into no
      // sum and brings a message instead.
      if (this.kinds().some(({ index }) => index === award.winningType)) this.#awards.update(all => [...all, award]);
      else void this.#alert.msg('抽奖出现错误!');
    } catch (error) {
      // A refusal is an answer too. A lost one is not counted, so with two packets opened and one
      // lost, 1 < 2 keeps the hint about missing results.
      if (!isLost(error)) this.#answered.update(count => count + 1);
      if (!this.#closed) this.#tell(error);
    }
  }

  #tell(error: unknown): void {
    // Errors thrown by the service can be the answer itself, with its own msg; without one the
    // general network message is shown.
    void this.#alert.msg((error as ApiAnswer | undefined)?.msg || NETWORK_ERROR_MSG);
  }

  #refreshCoupons(): void {
    this.#coupons.refreshCouponList().catch((error: unknown) => console.warn('coupons', error));
  }

  #every(ms: number, run: () => void): ReturnType<typeof setInterval> {
    const timer = setInterval(run, ms);
    this.#timers.add(timer);
    return timer;
  }

  #after(ms: number, run: () => void): void {
    this.#timers.add(setTimeout(run, ms));
  }
}

/**
 * Kinds without an entry, such as 0, get the gift. The constant may stand below the class because
 * the computed values call it only once they are read.
 */
const iconOf = (kind: number): IconName => ICONS[kind] ?? 'gift-outline';
