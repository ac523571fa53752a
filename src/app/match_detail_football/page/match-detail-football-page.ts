/*
 * Adds the football part to the shared match page: hooks that complete the match record, and
 * values computed from it for the header and the reports. matchDataExtra and dealRefreshData both
 * return a new record whose score fields come from scoresOf, so these keep in step with the raw
 * score. The computed values read the match() signal and follow it without further calls.
 */
import { Component, computed, inject, input } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import type { LiveScore } from '@app/core/sports/bt-data-service';
import { MatchDetailService } from '@app/matches';

import type { HeaderTeam } from './header/header-types';
import { MatchDetailBase } from './match-detail-base';
import { MatchFrame } from './match-frame';
import { type FtMatchDetail, noteText, scoresOf } from '../ft-match-detail';
import { FtPageComponent } from './ft-page';
import { headerState } from './header-state';

/** The page of one football match: its header, and under the tab bar what the tabs hold. */
@Component({
  selector: 'match-detail-football',
  imports: [MatchFrame, FtPageComponent],
  templateUrl: './match-detail-football-page.html',
})
export class MatchDetailFootballPage extends MatchDetailBase<FtMatchDetail> {
  readonly #matchDetail = inject(MatchDetailService);

  override readonly raceType = 1;
  /** The highlight that opens once, by its place. */
  readonly gif = input<string>();

  /**
   * Undefined until there is a match, which the frame's optional state input accepts.
   */
  protected readonly state = computed(() => {
    const match = this.match();
    return match && headerState(match);
  });
  protected readonly reports = computed(() => {
    const match = this.match();
    const team = match ? `${match.homeTeamName}VS${match.awayTeamName}` : '';
    return { tab: { team }, follow: { leagueName: match?.leagueName, teamName: team } };
  });

  protected override matchDataExtra(match: FtMatchDetail): FtMatchDetail {
    return { ...match, ...scoresOf(match.score) };
  }

  /**
   * A live record without a score keeps the former one, while status and minute are taken over as
   * they come. The score fields are spread last so that they win over those copied from the old
   * match.
   */
  protected override dealRefreshData(match: FtMatchDetail, live: LiveScore & { note?: string | null }): FtMatchDetail {
    const score = live.score ?? match.score;
    return { ...match, matchStatus: live.status, elapsedTime: live.elapsedTime, score, ...scoresOf(score, noteText(live.note)) };
  }

  /**
   * A failed request counts as no events, so the caller gets false and not a rejection. A missing
   * list and one of length 0 give false too.
   */
  protected override async getEventLive(): Promise<boolean> {
    try {
      return !!sportsData(await this.#matchDetail.queryMatchEvent(this.match()?.leagueMatchId ?? ''))?.eventList?.length;
    } catch (error) {
      console.warn('match events', error);
      return false;
    }
  }

  protected goToTeamData({ id: teamId, name: nameCnShort, logo: teamLogo }: HeaderTeam): void {
    const { leagueId, leagueSeasonId } = this.match() ?? {};
    const params = { teamId, nameCnShort, teamLogo, seasons: [leagueSeasonId], leagueId, from: 'matchDetail' };
    void this.nav.push('TeamDataPage', params).catch(console.error);
  }
}
