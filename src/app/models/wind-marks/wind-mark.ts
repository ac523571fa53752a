/*
 * Combines matches, marks and live scores into cards for the template. While it is shown, scores
 * are polled into `#live`, and the cards are recomputed from there. The marks belong to the host:
 * this component only emits `refreshWindmark` when they should be read again, after an unlock or
 * when a finished match still carries a mark from before its end. The event 'windmarkUnlock' tells
 * hidden instances on other pages about an unlock.
 */
import { Component, computed, DestroyRef, effect, inject, input, linkedSignal, output, signal, untracked } from '@angular/core';

import { Events } from '@app/core/events/events';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { pollWhile } from '@app/core/screens/poll-while';
import { BtDataService, type LiveScore } from '@app/core/sports/bt-data-service';
import { bkStatusText, MatchStatus, minuteText, unplayedText } from '@app/core/sports/match-status';
import { BASKETBALL } from '@app/core/sports/sport';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { ModelPrice } from '../catalog/model-records';
import { WIND_MARK } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import { HOST } from './unlock-way';
import { isUnlocked, outcomeNames, type WindMarkMap, type WindMarkMatch } from './wind-mark-info';
import { WindMarkMapComponent } from './wind-mark-map';
import { WindMarkRings } from './wind-mark-rings';
import { WindMarkService } from './wind-mark-service';
import { WindMarkShowLockComponent } from './wind-mark-show-lock';
import { WindMarkTrend } from './wind-mark-trend';

const LIVE_MS = 15_000;
const EXPERTS_TAB = 3;
/** Where the score of the whole match stands. */
const WHOLE: Partial<Record<number, number>> = { 1: 1, 2: 5 };

/** The experts' wind marks of some matches, one card each. Keeps the scores live while it is `shown`. */
@Component({
  selector: 'wind-mark-component',
  imports: [TeamLogo, WindMarkMapComponent, WindMarkTrend, WindMarkRings, WindMarkShowLockComponent],
  templateUrl: './wind-mark.html',
  styleUrl: './wind-mark.css',
})
export class WindMarkComponent {
  readonly #sports = inject(BtDataService);
  readonly #special = inject(SpecialService);
  readonly #nav = inject(NavService);
  readonly #alert = inject(AlertService);
  readonly #events = inject(Events);
  readonly #statistics = inject(StatisticsService);
  protected readonly host = HOST;

  readonly matchList = input.required<readonly WindMarkMatch[]>();
  /**
   * Undefined until the host has read the marks; no card counts as locked before that.
   */
  readonly windMark = input<WindMarkMap>();
  /** 1 football, 2 basketball; routes bring it as text. */
  readonly qiuFlag = input.required({ transform: Number });
  /** One of `HOST`. */
  readonly from = input.required<number>();
  readonly shown = input(false);
  /** What a day of membership costs, in yuan. */
  readonly vipPrice = input('');
  /** A mark was unlocked, or can be from now on: the host reads them again. */
  readonly refreshWindmark = output<{ refresh: true }>();

  protected readonly price = signal<ModelPrice | undefined>(undefined);
  /** What has come since the host handed over the matches. */
  readonly #live = linkedSignal<readonly WindMarkMatch[], Partial<Record<string, LiveScore>>>({
    source: this.matchList,
    // A new list discards the live scores, so the matches start from the state the host gave them.
    computation: () => ({}),
  });
  protected readonly cards = computed(() => this.matchList().map(match => this.#card(match)));
  /**
   * A computed boolean, so the effect that loads the price runs again only when the answer
   * changes, not with each new score.
   */
  readonly #hasLocked = computed(() => this.cards().some(({ locked }) => locked));
  /** A match is over, but its mark was read before and can't be unlocked. */
  readonly #isBehind = computed(() => this.cards().some(({ state, mark }) => state === 'final' && Number(mark?.matchStatus) === 1));

  /**
   * The side is attached before the draw is filtered out; afterwards 'lose' would move to the
   * place of 'draw'. With three names per call, football gets six entries and basketball four.
   */
  protected readonly placeholders = computed(() =>
    [false, true].flatMap(withHandicap =>
      outcomeNames(withHandicap)
        .map((name, i) => ({ name, side: ['win', 'draw', 'lose'][i] }))
        .filter(({ side }) => side !== 'draw' || this.qiuFlag() !== BASKETBALL),
    ),
  );

  constructor() {
    const unlocks = this.#events.subscribe('windmarkUnlock', () => {
      // The instance that publishes hears its own event as well. It has already emitted in
      // `unlocked`, so the check for `shown` spares its host a second read.
      if (!this.shown() && this.#hasLocked()) this.refreshWindmark.emit({ refresh: true });
    });
    // Without this the event would still reach a destroyed component, whose output throws when it
    // emits.
    inject(DestroyRef).onDestroy(() => unlocks.unsubscribe());
    const service = inject(WindMarkService);
    // The bare read of `windMark` is what makes the effect run again for each new map. `untracked`
    // keeps signals that the service may read from becoming triggers too.
    effect(() => {
      // Marks are read again on another day too, which brings new free ones.
      this.windMark();
      untracked(() => void service.getWindMarkUnlockInfo());
    });
    effect(() => {
      if (this.#hasLocked()) untracked(() => void this.#loadPrice());
    });
    pollWhile(this.shown, LIVE_MS, () => this.#updateScores());
    // Stops by itself: as soon as the host brings a mark whose `matchStatus` is no longer 1,
    // `#isBehind` turns false.
    pollWhile(
      computed(() => this.shown() && this.#isBehind()),
      LIVE_MS,
      () => {
        this.refreshWindmark.emit({ refresh: true });
        return Promise.resolve();
      },
    );
  }

  protected unlocked(): void {
    this.refreshWindmark.emit({ refresh: true });
    this.#events.publish('windmarkUnlock');
  }

  protected toMatch({ matchId }: WindMarkMatch, index: number): void {
    // Positions are reported from 1, while the index starts at 0.
    if (this.from() === HOST.dayList) this.#statistics.reportTap('zjfxbpage-djtz', { index: index + 1 });
    void this.#nav.push(matchPage(this.qiuFlag()), { tab: EXPERTS_TAB, matchId });
  }

  async #loadPrice(): Promise<void> {
    // One price serves all cards, so a loaded one is kept. After a failure it stays undefined, and
    // a lock without a price loads its own when the user buys.
    if (this.price()) return;
    try {
      this.price.set(await this.#special.queryModelVipPrice(WIND_MARK));
    } catch {
      void this.#alert.msg('获取会员单场价格失败，请重试');
    }
  }

  async #updateScores(): Promise<void> {
    const sport = this.qiuFlag();
    // Finished matches and those without an id drop out; when none is left, no request is made.
    const ids = this.cards().flatMap(({ match, state }) => (match.matchId !== undefined && state !== 'final' ? [match.matchId] : []));
    if (!ids.length) return;
    const request = sport === BASKETBALL ? this.#sports.queryTimelyBkMatchInfo(ids) : this.#sports.queryTimelyMatchInfo(ids);
    // A failed round becomes undefined. Its code then turns into NaN, the scores stay as they are,
    // and the next interval tries again.
    const answer = await request.catch(() => undefined);
    // The code may come as text or number. New scores are merged into the old ones because a
    // finished match is no longer asked for: without its kept entry it would fall back to the
    // host's old status and be polled again.
    if (Number(answer?.code) === 1) this.#live.update(live => ({ ...live, ...answer?.matchIdLiveMap }));
  }

  #card(match: WindMarkMatch) {
    const sport = this.qiuFlag();
    const marks = this.windMark();
    const mark = marks?.[String(match.qtMatchId)];
    const unlocked = isUnlocked(mark);
    // A live entry replaces all four fields together, so an old score is never paired with a new
    // status.
    const { status, score, elapsedTime, remainTime } = this.#live()[String(match.matchId)] ?? match;
    const state = MatchStatus.matchComplete(status, sport) ? 'final' : MatchStatus.matching(status, sport) ? 'live' : undefined;
    // Football reads index 1 and basketball index 5; a blank there falls back to the first entry.
    // "50:48" is later shown as "50 - 48". A match that is neither live nor over gets no score.
    const goals = state ? score?.[WHOLE[sport] ?? 1] || score?.[0] : undefined;
    const clock = sport === BASKETBALL ? bkStatusText(status, remainTime) : elapsedTime ? minuteText(elapsedTime) : '';
    // Names missing from the match are taken from its mark; logos have no such fallback.
    const teams = [
      { name: match.homeName ?? mark?.homeName, logo: match.homeLogo },
      { name: match.awayName ?? mark?.awayName, logo: match.awayLogo },
    ];
    // `open` and `locked` are not opposites: while no marks are loaded, or when an unlocked mark
    // has no data, neither is set.
    return {
      match,
      mark,
      state,
      status,
      /** Basketball names the away side first. */
      teams: sport === BASKETBALL ? teams.reverse() : teams,
      score: goals?.split(':').join(' - '),
      stateText: state === 'final' ? '已完场' : state === 'live' ? clock : unplayedText(status, sport),
      league: [sport === BASKETBALL ? match.matchNoCn : match.matchNo, match.leagueName].filter(Boolean).join(' '),
      when: `${match.matchDate?.slice(5) ?? ''} ${match.matchTime ?? ''}`,
      open: unlocked && mark?.data ? mark : undefined,
      locked: !!marks && !unlocked,
    };
  }
}
