import { inject, Injectable } from '@angular/core';

import { NETWORK_ERROR_MSG } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import type { RaceType } from '@app/core/sports/sport';

import type { MatchRow } from './match-records';
import { MatchScoreService } from './match-score-service';

/** The star of a match row, in whatever list it stands. */
@Injectable({ providedIn: 'root' })
export class MatchStar {
  readonly #login = inject(LoginCache);
  readonly #scores = inject(MatchScoreService);
  readonly #alert = inject(AlertService);

  /** Follows the match, or stops. Answers whether it is followed now, and nothing when that failed. Guests log in first. */
  async tap({ qtMatchId = '', isFollow }: MatchRow, raceType: RaceType): Promise<boolean | undefined> {
    // The account may follow the match already: what began without a login only ever follows.
    const isWanted = !isFollow || !this.#login.isLogin();
    if (!this.#login.isLogin()) {
      await new Promise<void>(goOn => this.#login.goLoginPage({ callback: { callback: () => goOn() } }));
    }
    const answer = await this.#scores.followMatch(qtMatchId, isWanted ? 1 : 2, raceType).catch(() => undefined);
    if (answer?.isSuccess) return isWanted;
    if (answer) void this.#alert.msg(answer.errorCode || NETWORK_ERROR_MSG, 1000);
    return undefined;
  }
}
