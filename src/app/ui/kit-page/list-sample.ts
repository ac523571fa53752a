/*
 * Provides a paged list whose loader can be told to misbehave, and a component that shows it with
 * one chip for each behaviour. A chip restarts the list with its choice, the loader gets that
 * choice along with the page number, and the template reads rows and choice back from the list.
 * Failures of such a restart are passed on as a message.
 */
import { Component, inject, input } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { networkError } from '@app/core/http/api-error';
import { DataHttp } from '@app/core/http/data-http';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ListEnd } from '../lists/list-end';
import { ListState } from '../lists/list-state';

interface MatchRow {
  matchId: string | number;
  matchTime?: string;
  homeName: string;
  awayName: string;
}

interface DayAnswer extends SportsAnswer {
  matchList?: MatchRow[];
  totalPage?: number;
}

/** What happens to the answers of a choice. */
const CHOICES = ['正常', '慢', '拒绝', '断网', '下一页断网', '无数据'] as const;
type Choice = (typeof CHOICES)[number];

export type SampleList = PagedList<MatchRow, Choice>;

/** The day's matches, with the failures that a list meets. Call it in a constructor. */
export function sampleList(): SampleList {
  // Injected here and not in the loader, which runs later, outside the injection context.
  const dataHttp = inject(DataHttp);
  return new PagedList(async (page, choice) => {
    // Slow is not a failure: after three seconds it goes on to the real request.
    if (choice === '慢') await wait(3000);
    // A plain object with code and message, in place of an Error.
    if (choice === '拒绝') throw { errorCode: 'refused', errorMsg: '数据加载中，请稍后再试' };
    // The second of these choices lets page 1 through and fails from page 2 on.
    if (choice === '断网' || (choice === '下一页断网' && page > 1)) throw networkError();
    if (choice === '无数据') return { rows: [], hasNext: false };
    const request = { apiName: 'getMatchListByDateNew', game: 0, simple: 0, jcTurnFlag: 0, pageNo: page, pageSize: 20 };
    const answer = sportsData(await dataHttp.post<DayAnswer>(request));
    // With totalPage 3, pages 1 and 2 have a next one and page 3 has none. Without a total it
    // counts as 0, so the list ends after this page.
    return { rows: answer?.matchList ?? [], hasNext: page < Number(answer?.totalPage ?? 0) };
  });
}

@Component({
  selector: 'list-sample',
  imports: [ListState, ListEnd],
  template: `
    <div class="k-stage is-pad k-chips">
      @for (choice of choices; track choice) {
        <button class="k-chip" [class.is-on]="choice === list().choice()" (click)="choose(choice)">{{ choice }}</button>
      }
      <button class="k-chip" (click)="choose('慢'); choose('正常')">慢，被超过</button>
    </div>
    @for (match of list().rows(); track match.matchId) {
      <article class="k-match">
        <div class="k-match-top">
          <span class="k-match-when">{{ match.matchTime }}</span>
        </div>
        <div class="k-match-teams">
          <div class="k-side is-home">
            <b class="k-side-name">{{ match.homeName }}</b>
          </div>
          <span class="k-vs">VS</span>
          <div class="k-side">
            <b class="k-side-name">{{ match.awayName }}</b>
          </div>
        </div>
      </article>
    }
    <k-list-state [list]="list()" empty="暂无比赛" />
    <k-list-end [list]="list()">没有更多了</k-list-end>
  `,
})
export class ListSample {
  readonly #alertService = inject(AlertService);
  readonly list = input.required<SampleList>();
  protected readonly choices = CHOICES;

  protected choose(choice: Choice): void {
    // The last button calls this twice in a row, so a normal load starts while the slow one is
    // still waiting.
    this.list()
      .first(choice)
      .catch((error: unknown) => tellFailure(this.#alertService, error));
  }
}
