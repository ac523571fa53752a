/*
 * Opens the share sheet for a match and afterwards reports the share for the statistics. The sport
 * decides the page path and the source number, and the current tab travels along in the path's
 * parameter.
 */
import type { Injector } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { ShareService } from '@app/core/sharing/share-service';
import { FOOTBALL, type RaceType } from '@app/core/sports/sport';
import type { DetailMatch } from '@app/live';
import { openShareSheet } from '@app/ui/share-sheet/common-share';

import type { DetailTab } from './detail-tab';

/** Shares a match page, opened on the tab that is shown now. The title has the home side first in both sports. */
export async function openMatchShare(
  injector: Injector,
  raceType: RaceType,
  match: DetailMatch,
  tab: DetailTab | -1 | undefined,
): Promise<void> {
  // Records carry the team names under either of two field names; the first one present wins.
  const home = match.homeTeamName ?? match.homeName ?? '';
  const away = match.awayTeamName ?? match.awayName ?? '';
  // The tab is joined with ??, so 0 and -1 are kept, and only a missing tab leaves ";tab=" bare.
  const { shareUrl, shareInfos } = await openShareSheet(injector.get(AlertService), {
    pageFrom: raceType === FOOTBALL ? 4 : 5,
    targetTitle: `${match.leagueName ?? ''}:${home}VS${away}`,
    desc: '比赛视频和动画赛况免费看，还有数据、情报和专家推荐，赶紧来看看~',
    targetId: match.leagueMatchId ?? match.matchId,
    pagePath: raceType === FOOTBALL ? '/#/match-detail/ft/' : '/#/bk-match-detail/bk/',
    pageExtendParam: `;tab=${tab ?? ''}`,
  });
  // Without both an id and an address there is nothing to report. A failed report is only logged,
  // so it can't fail the share.
  if (shareInfos?.id && shareUrl) await injector.get(ShareService).updateShareStatistics(shareInfos.id, 5, shareUrl).catch(console.warn);
}
