import { Component, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import type { Loadable } from '@app/core/lists/latest-answer';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import type { SameOddsSample } from '../catalog/detail-records';

const COLORS: Record<number, string | undefined> = { 3: 'win', 1: 'draw', 0: 'lose' };

/** Past matches that a model compares with, each with its opening and closing odds. */
@Component({
  selector: 'sample-table',
  imports: [NavPushDirective, DateFormatPipe, TeamNamePipe, EmptyBlock],
  templateUrl: './sample-table.html',
  styleUrl: './sample-table.css',
})
export class SampleTable {
  readonly samples = input.required<readonly SameOddsSample[]>();
  /** Where the samples come from. */
  readonly answer = input<Loadable>();
  /** Empty where the samples come without odds. */
  readonly oddsTitle = input('初赔/终赔');
  /** What the results 3, 1 and 0 are called. */
  readonly words = input<Readonly<Record<number, string | undefined>>>({ 3: '胜', 1: '平', 0: '负' });
  protected readonly colors = COLORS;
}
