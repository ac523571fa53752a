/*
 * Fetches the countries of a continent and the leagues of a country, a continent or the world.
 * Football goes through DataHttp, basketball through BtDataService. Both methods start their
 * request and hand the promise to #read, which unwraps the answer and reports a failure.
 */
import { inject, Injectable } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

import type { CountryItem } from './country-groups';
import type { LeagueItem } from './league-item';

type Leagues = SportsAnswer & { leagueList?: LeagueItem[] };

/** 1 of a country, 2 of a continent, 3 of the world. */
export type LeagueLevel = 1 | 2 | 3;

const ALL = 1000;
/** Each continent opens on one that the app names. */
const COUNTRY_TYPES = fieldTypes({ numbers: ['id'] });

/** Countries and their leagues. Football tells the user of a failure, basketball the log. */
@Injectable({ providedIn: 'root' })
export class LeaguesOfSport {
  readonly #data = inject(BtDataService);
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);

  async countries(ballType: 1 | 2, areaCode: number): Promise<CountryItem[] | undefined> {
    type Countries = SportsAnswer & { countryList?: CountryItem[] };
    const request =
      ballType === 1
        ? this.#http.post<Countries>({ apiName: 'getCountryList', areaCode, pageSize: ALL })
        : this.#data.getBkCountryList<Countries>(areaCode);
    const answer = await this.#read(ballType, request, '获取赛事国家接口异常：');
    // Ids are listed as numbers in COUNTRY_TYPES because the country browser compares them with
    // ===, where '203' and 203 would be two countries.
    return withTypes(answer?.countryList, COUNTRY_TYPES);
  }

  async leagues(
    ballType: 1 | 2,
    level: LeagueLevel,
    { areaCode, countryId }: { areaCode?: Id; countryId?: Id },
  ): Promise<LeagueItem[] | undefined> {
    // Football sends one of the two: the country at level 1, the continent's code at levels 2 and
    // 3. Basketball gets the code at each level.
    const place = level === 1 ? { countryId } : { areaCode };
    const request =
      ballType === 1
        ? this.#http.post<Leagues>({ apiName: 'getLeagueList', level, ...place, order: 'order', pageSize: ALL })
        : this.#data.getBkLeagueList<Leagues>(areaCode, 1, level === 1 ? countryId : undefined, level, 'order');
    const answer = await this.#read(ballType, request, '获取联赛接口异常：');
    return answer?.leagueList;
  }

  async #read<T extends SportsAnswer>(ballType: 1 | 2, request: Promise<T>, failed: string): Promise<T | undefined> {
    try {
      // Awaited inside the try, so that a rejected request is reported here too.
      return sportsData(await request);
    } catch (error) {
      if (ballType === 2) console.error(failed, error);
      else void tellFailure(this.#alertService, error);
      // Thrown again after the report, so that callers can tell a failure from an empty list.
      throw error;
    }
  }
}
