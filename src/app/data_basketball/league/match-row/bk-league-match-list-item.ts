/*
 * Turns one basketball match record into the texts and flags for its template. Nearly all of it is
 * computed from item and from, so a new record refreshes the row without further calls. The from
 * input picks the layout and the click key, while the match status decides state, which in turn
 * decides whether lead counts. goMatchDetail opens the page of a match.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';

import { shortDay } from '@app/core/dates/date-texts';
import { isYes } from '@app/core/http/typed-fields';
import { NavService } from '@app/core/navigation/nav-service';
import { BK_MATCH_STATUS, MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { HideWaiweiDirective } from '@app/ui/channel/hide-waiwei';
import { LeagueMatchRow } from '@app/ui/data/league-match-row/league-match-row';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { handicapText } from '@app/ui/pipes/handicap-pipe';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { type BkLeagueMatchRow, oddsFields, pointsOf } from '../../records';

const HALF_TIME = 50;
/**
 * Keyed by the values of from. A screen without an entry gets an empty click key.
 */
const CLICKS: Readonly<Record<string, string | undefined>> = {
  leagueDataIndex: 'lqzlk-liansai-lqls-syrmss-sslb',
  leagueDataSchedule: 'lqzlk-liansai-lqls-sc-sslb',
};
/**
 * Values of from that get the layout of two lines.
 */
const COMPACT = ['leagueDataSchedule', 'teamsDataSchedule'];

/** A basketball match, away side first: two lines in schedules, a card elsewhere. */
@Component({
  selector: 'bk-league-match-list-item',
  imports: [HideWaiweiDirective, LeagueMatchRow, NgTemplateOutlet, RfcDirective, TeamLogo],
  templateUrl: './bk-league-match-list-item.html',
  styleUrl: './bk-league-match-list-item.css',
})
export class BkLeagueMatchListItemComponent {
  readonly #nav = inject(NavService);
  readonly item = input.required<BkLeagueMatchRow>();
  /** The screen it stands on. */
  readonly from = input.required<string>();
  readonly showDate = input(true);

  protected readonly isYes = isYes;
  protected readonly isCompact = computed(() => COMPACT.includes(this.from()));
  protected readonly click = computed(() => CLICKS[this.from()] ?? '');
  protected readonly report = computed(() => {
    const { matchId, awayName = '', homeName = '' } = this.item();
    return { leagueId: matchId, match: `${awayName}vs${homeName}` };
  });
  /**
   * A running match is tested for first; one that is neither running nor complete has no state.
   */
  protected readonly state = computed(() => {
    const { status } = this.item();
    if (MatchStatus.matching(status, BASKETBALL)) return 'live';
    return MatchStatus.matchComplete(status, BASKETBALL) ? 'final' : undefined;
  });
  protected readonly statusText = computed(() => BK_MATCH_STATUS[this.item().status ?? ''] ?? '');
  /**
   * The status is made a number first, so 50 and the string 50 both match.
   */
  protected readonly isHalfTime = computed(() => Number(this.item().status) === HALF_TIME);
  protected readonly hasBegun = computed(() => Number(this.item().status) !== 0);
  /** The day may carry the time too. */
  protected readonly date = computed(() => shortDay((this.item().matchDate ?? '').slice(0, 10)));
  /**
   * A separate matchTime wins. Otherwise the time is cut from the day: 2024-03-05 19:30:00 gives
   * 19:30, while date above takes the first ten characters.
   */
  protected readonly time = computed(() => this.item().matchTime ?? (this.item().matchDate ?? '').slice(11, 16));
  /**
   * A name with 友谊 in it stands alone. Others get the stage added without a space: 杯赛 and 决赛 give
   * 杯赛决赛.
   */
  protected readonly league = computed(() => {
    const { leagueName = '', stageName = '' } = this.item();
    return leagueName.includes('友谊') ? leagueName : leagueName + stageName;
  });
  /**
   * A ready text wins over the odds. Without one, the second of the oddsFields is formatted, but
   * only if oddsLet has more than 6 characters; otherwise the spread stays empty.
   */
  protected readonly spread = computed(() => {
    // The field is renamed because let cannot be the name of a constant.
    const { let: text, oddsLet = '' } = this.item();
    return text || (oddsLet.length > 6 ? handicapText(oddsFields(oddsLet)[1], BASKETBALL) : '');
  });
  /**
   * Entry 5 of the score is read as the total and entry 4 as the half. The away points must come
   * first, as lead relies on it: 102 and 98 give 4, while 98 and 102 give -4.
   */
  protected readonly total = computed(() => pointsOf(this.item().score?.[5]));
  protected readonly half = computed(() => pointsOf(this.item().score?.[4]));
  protected readonly away = computed(() => shortTeamName(this.item().awayName));
  protected readonly home = computed(() => shortTeamName(this.item().homeName));
  /** Points that the away side was ahead by at the end. */
  protected readonly lead = computed(() => (this.state() === 'final' ? this.total()[0] - this.total()[1] : 0));
  /** How far the mark of a run reaches over the rows below. */
  protected readonly run = computed(() => {
    // A run of three wins over a run of two when both are set. The High flags add one heading to
    // the reach: backToBackTwo with backToBackTwoHigh gives 2 rows and 1 heading.
    const { backToBackTwo, backToBackThree, backToBackTwoHigh, backToBackThreeHigh } = this.item();
    // backToBackTwoHigh is not tested here, so on its own it makes no mark.
    if (!backToBackTwo && !backToBackThree && !backToBackThreeHigh) return undefined;
    const rows = backToBackThree || backToBackThreeHigh ? 3 : 2;
    return { rows, headings: Number(!!(backToBackTwoHigh || backToBackThreeHigh)) };
  });

  goMatchDetail(matchId: BkLeagueMatchRow['matchId']): void {
    void this.#nav.push('BkMatchDetailPage', { matchId });
  }
}
