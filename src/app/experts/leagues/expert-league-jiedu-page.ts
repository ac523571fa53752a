/*
 * Shows an expert's interpretations of one league in a single list, without asking for further
 * pages. The two ids from the inputs form the question, the rows of the answer go to the list
 * component, and an empty block stands in while there are none.
 */
import { Component, inject, input, numberAttribute } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { UserCenterService } from '@app/core/user-center/user-center-service';
import { InterpretationListComponent, type JieduListItem } from '@app/interpretations';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { EmptyBlock } from '@app/ui/lists/empty-block';

/** An expert's interpretations of one league. */
@Component({
  selector: 'page-expert-league-jiedu',
  imports: [EmptyBlock, InterpretationListComponent, IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="{{ leagueName() }}解读" /></ion-header>
    <ion-content>
      @if (readings.value()?.length) {
        <interpretation-list [list]="readings.value()" [from]="5" myPublish />
      } @else {
        <k-empty-block waiting="加载中" empty="暂时没有解读" [answer]="readings" />
      }
    </ion-content>
  `,
})
export class ExpertLeagueJieDuPage {
  readonly #users = inject(UserCenterService);

  readonly expertId = input<string>();
  readonly leagueId = input(0, { transform: numberAttribute });
  readonly leagueName = input<string>();

  protected readonly readings = new LatestAnswer(
    () => {
      // Both ids are needed: the default league 0 and the NaN that numberAttribute makes of other
      // text are falsy and give no question. The league's name serves the heading only and is no
      // part of it.
      const [expertId, leagueId] = [this.expertId(), this.leagueId()];
      return expertId && leagueId ? { expertId, leagueId } : undefined;
    },
    async ({ expertId, leagueId }) => (await this.#users.queryExpertGoodAtLeaguePlans<JieduListItem>(expertId, leagueId)).list,
  );
}
