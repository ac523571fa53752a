import { Component, computed, DestroyRef, effect, inject, input, output, signal, untracked } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { pollWhile } from '@app/core/screens/poll-while';
import { BK_MATCH_STATUS, FT_MATCH_STATUS, MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { MatchDetailService } from '@app/matches';
import { handicapText } from '@app/ui/pipes/handicap-pipe';

import type { DetailMatch } from '../../detail-match';
import { ChatSettingService } from '../settings/chat-setting-service';

/** The odds of a match in play. */
export interface RollOddsData {
  isShow?: Id;
  /** The minute. */
  time?: string;
  matchStatus?: Id;
  homeWin?: Id;
  draw?: Id;
  awayWin?: Id;
  handicap?: Id;
  bigOdds?: Id;
  smallOdds?: Id;
}

type Kind = [label: string, values: (odds: RollOddsData) => (Id | undefined)[]];

const total = (odds: RollOddsData): (Id | undefined)[] => [odds.bigOdds, odds.handicap, odds.smallOdds];
const FOOTBALL_KINDS: Kind[] = [
  ['欧指', odds => [odds.homeWin, odds.draw, odds.awayWin]],
  ['让球', odds => [odds.homeWin, odds.handicap, odds.awayWin]],
  ['进球数', total],
];
const BASKETBALL_KINDS: Kind[] = [
  ['让分', odds => [odds.awayWin, handicapText(odds.handicap, 2), odds.homeWin]],
  ['总分', total],
];

const REFRESH = 25_000;

/** One line of odds in play, with the minute and how many people are in the room. */
@Component({
  selector: 'timely-score-data',
  templateUrl: './timely-score-data.html',
  styleUrl: './timely-score-data.css',
})
export class TimelyScoreDataComponent {
  readonly #matchDetail = inject(MatchDetailService);
  readonly #settings = inject(ChatSettingService);

  readonly matchId = input.required<Id>();
  readonly matchType = input.required<RaceType>();
  readonly match = input.required<DetailMatch>();
  readonly nums = input(0);
  readonly shown = input(false);
  /** The server has nothing to show. */
  readonly noData = output<boolean>();

  /** The kind to ask for: the one on screen may still be another. */
  readonly #oddsType = signal(1);
  readonly showChoseOddsType = signal(false);
  /** The last answer with data, and the kind it was asked for. */
  readonly #odds = signal<{ data: RollOddsData; kind: number } | undefined>(undefined);

  protected readonly kinds = computed(() => (this.matchType() === BASKETBALL ? BASKETBALL_KINDS : FOOTBALL_KINDS).map(([label]) => label));
  protected readonly row = computed(() => {
    const odds = this.#odds();
    if (!odds) return undefined;
    const kinds = this.matchType() === BASKETBALL ? BASKETBALL_KINDS : FOOTBALL_KINDS;
    return { kind: odds.kind, time: timeText(odds.data, this.matchType()), values: kinds[odds.kind - 1]?.[1](odds.data) ?? [] };
  });

  readonly #status = computed(() => this.match().matchStatus ?? this.match().status);
  #asked = 0;
  /** The last answer had something to show: without that only a match in play is asked about again. Unknown while answers are lost. */
  #hasData?: boolean;

  constructor() {
    effect(() => {
      this.matchId();
      untracked(() => this.changeOddTypeSetting());
    });
    const isOver = computed(() => MatchStatus.matchComplete(this.#status(), this.matchType()));
    const isPlaying = computed(() => MatchStatus.matching(this.#status(), this.matchType()));
    pollWhile(this.shown, REFRESH, async () => {
      // Odds in play pause, and come back.
      if (isPlaying() || (!isOver() && this.#hasData !== false)) await this.getScoreData();
    });
    // Some matches have odds in play only, and the last minute of play must not stand there for good.
    effect(() => {
      isPlaying();
      if (this.#hasData !== undefined) untracked(() => void this.getScoreData());
    });
    inject(DestroyRef).onDestroy(() => this.#asked++);
  }

  /** Takes the kind that the user has set for all rooms. */
  changeOddTypeSetting(): void {
    const { dataType, lqDataType } = this.#settings.setting;
    this.#oddsType.set(this.matchType() === BASKETBALL ? lqDataType : dataType);
    void this.getScoreData();
  }

  /** Another kind for this room only. */
  protected changeOddsType(kind: number): void {
    this.showChoseOddsType.set(false);
    this.#oddsType.set(kind);
    void this.getScoreData();
  }

  async getScoreData(): Promise<void> {
    const asked = ++this.#asked;
    const kind = this.#oddsType();
    try {
      const data = await this.#matchDetail.getScoreDataApi<RollOddsData>(this.matchId(), this.matchType(), kind);
      // The kind was changed meanwhile, or the box is gone.
      if (asked !== this.#asked) return;
      this.#hasData = sportsOutcome(data) === 'ok' && Number(data.isShow) === 1;
      if (this.#hasData) this.#odds.set({ data, kind });
      this.noData.emit(!this.#hasData);
    } catch (error) {
      console.warn('odds in play', error);
    }
  }
}

function timeText({ time = '', matchStatus }: RollOddsData, sport: RaceType): string {
  const status = Number(matchStatus);
  const isRunning = sport === BASKETBALL ? status >= 1 && status !== 50 : MatchStatus.matching(status);
  if (isRunning) return `${String(time).replace('Ended ', '')}'`;
  return (sport === BASKETBALL ? BK_MATCH_STATUS : FT_MATCH_STATUS)[status] ?? '';
}
