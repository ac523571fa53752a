import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, model, output } from '@angular/core';

import { isGoal } from '@app/core/sports/match-event';
import { MatchEventIconComponent } from '@app/ui/match/match-event-icon/match-event-icon';
import { Switch } from '@app/ui/switch/switch';

import type { FtMatchDetail } from '../ft-match-detail';
import { isMarker, type Timeline, type TimelineRow } from './timeline';

/** What happened in a match, the latest first: the home side's on the left, the away side's on the right. */
@Component({
  selector: 'event-timeline',
  imports: [NgTemplateOutlet, MatchEventIconComponent, Switch],
  templateUrl: './event-timeline.html',
  styleUrl: './event-timeline.css',
  host: { class: 'k-card' },
})
export class EventTimeline {
  readonly timeline = input.required<Timeline>();
  readonly match = input.required<FtMatchDetail>();
  /** The tab keeps it while it shows another part. */
  readonly onlyShowScore = model(false);
  /** The place of the highlight whose event was tapped. */
  readonly showGif = output<number>();

  protected readonly isGoal = isGoal;
  protected readonly isMarker = isMarker;
  protected readonly eventListToshow = computed(() => {
    const { eventList } = this.timeline();
    return this.onlyShowScore() ? eventList.filter(row => isMarker(row) || isGoal(row)) : eventList;
  });

  /** A row stays the same through all refreshes. */
  protected readonly keyOf = (index: number, row: TimelineRow): unknown =>
    isMarker(row) ? row.eventType : (row.eventId ?? `row ${index}`);
}
