/*
 * Lists the leagues in which an expert's share of hits reaches the threshold. The expert and sport
 * inputs form the question for the user center service, and its rows are filtered here before the
 * template gets them. Two small methods turn a row's counts and ratio into text, and a return
 * after absence refreshes the answer.
 */
import { Component, inject, input, numberAttribute, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { afterAbsence } from '@app/core/screens/after-absence';
import { wholePercent } from '@app/core/texts/whole-percent';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';

import type { LeagueHit } from './league-types';

/** From this share of hits on an expert is good at a league. */
const GOOD = 0.6;

/** The leagues in which an expert's interpretations hit most often. */
@Component({
  selector: 'page-expert-league-distribution',
  imports: [EmptyBlock, IonContent, IonHeader, NavPushDirective, PageBar],
  templateUrl: './expert-league-distribution-page.html',
  styles: `
    .k-table {
      --cols: minmax(0, 1fr) 88px 88px;
    }
    .k-tr {
      width: 100%;
    }
    .is-head > .help {
      display: flex;
      align-items: center;
      justify-content: flex-end;
      gap: 2px;
      height: var(--k-hit);
      padding: 0;
      border: 0;
      background: none;
      font: inherit;
      color: inherit;
    }
    .help > .k-ico {
      font-size: 14px;
    }
    .rate {
      font-weight: var(--k-strong);
      color: var(--k-win);
    }
    .note {
      position: absolute;
      z-index: 50;
      inset: 30% 0 auto;
    }
  `,
})
export class ExpertLeagueDistributionPage {
  readonly #users = inject(UserCenterService);

  readonly expertId = input<string>();
  /** 1 football, 2 basketball. */
  readonly qiuFlag = input(0, { transform: numberAttribute });

  /**
   * A row needs a name and a ratio of at least 0.6, so 0.6 itself stays and 0.59 goes. A missing
   * ratio becomes NaN, which fails the comparison and drops the row.
   */
  protected readonly leagues = new LatestAnswer(
    () => {
      // A missing id or the default sport 0 gives undefined in place of a half-filled question.
      const [expertId, qiuFlag] = [this.expertId(), this.qiuFlag()];
      return expertId && qiuFlag ? { expertId, qiuFlag } : undefined;
    },
    async ({ expertId, qiuFlag }) =>
      (await this.#users.queryExpertDistribution<LeagueHit>(expertId, qiuFlag)).filter(
        ({ leagueName, d30WinRatio }) => leagueName && Number(d30WinRatio) >= GOOD,
      ),
  );
  protected readonly showMsg = signal(false);

  constructor() {
    afterAbsence(() => this.leagues.refresh());
  }

  protected hits({ d30OpenCount, d30WinCount }: LeagueHit): string {
    // Missing counts read as 0; 10 opened and 7 won give "10中7".
    return `${d30OpenCount ?? 0}中${d30WinCount ?? 0}`;
  }

  protected percent({ d30WinRatio }: LeagueHit): string {
    return `${wholePercent(Number(d30WinRatio))}%`;
  }
}
