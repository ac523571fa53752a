/*
 * Lists the coming matches of both teams, each with its distance from the match on the page. One
 * request on init fills fuMatchd with two lists, and teams turns them into table rows, with dates
 * as text and the team's own side marked. The distance comes from getIntervalTime, which needs no
 * component. Choosing a row opens that match.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { MINUTE } from '@app/core/dates/spans';
import { sportsData } from '@app/core/http/answers';
import { isYes } from '@app/core/http/typed-fields';
import { NavService } from '@app/core/navigation/nav-service';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { type ComingMatch, ComingMatchTable } from '@app/ui/match/analysis/coming-match-table';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { FtMatchDetail } from '../ft-match-detail';
import { AiHint, type AiTidianRecord } from './ai-hint';

export interface FutureMatchRow {
  leagueMatchId: Id;
  /**
   * In milliseconds, the unit in which getIntervalTime measures the distance.
   */
  matchTime: number;
  leagueName: string;
  homeTeamName: string;
  awayTeamName: string;
  /** On neutral ground. */
  middle?: unknown;
}

/**
 * The longest unit has to come first, because the search takes the first one that fits. In the
 * opposite order 90 minutes would read 90分 instead of 1小时.
 */
const STEPS = [
  [30 * 24 * 60 * MINUTE, '月'],
  [24 * 60 * MINUTE, '天'],
  [60 * MINUTE, '小时'],
  [MINUTE, '分'],
] as const;

/** How long after a match another one begins; empty for less than a minute and for an earlier one. */
export function getIntervalTime(matchTime: number | undefined, time: number | undefined): string {
  // A missing time, or a time of 0, gives a distance of 0, which is shorter than any unit and so
  // ends as empty text.
  const between = matchTime && time ? time - matchTime : 0;
  // An earlier match has a negative distance and finds no unit either.
  const step = STEPS.find(([length]) => between >= length);
  // The count is rounded down: 59 days are 1.97 times 30 days and read 1月.
  return step ? `${Math.floor(between / step[0])}${step[1]}` : '';
}

/** 未来赛程: what both teams play next. Absent when neither has a match to come. */
@Component({
  selector: 'future-schedule',
  imports: [TeamLogo, ComingMatchTable, AiHint],
  templateUrl: './future-schedule.html',
  styleUrl: './future-schedule.css',
})
export class FutureSchedule implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly #nav = inject(NavService);
  readonly match = input.required<FtMatchDetail>();
  readonly matchAiTidian = input<AiTidianRecord>();

  protected readonly showAiTidianMore = signal(false);
  /**
   * The lists start empty and stay so when the request fails or brings no data.
   */
  protected readonly fuMatchd = signal<{ home: FutureMatchRow[]; away: FutureMatchRow[] }>({ home: [], away: [] });
  protected readonly teams = computed(() => {
    const { homeTeamName, homeTeamLogo, awayTeamName, awayTeamLogo, matchTime } = this.match();
    const { home, away } = this.fuMatchd();
    // The team's own side is found by comparing names, since the rows carry no team ids. The
    // position also goes into the report of each row.
    const team = (position: string, name: string, logo: string | undefined, rows: FutureMatchRow[]) => ({
      position,
      name,
      logo,
      rows: rows.map((row): ComingMatch => ({
        matchId: row.leagueMatchId,
        date: formatDate(row.matchTime, 'yy/MM/dd'),
        time: formatDate(row.matchTime, 'HH:mm'),
        leagueName: row.leagueName,
        sides: [
          { name: row.homeTeamName, isOwn: row.homeTeamName === name },
          { name: row.awayTeamName, isOwn: row.awayTeamName === name },
        ],
        neutral: isYes(row.middle),
        interval: getIntervalTime(matchTime, row.matchTime),
        report: { position, team: `${row.homeTeamName}VS${row.awayTeamName}` },
      })),
    });
    // The home team comes first, and the distances of both teams are measured from the same
    // matchTime.
    return [team('home', homeTeamName, homeTeamLogo, home), team('away', awayTeamName, awayTeamLogo, away)];
  });

  ngOnInit(): void {
    void this.getFuMatchs();
  }

  async getFuMatchs(): Promise<void> {
    try {
      const answer = sportsData(await this.#data.queryTeamScheduleList<FutureMatchRow>(this.match().leagueMatchId));
      // A list missing from the answer becomes an empty one, so teams can map both without a
      // check.
      if (answer) this.fuMatchd.set({ home: answer.homeLeagueMatchVOList ?? [], away: answer.awayLeagueMatchVOList ?? [] });
    } catch (error) {
      console.warn('coming matches', error);
    }
  }

  protected goMatchDetail(matchId: Id): void {
    // Nobody waits for the navigation, so a failure is caught here and logged.
    void this.#nav.push('MatchDetailFootball', { tab: 0, matchId }).catch(console.error);
  }
}
