/*
 * Shows where the two teams of a match stand, as league tables or as a cup list, with a line on
 * their records against the conferences. Loading takes two steps: doRefresh fetches the standings,
 * and only when there are some does it start getRankData for the records. Each step fills its own
 * signal, and the template's values are computed from these and the match. The same records later
 * supply the games for the sheet that showBkVsDetail opens.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';

import type { BkMatchDetail } from '../../data/bk-match-detail';
import { BkMatchDetailService } from '../../data/bk-match-detail-service';
import { type BkStandings, type BkVsRecord, conference, standingsRows } from './records';

const LEAGUE = 1;

/** 积分排名: where both teams stand, and how they do against the conferences. Absent without any standings. */
@Component({
  selector: 'bk-standings',
  imports: [Icon, RfcDirective],
  templateUrl: './bk-standings-card.html',
  styleUrl: './bk-standings-card.css',
})
export class BkStandingsCard implements OnInit {
  readonly #service = inject(BkMatchDetailService);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly match = input.required<BkMatchDetail>();

  protected readonly standings = signal<BkStandings | undefined>(undefined);
  /**
   * Set for both teams or not at all, so its readers need not handle a single team.
   */
  readonly #vsRecords = signal<{ away: BkVsRecord; home: BkVsRecord } | undefined>(undefined);
  /**
   * The type goes through Number, so a 1 that arrives as text counts as well.
   */
  protected readonly isLeague = computed(() => Number(this.match().leagueType) === LEAGUE);
  /**
   * Empty for other competitions and before the standings have come. A team without rows is
   * dropped, so the result may hold one team or none.
   */
  protected readonly teams = computed(() => {
    const standings = this.standings();
    if (!standings || !this.isLeague()) return [];
    return [
      { isAway: false, name: this.match().homeName, rows: standingsRows(standings, 'home') },
      { isAway: true, name: this.match().awayName, rows: standingsRows(standings, 'away') },
    ].filter(({ rows }) => rows.length);
  });
  /**
   * The counterpart of `teams`: the type of competition lets one of the two be filled, never both.
   */
  protected readonly cup = computed(() => (this.isLeague() ? [] : (this.standings()?.cupRankList ?? [])));
  /** Only when both teams are in a conference. */
  protected readonly records = computed(() => {
    // The fallback object makes both undefined before the records have come, and the check below
    // then ends early.
    const { away, home } = this.#vsRecords() ?? {};
    if (!away?.vsTeamPart || !home?.vsTeamPart) return [];
    // With part 1, 12 wins and 8 losses the text is the name followed by '对东部 12胜8负'. Absent
    // counts read as 0.
    const text = (name: string, { vsTeamPart, vsWin = 0, vsLose = 0 }: BkVsRecord): string =>
      `${name}对${conference(vsTeamPart)} ${vsWin}胜${vsLose}负`;
    return [text(this.match().awayName, away), text(this.match().homeName, home)];
  });

  ngOnInit(): void {
    void this.doRefresh();
  }

  /** Settles with the standings; what fails leaves the card as it is. */
  async doRefresh(): Promise<void> {
    try {
      const answer = await this.#service.getRankDataNew<BkStandings>(this.match().matchId);
      // One of the three parts is enough to go on. Otherwise the method leaves the earlier
      // standings alone and does not ask for the records.
      if (sportsOutcome(answer) !== 'ok' || !(answer.homeRankVo || answer.awayRankVo || answer.cupRankList)) return;
      this.standings.set(answer);
      // Not awaited, so doRefresh settles without the records. That is fine for errors too, since
      // getRankData catches its own.
      void this.getRankData();
    } catch (error) {
      console.warn('standings', error);
    }
  }

  async getRankData(): Promise<void> {
    try {
      const answer = await this.#service.getRankData<{ homeRankVo?: BkVsRecord; awayRankVo?: BkVsRecord }>(this.match().matchId);
      const { homeRankVo: home, awayRankVo: away } = answer;
      // An answer that is not ok, or that lacks a team, clears the earlier records; a thrown error
      // keeps them.
      this.#vsRecords.set(sportsOutcome(answer) === 'ok' && home && away ? { away, home } : undefined);
    } catch (error) {
      console.warn('records against conferences', error);
    }
  }

  /**
   * Does nothing until the records have come. The check and the data use the same value, read
   * once, so a refresh while the sheet's code loads cannot mix two sets.
   */
  protected readonly showBkVsDetail = oneAtATime(async () => {
    const records = this.#vsRecords();
    if (!records) return;
    // Imported on demand, so the sheet's code is not loaded until someone opens it.
    const { BkVsDetailComponent } = await import('./bk-vs-detail');
    const { homeName, awayName } = this.match();
    // The keys must match BkVsData, the input of the sheet. Lists may be absent in a record but
    // not there, hence the empty arrays.
    const data = {
      vsMatchIdListAway: records.away.vsMatchIdList ?? [],
      vsTeamPartAway: records.away.vsTeamPart,
      vsMatchIdListHome: records.home.vsMatchIdList ?? [],
      vsTeamPartHome: records.home.vsTeamPart,
      homeName,
      awayName,
    };
    const chosen = await this.#alertService.createModal<{ matchId?: Id }>(BkVsDetailComponent, { data, match: this.match() });
    // A sheet closed without a choice answers an object without matchId, and then the user stays
    // on this page.
    if (chosen?.matchId) await this.#nav.push('BkMatchDetailPage', { matchId: chosen.matchId }).catch(console.error);
  });

  protected toLeagueTabsPage(): void {
    void this.#nav.push('leagueBkDataPage', { leagueId: this.match().leagueId, tab: 3 }).catch(console.error);
  }

  protected goTeamsTab(id: Id): void {
    void this.#nav.push('TeamsTabsPage', { id, leagueId: this.match().leagueId, tab: 1 }).catch(console.error);
  }
}
