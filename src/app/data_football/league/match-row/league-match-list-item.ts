/*
 * Draws one match as a button of two lines, everything derived from the item input by computed
 * signals, so a new item redraws the row without further calls. The status decides between a live
 * score, a final score and a plain dash, and only a final score marks one side as ahead. The from
 * input affects nothing but the click report. A tap pushes the match detail page with the match's
 * id.
 */
import { Component, computed, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { FINISHED } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { HideWaiweiDirective } from '@app/ui/channel/hide-waiwei';
import { LeagueMatchRow } from '@app/ui/data/league-match-row/league-match-row';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { type LeagueMatchItem, oddsFields } from '../../records';

/**
 * Keyed by the value of from; a screen that isn't listed reports an empty string.
 */
const CLICKS: Readonly<Record<string, string | undefined>> = {
  leagueDataIndex: 'zqzlk-liansai-zqls-syrmss-sslb',
  leagueDataSchedule: 'zqzlk-liansai-zqls-sc-sslb',
  teamData: 'zqzlk-liansai-zqls-qd-sclb',
};
/**
 * Statuses shown as live. One that is neither here nor FINISHED leaves state undefined, and the
 * template then draws a dash even if a score is present.
 */
const IN_PLAY = [1, 11, 12, 13, 14];

/** A match of a schedule in two lines. */
@Component({
  selector: 'league-match-list-item',
  imports: [HideWaiweiDirective, LeagueMatchRow, RfcDirective, TeamLogo],
  template: `
    @let match = item();
    <button league-match-row [rfc]="click()" [jsonParams]="report()" (click)="goToMatchDetail(match.matchId)">
      <span class="top">
        @if (match.matchDate) {
          <span>{{ match.matchDate.slice(5) }}</span>
        }
        <b>{{ match.matchTime }}</b>
        <span class="k-cut">{{ league() }}</span>
        <ng-content />
        <span class="handicap" hide-waiwei="ios">{{ handicap() }}</span>
      </span>
      <span class="teams">
        <span [class.is-ahead]="lead() > 0" [class.is-behind]="lead() < 0">
          {{ home() }}<team-logo [src]="match.homeLogo" [size]="22" />
        </span>
        <b class="score" [class.is-live]="state() === 'live'" [class.is-final]="state() === 'final'">
          @if (state()) {
            {{ score(1) }}
            @if (score(0); as half) {
              <i>({{ half }})</i>
            }
          } @else {
            -
          }
        </b>
        <span [class.is-ahead]="lead() < 0" [class.is-behind]="lead() > 0">
          <team-logo [src]="match.awayLogo" [size]="22" />{{ away() }}
        </span>
      </span>
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class LeagueMatchListItemComponent {
  readonly #nav = inject(NavService);
  readonly item = input.required<LeagueMatchItem>();
  /** The screen it stands on, by which taps are reported. */
  readonly from = input.required<string>();
  /** Hosts set it; the league shows in any case. */
  readonly showLeagueName = input<unknown>();

  protected readonly click = computed(() => CLICKS[this.from()] ?? '');
  protected readonly report = computed(() => {
    const { matchId, homeName = '', awayName = '' } = this.item();
    return { leagueId: matchId, match: `${homeName}vs${awayName}` };
  });
  /**
   * The round is added only for leagueType 1 with a round that isn't empty or 0, and not when the
   * name contains 友谊: round 3 gives the name followed by 第3轮.
   */
  protected readonly league = computed(() => {
    const { leagueName = '', leagueType, round } = this.item();
    return leagueName + (!leagueName.includes('友谊') && Number(leagueType) === 1 && round ? `第${round}轮` : '');
  });
  protected readonly handicap = computed(() => oddsFields(this.item().oddsAsia)[1] ?? '');
  protected readonly home = computed(() => shortTeamName(this.item().homeName));
  protected readonly away = computed(() => shortTeamName(this.item().awayName));
  protected readonly state = computed(() => {
    const status = Number(this.item().status);
    return status === FINISHED ? 'final' : IN_PLAY.includes(status) ? 'live' : undefined;
  });
  /** Goals that the home side is ahead by at the end. */
  protected readonly lead = computed(() => {
    // A final "2:1" gives 2 - 1 = 1, so home is ahead. A missing score parses to NaN, which the
    // last "|| 0" turns into 0, so neither side is marked. The arrow keeps map's index from
    // reaching parseInt as a radix.
    const [home, away] = (this.item().score?.[1] ?? '').split(':').map(goals => parseInt(goals));
    return this.state() === 'final' ? (home ?? 0) - (away ?? 0) || 0 : 0;
  });

  /**
   * Part 1 is the main score and part 0 the one in brackets; "2:1" becomes "2 - 1". A missing part
   * gives an empty string, by which the template leaves the brackets out.
   */
  protected readonly score = (part: 0 | 1): string => (this.item().score?.[part] ?? '').replace(':', ' - ');

  goToMatchDetail(matchId: LeagueMatchItem['matchId']): void {
    void this.#nav.push('MatchDetailFootball', { matchId });
  }
}
