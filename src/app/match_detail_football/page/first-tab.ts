/*
 * Picks the opening tab from the state of a match: chat while it is being played, events once it
 * is over and has something to show, otherwise articles or the analysis. The checks run from cheap
 * to costly, and the statistics are requested only if a finished match has no events.
 */
import { inject, Injectable } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { MatchStatus } from '@app/core/sports/match-status';
import type { RaceType } from '@app/core/sports/sport';
import type { DetailMatch } from '@app/live';
import { MatchScoreService } from '@app/matches';

import { DetailTab } from './detail-tab';

interface Standing {
  teamStandingMap?: Record<string, { attack?: unknown } | undefined>;
  homeTeamStVo?: unknown;
  awayTeamStVo?: unknown;
}

/** Chooses the tab that a match opens on when its link names none. */
@Injectable({ providedIn: 'root' })
export class FirstTab {
  readonly #matchScore = inject(MatchScoreService);

  /** `hasEvents` is asked once the match is over. */
  async of(match: DetailMatch, status: number, raceType: RaceType, hasEvents: () => Promise<boolean>): Promise<DetailTab> {
    if (MatchStatus.matching(status, raceType)) return DetailTab.chat;
    const isOver = MatchStatus.matchComplete(status, raceType);
    // A rejection of hasEvents() reaches the caller, whereas a failed statistics request counts as
    // none.
    if (isOver && ((await hasEvents()) || (await this.getStangingData(match, raceType)))) return DetailTab.event;
    return match.tjNum || match.videoTjNum ? DetailTab.article : DetailTab.analyze;
  }

  /** Whether the match has technical statistics. */
  async getStangingData(match: DetailMatch, raceType: RaceType): Promise<boolean> {
    // Without either id nothing is requested.
    const id = match.leagueMatchId ?? match.matchId;
    if (id === undefined) return false;
    try {
      const answer = sportsData(await this.#matchScore.queryMatchStanging<Standing>(id, raceType));
      const teams = [match.homeTeamId ?? match.homeId, match.awayTeamId ?? match.awayId];
      // Teams absent from the map drop out here, so the list holds zero to two entries.
      const standings = teams.flatMap(team => answer?.teamStandingMap?.[team ?? ''] ?? []);
      // If either team was found, attack alone decides, and one team having it is enough. The two
      // other fields count only when neither was found.
      return standings.length ? standings.some(({ attack }) => !!attack) : !!(answer?.homeTeamStVo || answer?.awayTeamStVo);
    } catch (error) {
      console.warn('match standing', error);
      // A failure must not keep the match from opening, so the choice goes on to articles or
      // analysis.
      return false;
    }
  }
}
