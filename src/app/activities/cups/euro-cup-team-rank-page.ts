/*
 * Loads the champion odds once for the page and lists the teams in the order of the answer, which
 * is where the numbers come from: the place is the index plus 1. A tap opens the data page of the
 * team. Teams that are out are only faded and can still be opened.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { type ChampionOddsEntry, EuroCupService } from './euro-cup-service';

/** The teams of the euro cup, the most likely champion first. */
@Component({
  selector: 'page-euro-cup-team-rank',
  imports: [EmptyBlock, IonContent, IonHeader, PageBar, TeamLogo],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="欧洲杯冠军排行榜" /></ion-header>
    <ion-content #content class="is-plain">
      <div class="k-night title"><b>谁是冠军</b>数据来自国家体彩中心</div>
      @for (team of rankTeamList.value(); track team.teamId) {
        <button class="k-cell" [class.is-out]="team.isOut" (click)="goToTeamData(team)">
          <i class="k-no">{{ $index + 1 }}</i><team-logo [src]="team.teamLogo" [size]="28" />
          <span class="k-cut">{{ team.teamName }}</span>
          <b class="k-cell-end">{{ team.odds }}</b>
        </button>
      } @empty {
        <k-empty-block [answer]="rankTeamList" />
      }
      <button class="k-text-btn top" (click)="content.scrollToTop(200)">返回顶部</button>
    </ion-content>
  `,
  styles: `
    .title {
      display: grid;
      gap: var(--k-1);
      padding: var(--k-6) var(--k-gutter);
      font-size: var(--k-fs-note);
      color: var(--k-on-night-2);
    }
    .title > b {
      font-size: var(--k-fs-large);
      color: var(--k-on-night);
    }
    .is-out {
      opacity: 0.5;
    }
    .k-no {
      font-style: normal;
    }
    .top {
      display: flex;
      margin: var(--k-3) auto;
    }
  `,
})
export class EuroCupTeamRankPage {
  readonly #euro = inject(EuroCupService);
  readonly #nav = inject(NavService);

  /**
   * An answer that sportsData does not let through, or one without a list, becomes an empty list,
   * and the template then draws the empty block. That block is handed this whole object rather
   * than the list. A failed request is not caught here, so it reaches LatestAnswer.
   */
  protected readonly rankTeamList = new LatestAnswer(
    () => true,
    async () => sportsData(await this.#euro.getTeamData())?.list ?? [],
  );

  protected goToTeamData({ teamId }: ChampionOddsEntry): void {
    // Both ids depend on the environment and belong together: 2150 with 19451 on daily, 2043 with
    // 38114 elsewhere. Taking them from the service keeps the pair the same as in its own
    // requests.
    const [leagueId, seasonId] = [this.#euro.getEurocupLeagueId(), this.#euro.getEurocupSeasonId()];
    void this.#nav.push('TeamDataPage', { teamId, leagueId, seasonId });
  }
}
