import { Component, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import type { SameOddsSample } from '../catalog/detail-records';

const RESULTS: Record<number, { word: string; color: string } | undefined> = {
  3: { word: '胜', color: 'win' },
  1: { word: '平', color: 'draw' },
  0: { word: '负', color: 'lose' },
};

/** Past matches that a model compares with, each with its opening and closing odds. */
@Component({
  selector: 'sample-table',
  imports: [NavPushDirective, DateFormatPipe, TeamNamePipe, EmptyBlock],
  templateUrl: './sample-table.html',
  styleUrl: './sample-table.css',
})
export class SampleTable {
  readonly samples = input.required<readonly SameOddsSample[]>();
  readonly loading = input(false);
  readonly oddsTitle = input('初赔/终赔');
  protected readonly results = RESULTS;
}
