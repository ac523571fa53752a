/*
 * Holds the sample data and the state for a template of match controls. The selections are numeric
 * signals that start at fixed values, and the past match is a constant, so the controls have
 * something to show without a request.
 */
import { Component, signal } from '@angular/core';

import { Flash } from '../flash/flash';
import { Icon } from '../icon/icon';
import { type PastMatch, PastMatchTable } from '../past-match-table/past-match-table';
import { VersusRow } from '../match/analysis/versus-row';
import { MatchEventIconComponent } from '../match/match-event-icon/match-event-icon';
import { RingGauge } from '../ring-gauge/ring-gauge';
import { Segment } from '../strips/segment';
import { Tabs } from '../strips/tabs';
import { AutoScrollDirective } from '../gestures/auto-scroll';

@Component({
  selector: 'match-controls',
  imports: [Icon, Tabs, Segment, Flash, AutoScrollDirective, MatchEventIconComponent, PastMatchTable, RingGauge, VersusRow],
  templateUrl: './match-controls.html',
})
export class MatchControls {
  protected readonly tab = signal(2);
  protected readonly segment = signal(0);
  protected readonly leagues = ['英超', '西甲', '意甲', '德甲', '法甲', '中超', '亚冠精英赛', '欧冠', '世界杯预选赛'];
  /**
   * Kept as a number, separate from the names in leagues.
   */
  protected readonly league = signal(0);
  protected readonly goals = signal(2);

  /**
   * One finished match, with the result given on the first side alone.
   */
  protected readonly pastMatches: PastMatch[] = [
    {
      matchId: 1,
      date: '26/12/19',
      leagueName: '英超',
      sides: [{ name: '阿森纳', result: '胜' }, { name: '布莱顿' }],
      score: '2-1',
      half: '1-0',
      ends: [
        { line: '0.5/1', word: '赢' },
        { line: '3', word: '走' },
      ],
    },
  ];

  protected goal(): void {
    // Builds on the current value: the first call goes from 2 to 3.
    this.goals.update(goals => goals + 1);
  }
}
