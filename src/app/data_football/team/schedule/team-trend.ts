import { Component, computed, input } from '@angular/core';

import { codeText } from '@app/ui/pipes/code-text-pipe';

import { average, percent, type TeamMatchRate } from './team-match-rate';

/** How a team fared over the finished matches that are listed. */
@Component({
  selector: 'team-trend',
  template: `
    @let all = rates();
    <p class="record">
      <b>{{ percent(all.win, all.played) }}</b> 胜率
      <span class="k-cut">{{ teamName() }}{{ all.win }}胜{{ all.draw }}平{{ all.lose }}负</span>
    </p>
    <div class="bar" aria-hidden="true">
      <i class="is-win" [style.flex-grow]="all.win"></i>
      <i class="is-draw" [style.flex-grow]="all.draw"></i>
      <i class="is-lose" [style.flex-grow]="all.lose"></i>
    </div>
    <p class="legend">
      <span
        ><b class="is-win">{{ all.win }}</b
        >胜</span
      >
      <span
        ><b class="is-draw">{{ all.draw }}</b
        >平</span
      >
      <span
        >负<b class="is-lose">{{ all.lose }}</b></span
      >
    </p>
    <dl>
      @for (figure of figures(); track figure.name) {
        <div>
          <dt>{{ figure.name }}</dt>
          <dd>
            {{ figure.value }}
            @if (figure.against) {
              <small>/ {{ figure.against }}</small>
            }
          </dd>
          <dd class="detail">{{ figure.detail }}</dd>
        </div>
      }
    </dl>
  `,
  styleUrl: './team-trend.css',
})
export class TeamTrend {
  readonly rates = input.required<TeamMatchRate>();
  readonly teamName = input<string>();
  protected readonly percent = percent;

  protected readonly figures = computed(() => {
    const { played, winTapeNum, drawTapeNum, loseTapeNum, bigNum, bsEvenNum, smallNum, goals, goalsAgainst } = this.rates();
    return [
      {
        name: `${codeText('R1Q1')}赢率`,
        value: percent(winTapeNum, played),
        detail: `${winTapeNum}赢${drawTapeNum}走${loseTapeNum}输`,
      },
      { name: '大率', value: percent(bigNum, bigNum + bsEvenNum + smallNum), detail: `${bigNum}大${bsEvenNum}走${smallNum}小` },
      {
        name: '场均进失',
        value: average(goals, played),
        against: average(goalsAgainst, played),
        detail: `进${goals}失${goalsAgainst}`,
      },
    ];
  });
}
