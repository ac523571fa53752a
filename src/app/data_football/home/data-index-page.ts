/*
 * Sets up DataHome for football. As neither choosesTabAgain nor waitsForToday is given, returning
 * to the page keeps the lower tab, and a pull to refresh does not wait for the answer.
 */
import { Component, inject } from '@angular/core';

import { DataHttp } from '@app/core/http/data-http';
import { ShownPage } from '@app/core/screens/shown-page';

import { DataHome } from './data-home';
import type { SportHome } from './sport-home';

/** The football side of the data library. */
@Component({
  selector: 'data-index',
  imports: [DataHome],
  template: `<data-home [home]="home" [shown]="shown()" />`,
})
export class DataIndexPage extends ShownPage {
  readonly #http = inject(DataHttp);
  protected readonly home: SportHome = {
    ballType: 1,
    click: 'zqzlksy',
    leaguePage: 'LeagueDataPage',
    otherHome: 'DataTabBkPage',
    // An arrow function, so this stays the page when DataHome calls it.
    todayLeagues: () => this.#http.post({ apiName: 'getTodayGroupLeagueMatchList' }),
    hotLeagues: () => this.#http.post({ apiName: 'getHotLeagueList' }),
  };
}
