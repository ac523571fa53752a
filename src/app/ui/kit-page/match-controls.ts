import { Component, signal } from '@angular/core';

import { Flash } from '../flash/flash';
import { Icon } from '../icon/icon';
import { MatchEventIconComponent } from '../match-event-icon/match-event-icon';
import { Segment } from '../strips/segment';
import { Tabs } from '../strips/tabs';
import { AutoScrollDirective } from '../gestures/auto-scroll';

@Component({
  selector: 'match-controls',
  imports: [Icon, Tabs, Segment, Flash, AutoScrollDirective, MatchEventIconComponent],
  templateUrl: './match-controls.html',
})
export class MatchControls {
  protected readonly tab = signal(2);
  protected readonly segment = signal(0);
  protected readonly leagues = ['英超', '西甲', '意甲', '德甲', '法甲', '中超', '亚冠精英赛', '欧冠', '世界杯预选赛'];
  protected readonly league = signal(0);
  protected readonly goals = signal(2);

  protected goal(): void {
    this.goals.update(goals => goals + 1);
  }
}
