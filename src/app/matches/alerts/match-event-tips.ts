import { Component, computed, inject, input, signal } from '@angular/core';

import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { whileShown } from '@app/core/screens/shown-page';
import { GOAL, PENALTY_GOAL, RED_CARD } from '@app/core/sports/match-event';
import { MatchStatus } from '@app/core/sports/match-status';
import { SessionStorageService } from '@app/core/storage/storage-service';
import { Sounds } from '@app/platform/sounds';
import { Vibration } from '@app/platform/vibration';
import { Icon } from '@app/ui/icon/icon';

import { MatchDetailService, type MatchEventBrief } from '../data/match-detail-service';
import type { MatchRow } from '../data/match-records';
import { SettingService } from '../settings/setting-service';

/** An event with the row of its match as it was then. */
interface MatchEventTip extends MatchEventBrief {
  row: MatchRow;
}

/** Extra time and the shoot-out have a score of their own. */
const AFTER_NINETY = [13, 9];

const BY_SOUND = 1;
const BY_VIBRATION = 2;
const BY_BANNER = 3;

const POLL_MS = 10_000;
/** Older events are no news. */
const NEWS_MS = 60_000;
const BANNER_MS = 6000;
const PAUSE_MS = 800;
const VIBRATION_MS = 1500;

/** Tells of goals and red cards in the matches of the list while its page is shown, each once and one after the other. */
@Component({
  selector: 'match-event-tips',
  imports: [Icon],
  templateUrl: './match-event-tips.html',
  styleUrl: './match-event-tips.css',
  host: { role: 'status' },
})
export class MatchEventTipsComponent {
  readonly #matchDetailService = inject(MatchDetailService);
  readonly #settingService = inject(SettingService);
  readonly #announced = inject(SessionStorageService);
  readonly #sounds = inject(Sounds);
  readonly #vibration = inject(Vibration);

  readonly matchList = input<readonly MatchRow[]>([]);
  readonly shown = input(false);

  readonly #eventStack: MatchEventTip[] = [];
  readonly #triggerEvent = signal<MatchEventTip | undefined>(undefined);
  #next?: ReturnType<typeof setTimeout>;
  /** What happened since then is still to be asked for: also what a lost answer held. */
  #knownUntil = 0;

  /** The row may have its new score only after the event. */
  protected readonly banner = computed(() => {
    const tip = this.#triggerEvent();
    if (!tip) return undefined;
    const { score, status, homeName, awayName } = this.matchList().find(row => row.matchId === tip.row.matchId) ?? tip.row;
    const now = (AFTER_NINETY.includes(status) && score?.[2]) || score?.[1];
    const [home = '', away = ''] = now?.split(':') ?? [];
    // Lottery games name some pairs the other way round, their events don't.
    const isHome = tip.teamName === homeName || (tip.teamName !== awayName && Number(tip.home) === 1);
    return {
      isGoal: isAnnounced(tip),
      minute: tip.elapsedTime,
      sides: [
        { name: homeName, goals: home, isMarked: isHome },
        { name: awayName, goals: away, isMarked: !isHome },
      ],
    };
  });

  constructor() {
    this.#sounds.preload('goal', 'assets/mp3/goal.mp3');
    this.#sounds.preload('red', 'assets/mp3/red.mp3');
    whileShown(this.shown, () => {
      this.#knownUntil = Date.now();
      const poll = setInterval(() => void this.#poll(), POLL_MS);
      return () => {
        clearInterval(poll);
        clearTimeout(this.#next);
        this.#triggerEvent.set(undefined);
      };
    });
  }

  readonly #poll = oneAtATime(async (): Promise<void> => {
    const { tipForFocusMatchesOnly } = this.#settingService.setting.settingJson;
    const ids = this.#liveMatchs()
      .filter(row => row.isFollow || !tipForFocusMatchesOnly)
      .map(({ matchId }) => matchId);
    const now = Date.now();
    const since = Math.min(Math.max(now - this.#knownUntil, POLL_MS), NEWS_MS);
    try {
      const { eventListMap = {} } = ids.length ? await this.#matchDetailService.queryMatchEventBatch(ids, Math.round(since / 1000)) : {};
      this.#knownUntil = now;
      for (const row of this.#liveMatchs()) eventListMap[row.matchId]?.forEach(event => this.#enqueue({ ...event, row }));
    } catch (error) {
      console.error(error);
    }
    if (this.shown()) this.#showEvent();
  });

  #liveMatchs(): MatchRow[] {
    return this.matchList().filter(({ status }) => MatchStatus.matching(status));
  }

  #enqueue(tip: MatchEventTip): void {
    if (!isAnnounced(tip) && Number(tip.eventType) !== RED_CARD) return;
    const key = `${tip.row.matchId}${tip.elapsedTime}${tip.eventType}`;
    if (this.#announced.get(key)) return;
    this.#announced.set(key, '1');
    this.#eventStack.push(tip);
  }

  #showEvent(): void {
    const tip = this.#eventStack.shift();
    if (!tip) return;
    const { goalTip, redCardTip } = this.#settingService.setting.settingJson;
    const ways = isAnnounced(tip) ? goalTip : redCardTip;
    if (ways.includes(BY_SOUND)) void this.#sounds.play(isAnnounced(tip) ? 'goal' : 'red');
    if (ways.includes(BY_VIBRATION)) void this.#vibration.vibrate(VIBRATION_MS);
    if (ways.includes(BY_BANNER)) this.#showBanner(tip);
  }

  /** A banner that takes another one's place has its whole time before it. */
  #showBanner(tip: MatchEventTip): void {
    clearTimeout(this.#next);
    this.#triggerEvent.set(tip);
    this.#next = setTimeout(() => {
      this.#triggerEvent.set(undefined);
      this.#next = setTimeout(() => this.#showEvent(), PAUSE_MS);
    }, BANNER_MS);
  }
}

/** Own goals are told in the score alone. */
const isAnnounced = ({ eventType }: MatchEventBrief): boolean => [GOAL, PENALTY_GOAL].includes(Number(eventType));
