/*
 * Fits the shared match page to basketball by overriding the hooks of MatchDetailBase. One hook
 * prepares the match data, another merges a live score into it, and the header state and the
 * report data are derived from match() whenever it changes. Until there is a match the state is
 * empty and the report has a blank team text.
 */
import { Component, computed } from '@angular/core';

import { DateUtil } from '@app/core/dates/date-texts';
import type { LiveScore } from '@app/core/sports/bt-data-service';
import { type HeaderTeam, MatchDetailBase, MatchFrame } from '@app/match_detail_football';

import type { BkMatchDetail } from '../data/bk-match-detail';
import { BkPageComponent } from './bk-page';
import { headerState } from './header-state';

/** The page of one basketball match: its header, and under the tab bar what the tabs hold. */
@Component({
  selector: 'bk-match-detail',
  imports: [MatchFrame, BkPageComponent],
  templateUrl: './bk-match-detail-page.html',
})
export class BkMatchDetailPage extends MatchDetailBase<BkMatchDetail> {
  override readonly raceType = 2;

  protected readonly state = computed(() => {
    const match = this.match();
    return match && headerState(match);
  });
  protected readonly reports = computed(() => {
    const match = this.match();
    const report = { team: match ? `${match.awayName}VS${match.homeName}` : '', matchId: match?.matchId };
    return { tab: report, follow: report };
  });

  protected override matchDataExtra(match: BkMatchDetail): BkMatchDetail {
    // Joins date and time into one text before parsing, so it needs the time as it came: a second
    // pass over its own result would join the date to a parsed value.
    return { ...match, matchTime: DateUtil.parseDateStr(`${match.matchDate ?? ''} ${match.matchTime}`) };
  }

  protected override dealRefreshData(match: BkMatchDetail, { score, status, extraScore, remainTime }: LiveScore): BkMatchDetail {
    // Returns a copy, since a signal compares objects by reference. The four live fields replace
    // the old ones even where the update has them undefined.
    return { ...match, score, status, extraScore, remainTime };
  }

  /** Basketball has no list of events. */
  protected override getEventLive(): Promise<boolean> {
    return Promise.resolve(false);
  }

  protected goTeamsTab({ id }: HeaderTeam): void {
    const { leagueId, seasonId } = this.match() ?? {};
    void this.nav.push('TeamsTabsPage', { tab: 1, id, leagueId, seasonId }).catch(console.error);
  }
}
