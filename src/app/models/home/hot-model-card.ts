/*
 * Draws one group of front-page predictions as a single button that pushes 'SpecialV3ListPage'
 * with the group's modelType. The card requests nothing itself; what it shows comes in through its
 * two inputs. The score line needs a score, and the match block needs an allMatchNum other than
 * zero, otherwise a line says that nothing is on sale. The number in that block is allMatchNum
 * while the rows come from matchList, so the two need not agree.
 */
import { Component, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { Icon } from '@app/ui/icon/icon';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import { SpecialModelIconComponent } from '../catalog/special-model-icon';
import { modelName } from '../catalog/model-types';
import { ModelRecord } from '../catalog/model-record';
import type { HotModel } from './hot-models';

/** One model on the front page: its record and the matches on sale. A tap opens its list. */
@Component({
  selector: 'hot-model-card',
  imports: [NavPushDirective, SpecialModelIconComponent, ModelRecord, Icon, DateFormatPipe, TeamNamePipe],
  template: `
    @let model = hotMatch();
    <button class="k-group" navPush="SpecialV3ListPage" [navPushParam]="{ type: model.modelType }">
      <span class="top">
        <special-model-icon [dataType]="model.modelType" />
        <span>
          <b>{{ modelName(model.modelType) }}</b>
          @if (buyers()) {
            <i class="k-sec-note"
              >已有<em>{{ buyers() }}</em
              >人查看订购</i
            >
          }
        </span>
        <k-icon name="chevron-forward" />
      </span>
      @if (model.score; as score) {
        <model-record [score]="score" />
      }
      @if (model.allMatchNum) {
        <span class="k-sec-note">共{{ model.allMatchNum }}场在售比赛</span>
        <span class="matches">
          @for (match of model.matchList; track match.matchId) {
            <span class="match">
              <i class="k-cut">{{ match.leagueName }}</i>
              <i>{{ match.matchTime | dateFormat: 'MM-dd HH:mm' }}</i>
              <b class="k-cut">{{ match.homeTeamName | teamName }}</b>
              <i>VS</i>
              <b class="k-cut">{{ match.awayTeamName | teamName }}</b>
            </span>
          }
        </span>
      } @else {
        <span class="k-sec-note">暂无在售比赛</span>
      }
    </button>
  `,
  styleUrl: './hot-model-card.css',
})
export class HotModelCardComponent {
  /**
   * `hotModels` builds the group from the first row of its model, so the score and allMatchNum
   * shown here are those of that row.
   */
  readonly hotMatch = input.required<HotModel>();
  /**
   * Undefined while the counts are not there or do not name this model; the template then leaves
   * the line out, as it does for 0.
   */
  readonly buyers = input<number>();
  /**
   * A template reaches class members and not imports, so the function is put on the instance.
   */
  protected readonly modelName = modelName;
}
