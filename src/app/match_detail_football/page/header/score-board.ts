import { Component, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { RfcDirective } from '@app/core/statistics/rfc';
import type { DetailMatch } from '@app/live';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { HeaderState, HeaderTeam } from './header-types';

/** Both teams on the pitch or court, and the score or the kick-off in its centre circle. The live button is put in from outside. */
@Component({
  selector: 'score-board',
  imports: [DateFormatPipe, Icon, RfcDirective, TeamLogo],
  templateUrl: './score-board.html',
  styleUrl: './score-board.css',
  host: { class: 'k-pitch k-board', '[class.is-court]': "state().sport === 'lqbs'" },
})
export class ScoreBoard {
  readonly match = input.required<DetailMatch>();
  readonly state = input.required<HeaderState>();
  readonly team = output<HeaderTeam>();
  readonly league = output();
}
