/*
 * Asks for a team's figures in the chosen season and shows them as cards of name and value. A new
 * selection makes LatestAnswer ask again; the answer feeds both the shared season choice, which
 * takes it whole, and figureGroups, which turns its data into the rows of the template. Without
 * figures the empty block stands in, and it is given the answer object itself.
 */
import { Component, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { SeasonChoice, SeasonMapFields } from '../../season-choice/season-choice';
import type { TeamSelection } from '../selection';
import { figureGroups } from './figure-rows';

/**
 * One answer serves two readers: SeasonMapFields is for the season choice, the open record for the
 * figures, which are looked up by field name.
 */
type Answer = SportsAnswer & SeasonMapFields & Record<string, unknown>;

/** What a team did in a season, in sum and per match. */
@Component({
  selector: 'team-figures',
  imports: [EmptyBlock],
  template: `
    @for (group of teamData.value(); track group.name) {
      <section class="k-card">
        <h2 class="k-sec">{{ group.name }}</h2>
        <dl>
          @for (row of group.rows; track row.name) {
            <div>
              <dt>{{ row.name }}</dt>
              <dd>{{ row.value }}</dd>
            </div>
          }
        </dl>
      </section>
    } @empty {
      <k-empty-block [answer]="teamData" />
    }
  `,
  styles: `
    dl {
      margin: var(--k-1) 0 0;
    }
    dl > div {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 40px;
      border-top: 1px solid var(--k-line);
    }
    dl > :first-child {
      border-top: 0;
    }
    dt {
      color: var(--k-text-2);
    }
    dd {
      margin: 0;
      font-weight: var(--k-strong);
    }
  `,
})
export class TeamFigures {
  readonly #http = inject(DataHttp);
  readonly selection = input.required<TeamSelection>();
  readonly choice = input.required<SeasonChoice>();
  protected readonly teamData = new LatestAnswer(
    this.selection,
    async ({ teamId, seasonName, leagueIds, homeAway, matchCount }, isNewest) => {
      // A homeAway of 0 becomes undefined, so it is not sent as a filter.
      const request = { teamId, seasonName, leagueIdList: leagueIds, homeAway: homeAway || undefined, matchCount };
      const answer = await this.#http.post<Answer>({ apiName: 'getTeamLeagueSeasonStanding', ...request });
      // An answer that a later selection has overtaken must not change the season choice, which is
      // shared with the parent.
      if (isNewest()) this.choice().take(answer);
      const figures = sportsData(answer);
      // Missing figures are passed on as they are. Grouping them anyway would give cards full of
      // zeros in place of the empty block.
      return figures && figureGroups(figures);
    },
  );
}
