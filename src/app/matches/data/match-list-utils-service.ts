import { inject, Injectable } from '@angular/core';

import type { SportsAnswer } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup } from '@app/core/overlays/markup';
import { BtDataService, type FollowStatusAnswer } from '@app/core/sports/bt-data-service';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';

import { withFields } from './changed-row';
import type { MatchRow } from './match-records';

/** What a list makes of each of its rows: `list.update(change)`. */
export type RowChange = <Row extends MatchRow>(row: Row) => Row;

const unchanged: RowChange = row => row;

const GAMES_WITH_TURNED_PAIRS = [401, 405, 406, 407];

const TURNED_NOTICE = markup`<div class="k-confirm">
  <a role="button" tabindex="0" class="k-confirm-close alert-close" aria-label="关闭">×</a>
  <h3 class="k-confirm-title">温馨提示</h3>
  <div class="k-confirm-text">您将要打开的数据页面中，<br><b class="k-final">主客队对阵与当前页面相反。</b><br>如A vs B，变成了B vs A，请您注意！</div>
  <div class="k-confirm-acts"><a role="button" tabindex="0" class="k-btn alert-submit">我知道了</a></div>
</div>`;

/** Puts follow states, tip counts and media marks into the rows of match lists, and opens the match behind a row. */
@Injectable({ providedIn: 'root' })
export class MatchListUtilsService {
  readonly #data = inject(BtDataService);
  readonly #dataHttp = inject(DataHttp);
  readonly #nav = inject(NavService);
  readonly #alertService = inject(AlertService);

  /** Asks for follow states and tip counts, and answers how they change the rows. */
  async queryFollowStatusAndTjNumber(
    rows: readonly MatchRow[],
    raceType: RaceType,
    includeVideo = false,
    onlyVideo = false,
  ): Promise<RowChange> {
    const ids = rows.flatMap(({ qtMatchId }) => qtMatchId || []);
    if (!ids.length) return unchanged;
    const { data } = await this.getFollowStatusAndTjNumber(ids, raceType, includeVideo, onlyVideo);
    if (!data) throw { errorCode: 'empty', errorMsg: 'list empty' };
    const asked = new Set<unknown>(ids);
    return row => {
      const status = data[row.qtMatchId ?? ''];
      // What isn't among the answers isn't followed.
      if (!status) return asked.has(row.qtMatchId) ? (withFields<MatchRow>(row, { isFollow: false }) as typeof row) : row;
      const { isFollow, tjNum = 0, videoTjNum = 0 } = status;
      return withFields<MatchRow>(row, { isFollow, tjNum, videoTjNum }) as typeof row;
    };
  }

  getFollowStatusAndTjNumber(ids: Id[], raceType: RaceType, includeVideo = false, onlyVideo = false): Promise<FollowStatusAnswer> {
    return this.#data.queryFollowStatusAndTjNumber(ids, raceType, includeVideo, onlyVideo);
  }

  /** Asks for the media of matches that are not known yet. Never fails: the rows do without the marks. */
  async queryVideoAndCartoonInfo(rows: readonly MatchRow[], raceType: RaceType): Promise<RowChange> {
    if (rows.length) await this.#data.getVideoAndCartoonInfo(rows, raceType);
    return this.knownMedia(raceType);
  }

  /** The media marks as far as they have been asked for. */
  knownMedia(raceType: RaceType): RowChange {
    return row =>
      withFields<MatchRow>(row, {
        is_video: this.#data.hasVideo(row.matchId, raceType),
        is_cartoon: this.#data.hasCartoon(row.matchId, raceType),
      }) as typeof row;
  }

  /** The whole media records, asked anew each time. */
  async getVideoAndCartoonInfoWithIds<T>(matchIds: Id[], raceType: RaceType, newCartoon = false): Promise<SportsAnswer & T> {
    if (!matchIds.length) throw undefined;
    const apiName = raceType === BASKETBALL ? 'getBkLeisuMatchVideo' : 'getFtLeisuMatchVideo';
    return this.#dataHttp.post({ apiName, matchIds, newCartoon }, { silent: true });
  }

  /** Opens the match; first tells when its pages name the teams the other way round. */
  async toMatchDetail({ matchId, showTurnTips }: Pick<MatchRow, 'matchId' | 'showTurnTips'>, game: Id, raceType: RaceType): Promise<void> {
    if (showTurnTips && GAMES_WITH_TURNED_PAIRS.includes(Number(game))) {
      const read = await this.#alertService.confirmNew(TURNED_NOTICE).catch(() => undefined);
      if (read?.type !== 'submit') return;
    }
    await this.#nav.push(matchPage(raceType), { matchId });
  }
}
