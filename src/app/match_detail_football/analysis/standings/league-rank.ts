/*
 * Prepares, from the two answers the parent passes in, a block of standings lines for each team
 * and a comparison of how each does against the other's band. Both are computed from inputs, so a
 * missing answer just leaves its part empty. The blocks also depend on the bands, because known
 * bands take away the away team's link. The dialog with the single matches opens on demand from
 * the same band data.
 */
import { Component, computed, inject, input, output } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';

import type { FtMatchDetail } from '../../ft-match-detail';
import { BANDS, type MatchRankBands, standingsRows, type TeamLeaguePointRank } from './records';

/** Both teams in their leagues' tables, and how they do against teams as strong as the other one. */
@Component({
  selector: 'league-rank',
  imports: [RfcDirective, Icon],
  templateUrl: './league-rank.html',
  styleUrl: './standings.css',
})
export class LeagueRank {
  readonly #alertService = inject(AlertService);
  readonly match = input.required<FtMatchDetail>();
  readonly leaguePointRank = input.required<TeamLeaguePointRank | null | undefined>();
  readonly rankData = input<MatchRankBands>();
  /** Opens the whole table of a league. */
  readonly league = output<Id>();

  /**
   * The filter drops a team whose league id withPlaces has set to null. In a shared league the
   * home block gets no link, and the away block has one only while the bands are unknown; with
   * league ids 1 and 4 and no bands, both have one.
   */
  protected readonly blocks = computed(() => {
    const rank = this.leaguePointRank();
    if (!rank) return [];
    const { homeTeamLeagueId: home, awayTeamLeagueId: away } = rank;
    const { homeTeamName, awayTeamName } = this.match();
    return [
      {
        name: homeTeamName,
        leagueId: home,
        rows: standingsRows(rank, 'home'),
        link: home !== away && rank.homeTeamLeagueName,
      },
      { name: awayTeamName, leagueId: away, rows: standingsRows(rank, 'away'), link: !this.bands() && rank.awayTeamLeagueName },
    ].filter(({ leagueId }) => leagueId);
  });
  /** Only when the bands of both are known. */
  protected readonly bands = computed(() => {
    const data = this.rankData();
    // Number(undefined) is NaN and fails the comparison, while code 0 is a real band and passes; a
    // plain truth test would lose 下游.
    if (!data || !(Number(data.homeFlag) >= 0 && Number(data.awayFlag) >= 0)) return undefined;
    const text = ([win, draw, lose]: readonly number[] = []): string => `${win ?? 0}胜${draw ?? 0}平${lose ?? 0}负`;
    // The flags are crossed: with homeFlag 3, awayFlag 0 and a home trend of [3, 1, 2] the home
    // side reads 3胜1平2负 and 对下游, and a missing away trend reads 0胜0平0负.
    return {
      home: { results: text(data.homeFlagTrend), against: `对${BANDS[Number(data.awayFlag)] ?? ''}`, width: data.homeFlagTrendWinRate },
      away: { results: text(data.awayFlagTrend), against: `对${BANDS[Number(data.homeFlag)] ?? ''}`, width: data.awayFlagTrendWinRate },
    };
  });

  protected readonly showVsDetail = oneAtATime(async () => {
    const { homeFlagTrendMatchIds, homeFlag, awayFlagTrendMatchIds, awayFlag } = this.rankData() ?? {};
    // Both lists must be present, but one of them may be empty: the dialog is worth opening as
    // soon as either team has a match.
    if (!homeFlagTrendMatchIds || !awayFlagTrendMatchIds || !(homeFlagTrendMatchIds.length + awayFlagTrendMatchIds.length)) {
      void this.#alertService.msg('暂无数据');
      return;
    }
    const { homeTeamName: homeName, awayTeamName: awayName } = this.match();
    const { VsDetailComponent } = await import('./vs-detail');
    const inputs = { homeFlagTrendMatchIds, homeFlag, awayFlagTrendMatchIds, awayFlag, homeName, awayName };
    await this.#alertService.createModal(VsDetailComponent, inputs);
  });
}
