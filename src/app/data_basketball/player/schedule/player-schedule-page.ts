/*
 * Lists a player's games page by page for a chosen season and stage, with the game in progress
 * above them. A change of season or stage goes through `#load`, which starts the list again;
 * `#query` fetches each page and brings the stage names and the current game along. While the page
 * is shown, `refreshMatches` polls the score of that game into `scoreData`. The season names come
 * from a separate request and may arrive after the games.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import { pollWhile } from '@app/core/screens/poll-while';
import { BtDataService, type LiveScore } from '@app/core/sports/bt-data-service';
import { bkStatusText } from '@app/core/sports/match-status';
import type { Id } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { type Pick, PickBar } from '@app/ui/data/strips/pick-bar';

import { bkLeagueInfo } from '../../league-info';
import { type BkSeason, sameId } from '../../records';
import { seasonPick } from '../../season-choice/league-season-picker';
import type { BkPlayerMatchGroup, BkPlayerMatchRow } from '../records';
import { PlayerMatchTable } from './player-match-table';

/** Groups of games, not games. */
const PAGE_SIZE = 3;
const REFRESH = 10_000;
/**
 * The highest status code for which `status` gives a text.
 */
const HALF_TIME = 50;
/**
 * Stands first among the stages and means that no stage is sent.
 */
const ALL = '全部比赛';

/**
 * What a list is asked for; without `stage` the games of all stages count.
 */
interface Choice {
  season: Id;
  stage?: string;
}
type Answer = SportsAnswer & { list?: BkPlayerMatchGroup[]; totalPage?: number; stageName?: string[]; currMatch?: BkPlayerMatchRow };
/**
 * Carries the current game along with the rows, so that `currMatch` can read it from the head of
 * the list.
 */
type Page = ListPage<BkPlayerMatchGroup, Choice> & { currMatch?: BkPlayerMatchRow };

/** A player's games in one season, the one that is on first. */
@Component({
  selector: 'page-player-schedule',
  imports: [ListEnd, ListState, PickBar, PlayerMatchTable],
  template: `
    <pick-bar [picks]="picks()" (choose)="change($event)" />
    <div class="k-scroll">
      @if (currMatch(); as match) {
        <player-match-table
          heading="进行中比赛"
          [matches]="[match]"
          [isLive]="true"
          [liveScore]="scoreData()?.score?.[5]"
          [status]="status()"
          (choose)="goMatchDetail($event)"
        />
      }
      @if (list.rows().length) {
        <player-match-table class="head" heading="比赛" [matches]="[]" />
      }
      @for (group of list.rows(); track $index) {
        <h2>{{ group.date }}</h2>
        <player-match-table [matches]="group.matchList ?? []" (choose)="goMatchDetail($event)" />
      }
      <k-list-state [list]="list" empty="暂无数据" waiting="数据加载中…" />
      <k-list-end [list]="list" />
    </div>
  `,
  styles: `
    .head {
      position: sticky;
      z-index: 2;
      top: 0;
      margin: 0;
    }
    h2 {
      padding: var(--k-2) var(--k-gutter);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
  `,
  host: { class: 'k-frame' },
})
export class PlayerSchedulePage {
  readonly #data = inject(BtDataService);
  readonly #nav = inject(NavService);
  readonly playerId = input.required<Id>();
  readonly leagueId = input.required<Id>();
  readonly seasonId = input.required<Id>();
  /** The page is on screen: the game that is on is followed only then. */
  readonly shown = input(false);

  protected readonly seasonList = signal<readonly BkSeason[]>([]);
  /**
   * At first just the id from the input with an empty name, until the list of seasons supplies the
   * full entry.
   */
  protected readonly selSeason = signal<BkSeason | undefined>(undefined);
  protected readonly stageNames = signal<readonly string[]>([]);
  /**
   * Undefined means all stages.
   */
  protected readonly stageName = signal<string | undefined>(undefined);
  protected readonly list = new PagedList<BkPlayerMatchGroup, Choice, Page>(
    (page, choice, isNewest) => this.#query(page, choice, isNewest),
    { empties: true },
  );
  protected readonly currMatch = computed(() => this.list.head()?.currMatch);
  protected readonly scoreData = signal<LiveScore | undefined>(undefined);

  /**
   * The order counts: `change` takes place 0 in this array for the stage and 1 for the season.
   * `ALL` shifts the stages by one, so the second stage has `current` 1 + 1 = 2; a name that isn't
   * in the list gives -1 + 1 = 0, which is `ALL`.
   */
  protected readonly picks = computed((): Pick[] => [
    {
      heading: '请选择阶段',
      label: this.stageName() ?? ALL,
      options: [ALL, ...this.stageNames()].map(label => ({ label })),
      current: this.stageName() === undefined ? 0 : this.stageNames().indexOf(this.stageName() ?? '') + 1,
    },
    seasonPick(this.seasonList(), this.selSeason()),
  ]);
  /**
   * Without score data the code is NaN, both comparisons fail and the text stays empty, as it does
   * for codes outside 1 to 50.
   */
  protected readonly status = computed(() => {
    const { status, remainTime } = this.scoreData() ?? {};
    const code = Number(status);
    return code >= 1 && code <= HALF_TIME ? bkStatusText(code, remainTime) : '';
  });

  constructor() {
    effect(() => {
      // Read outside `untracked`, so these two inputs are what starts the page over.
      const [id, leagueId] = [this.seasonId(), this.leagueId()];
      // `#load` reads the chosen season and stage. Were they tracked, each pick would run this
      // effect again and throw the user back to the season of the input.
      untracked(() => {
        this.#select({ id, name: '' });
        this.queryLeagueDetail(leagueId).catch((error: unknown) => console.warn('seasons of a player', error));
      });
    });
    pollWhile(this.shown, REFRESH, () => this.refreshMatches());
    afterAbsence(() => this.#load());
  }

  protected change({ pick, place }: { pick: number; place: number }): void {
    if (pick === 1) {
      this.#select(this.seasonList()[place]);
      return;
    }
    // Place 0 is `ALL`; place 2 is the second stage, at index 1.
    this.stageName.set(place ? this.stageNames()[place - 1] : undefined);
    this.#load();
  }

  protected goMatchDetail(matchId: Id): void {
    void this.#nav.push('BkMatchDetailPage', { matchId });
  }

  /**
   * Stages belong to a season, so the old choice and names go before the load; otherwise the new
   * season would be asked for with a stage of the old one.
   */
  #select(season: BkSeason | undefined): void {
    this.selSeason.set(season);
    this.stageName.set(undefined);
    this.stageNames.set([]);
    this.#load();
  }

  #load(): void {
    // The score belongs to the game shown until now and must not appear beside another.
    this.scoreData.set(undefined);
    const choice = { season: this.selSeason()?.id ?? this.seasonId(), stage: this.stageName() };
    this.list.first(choice).catch((error: unknown) => console.warn('games of a player', error));
  }

  async #query(page: number, { season, stage }: Choice, isNewest: () => boolean): Promise<Page> {
    const answer = sportsData<Answer>(await this.#data.getBkPlayerMatch(this.leagueId(), season, this.playerId(), stage, page, PAGE_SIZE));
    // The choice may have changed during the wait; an overtaken answer must not put its stage
    // names into the bar.
    if (answer && isNewest()) this.stageNames.set(answer.stageName ?? []);
    // Page 2 of 3 has a next one, page 3 has none. Without an answer the page is empty and the
    // last.
    return { rows: answer?.list ?? [], hasNext: page < (answer?.totalPage ?? 0), currMatch: answer?.currMatch };
  }

  /** The names of the seasons. */
  async queryLeagueDetail(leagueId: Id): Promise<void> {
    const seasons = (await bkLeagueInfo(this.#data, leagueId))?.seasonList ?? [];
    this.seasonList.set(seasons);
    // `seasonPick` finds the current season with `===`, while ids may differ in type here. Putting
    // in the list's own entry makes that comparison hold and brings the name. The season is the
    // same, so the games aren't loaded again.
    const chosen = seasons.find(({ id }) => sameId(id, this.selSeason()?.id));
    if (chosen) this.selSeason.set(chosen);
  }

  async refreshMatches(): Promise<void> {
    const matchId = this.currMatch()?.matchId;
    // No game in progress, no request.
    if (!matchId) return;
    try {
      const answer = sportsData(await this.#data.queryTimelyBkMatchInfo([matchId]));
      // The game is compared once more because the list may have been loaded anew during the wait.
      // Without an answer the last score stays.
      if (answer && sameId(matchId, this.currMatch()?.matchId)) this.scoreData.set(answer.matchIdLiveMap?.[matchId]);
    } catch (error) {
      // Caught here, so a failed poll leaves the last score on screen.
      console.warn('score of a game', error);
    }
  }
}
