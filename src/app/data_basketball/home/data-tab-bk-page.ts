/*
 * Sets up the shared data home for basketball. The page adds no markup of its own: click key, page
 * names and the two ways of fetching leagues go in through home, and shown is passed on from
 * ShownPage.
 */
import { Component, inject } from '@angular/core';

import { ShownPage } from '@app/core/screens/shown-page';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { DataHome, type SportHome } from '@app/data_football';

/** The basketball side of the data library. */
@Component({
  selector: 'page-data-bk-bootstrap',
  imports: [DataHome],
  template: `<data-home [home]="home" [shown]="shown()" />`,
})
export class DataTabBkPage extends ShownPage {
  readonly #data = inject(BtDataService);
  protected readonly home: SportHome = {
    ballType: 2,
    click: 'lqzlksy',
    leaguePage: 'leagueBkDataPage',
    otherHome: 'DataIndexPage',
    // A numeric code is replaced by 0 with the other fields kept; an answer with any other type of
    // code passes unchanged.
    todayLeagues: async () => {
      const answer = await this.#data.getTodayGroupLeagueMatchList<Awaited<ReturnType<SportHome['todayLeagues']>>>();
      // Here a number is a refusal.
      return typeof answer.code === 'number' ? { ...answer, code: 0 } : answer;
    },
    hotLeagues: () => this.#data.getBkHotLeagueList(),
    choosesTabAgain: true,
    waitsForToday: true,
  };
}
