/*
 * Draws one match and a row of buttons that open its page at a certain tab. Nearly everything is
 * computed from the match input, so new live scores redraw the card without further calls. The
 * state from cupMatchView steers the colours, the minute and the choice of buttons. The count
 * comes from the parent, and its meaning changes with that state.
 */
import { Component, computed, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { scoreFields } from '@app/core/sports/match-score';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { type CupMatch, cupMatchView } from './cup-match';

/** Tabs of the match page. */
const TAB = { data: 0, news: 2, experts: 3, chat: 5, events: 6 };
/**
 * The match is still live at this status, but its minute is left out.
 */
const HALF_TIME = 14;
/** The winner of a match to come stands in for a team. */
const PLACEHOLDER = /第\d场.+胜者/;

/** A match of the euro cup at full width: its score, and the ways into its page. */
@Component({
  selector: 'euro-match-card',
  imports: [TeamLogo],
  template: `
    @let match = this.match();
    @let now = view();
    <button class="match" (click)="open()">
      <span class="head">
        <span>{{ when() }}</span><span>{{ now.stage }}</span>
        <i [class]="'is-' + now.state">{{ now.status }}{{ minute() }}</i>
      </span>
      <span class="teams">
        <b class="k-cut">{{ match.homeName }}</b>
        @if (isKnown(match.homeName)) {
          <team-logo [src]="match.homeLogo" [size]="32" />
        }
        <span class="score" [class]="'is-' + now.state">{{ score() }}</span>
        @if (isKnown(match.awayName)) {
          <team-logo [src]="match.awayLogo" [size]="32" />
        }
        <b class="k-cut">{{ match.awayName }}</b>
      </span>
      @if (extra(); as text) {
        <span class="extra">{{ text }}</span>
      }
    </button>
    <div class="ways">
      @for (way of ways(); track way.tab) {
        <button (click)="open(way.tab)">
          @if (way.count !== undefined) {
            <em>{{ way.count }}</em>
          }
          {{ way.name }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      margin: 0 var(--k-gutter) var(--k-2);
      border-radius: var(--k-r-m);
      background: var(--k-well);
    }
    button {
      background: none;
    }
    .match {
      display: grid;
      gap: var(--k-2);
      width: 100%;
      padding: var(--k-3) var(--k-2) var(--k-2);
    }
    .match:active {
      background: var(--k-press);
    }
    .head {
      display: flex;
      justify-content: center;
      gap: var(--k-3);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    i,
    em {
      font-style: normal;
    }
    .teams {
      display: flex;
      align-items: center;
      gap: var(--k-2);
    }
    .teams > b {
      flex: 1;
      font-weight: var(--k-strong);
      text-align: left;
    }
    .teams > b:first-child {
      text-align: right;
    }
    .score {
      min-width: 56px;
      font-size: var(--k-fs-title);
      font-weight: var(--k-strong);
      text-align: center;
    }
    .is-live {
      color: var(--k-live);
    }
    .is-final {
      color: var(--k-final);
    }
    .extra {
      font-size: var(--k-fs-meta);
      color: var(--k-text-2);
    }
    .ways {
      display: flex;
      border-top: 1px solid var(--k-line);
    }
    .ways > button {
      flex: 1;
      min-height: var(--k-hit);
      font-size: var(--k-fs-meta);
      color: var(--k-brand);
    }
    em {
      font-weight: var(--k-strong);
    }
  `,
})
export class EuroMatchCard {
  readonly #nav = inject(NavService);
  readonly match = input.required<CupMatch>();
  /** Experts with a tip before the match, people in the chat during it, experts who were right after it. */
  readonly count = input<number | undefined>();

  protected readonly view = computed(() => cupMatchView(this.match()));
  /**
   * Dropping five characters takes the year and its dash off a date written as YYYY-MM-DD. A
   * missing date or time leaves its half empty.
   */
  protected readonly when = computed(() => `${this.match().matchDate?.slice(5) ?? ''} ${this.match().matchTime ?? ''}`);
  protected readonly minute = computed(() => {
    const { status, elapsedTime } = this.match();
    // Follows the status text directly: with 30 minutes gone, the head reads 比赛中-30’. A missing or
    // zero time adds nothing.
    return this.view().state === 'live' && status !== HALF_TIME && elapsedTime ? `-${elapsedTime}’` : '';
  });
  /**
   * Reads the raw score instead of the goals in view, which fall back to 0 and would hide that a
   * score is missing. A second score of 2:1 gives 2-1, and 0:0 gives 0-0, since the halves are
   * texts and not numbers. If either half is missing, VS stands there.
   */
  protected readonly score = computed(() => {
    const [home, away] = this.match().score?.[1]?.split(':') ?? [];
    return home && away ? `${home}-${away}` : 'VS';
  });
  /**
   * One line for a match that went beyond ninety minutes; an empty text keeps the line out of the
   * template.
   */
  protected readonly extra = computed(() => {
    const { hasExtraInfo, scoreResult } = scoreFields(this.match());
    if (!hasExtraInfo || !scoreResult) return '';
    const { score90, score120, scorePoint, winTeam } = scoreResult;
    // A part without a value turns falsy and is filtered out before joining. With 1:1, 1:1, 4:3
    // and a winner 甲队 the line is 90分钟[1:1]，加时[1:1]，点球[4:3]，甲队.
    const parts = [`90分钟[${score90 ?? ''}]`, score120 && `加时[${score120}]`, scorePoint && `点球[${scorePoint}]`, winTeam];
    return parts.filter(Boolean).join('，');
  });
  /**
   * The template tracks the buttons by tab, so no tab may occur twice in one list. A way without a
   * count shows just its name, while a count of 0 is drawn, because the template tests for
   * undefined.
   */
  protected readonly ways = computed((): { name: string; tab: number; count?: number | string }[] => {
    // Until the parent knows the number, live and open matches show 0. A final one shows a dash,
    // which keeps an unknown number apart from nobody having been right.
    const count = this.count();
    switch (this.view().state) {
      case 'live':
        return [
          { name: '动画赛况', tab: TAB.events },
          { name: '人在热聊', tab: TAB.chat, count: count ?? 0 },
        ];
      case 'final':
        return [
          { name: '比赛统计', tab: TAB.events },
          { name: '位专家命中', tab: TAB.experts, count: count ?? '-' },
        ];
      // Takes the open state, thus also a match whose status is neither live nor over.
      default:
        return [
          { name: '基本数据', tab: TAB.data },
          { name: '独家情报', tab: TAB.news },
          { name: '位专家解读', tab: TAB.experts, count: count ?? 0 },
          { name: '动画赛况', tab: TAB.events },
        ];
    }
  });

  /**
   * False for a name like 第1场半决赛胜者, and the template then leaves out the logo, as there is no team
   * yet.
   */
  protected isKnown(team: string): boolean {
    return !PLACEHOLDER.test(team);
  }

  /**
   * The large button passes no tab, and the page gets undefined. Since 0 is a tab of its own, the
   * two must not be mixed up by a test for truth.
   */
  protected open(tab?: number): void {
    void this.#nav.push('MatchDetailFootball', { matchId: this.match().matchId, tab });
  }
}
