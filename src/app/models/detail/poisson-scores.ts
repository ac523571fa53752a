/*
 * Shows the chances of the scores, and a chart of the real handicap over time against the one the
 * model derives. Two requests add to the prediction: the handicap's history, loaded for its match,
 * and the live state of the match, asked for once at the start. Both end up in signals, so the two
 * computed values behind the template follow whichever answer comes first. The sections on scores
 * need no request, and the live state only decides which scores are marked as the result.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import type { EChartsCoreOption } from 'echarts/core';

import { sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService, type LiveScore } from '@app/core/sports/bt-data-service';
import { MatchDataService } from '@app/core/sports/match-data-service';
import { MatchStatus } from '@app/core/sports/match-status';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { ModelPrediction } from '../catalog/model-records';
import { SpecialService } from '../catalog/special-service';
import { ModelChart } from './model-chart';
import { handicapBalls } from './model-handicaps';
import { scoreChances } from './score-chances';

const HANDICAPS = 2;
/** The company whose handicap the model compares with. */
const COMPANY = 629;

/**
 * Pairs such as "0.5/1.0" go through handicapBalls, which refuses a trailing ".0"; without it the
 * text gives 0.75. One replacement is enough, because of two numbers half a ball apart only one is
 * whole. Single numbers are simply converted, so "1.0" is 1. The sign is kept, so a change of the
 * giving side shows in the chart.
 */
const balls = (text: string): number | undefined => (text.includes('/') ? handicapBalls(text.replace('.0', '')) : Number(text));

/** 泊松分布: how likely each score is, and the handicap that follows beside the real one. */
@Component({
  selector: 'poisson-scores',
  imports: [EmptyBlock, ModelChart],
  template: `
    <section class="k-card">
      <h2 class="k-sec">数据特征</h2>
      @if (handicaps(); as handicaps) {
        <model-chart [option]="handicaps.option" />
        <p class="ends">
          <span>初始</span><b>即时值与理论值偏差{{ handicaps.difference }}</b
          ><span>即时</span>
        </p>
      } @else {
        <k-empty-block [answer]="lines" />
      }
    </section>
    @if (chances(); as chances) {
      <section class="k-card">
        <h2 class="k-sec">比分进球数推荐</h2>
        @for (
          row of [
            { name: '比分', all: chances.scores },
            { name: '进球数', all: chances.totals },
          ];
          track row.name
        ) {
          <div class="ranking">
            <b>{{ row.name }}</b>
            @for (one of row.all; track one.label) {
              <span [class.is-result]="one.isResult"
                >{{ one.label }}<i>{{ one.text }}</i></span
              >
            }
          </div>
        }
      </section>
      <section class="k-card">
        <h2 class="k-sec">泊松比分分布</h2>
        <div class="scores">
          @for (one of chances.all; track one.label) {
            <span
              >{{ one.label }}<i>{{ one.text }}</i></span
            >
          }
        </div>
      </section>
    }
  `,
  styleUrl: './poisson-scores.css',
})
export class PoissonScores implements OnInit {
  readonly #special = inject(SpecialService);
  readonly #matches = inject(MatchDataService);
  readonly #sports = inject(BtDataService);
  readonly prediction = input.required<ModelPrediction>();
  readonly validKey = input<string>();
  /** The prediction's own record of the score may lag. */
  readonly #now = signal<LiveScore | undefined>(undefined);
  /** The earliest first. */
  protected readonly lines = new LatestAnswer(this.prediction, ({ matchId }) => this.#load(matchId));

  /**
   * The part of the prediction that both the scores and the theoretical handicap come from.
   * Without it neither the chart nor the score sections appear.
   */
  readonly #data = computed(() => this.prediction().data?.predictionBsfbJsonDo);
  protected readonly chances = computed(() => {
    const data = this.#data();
    const { matchStatus, matchScore } = this.prediction();
    // The live state wins over the prediction's own, which stands in until the answer comes, or
    // for good if there is none.
    const { status = matchStatus, score } = this.#now() ?? {};
    // A result is passed on only for a completed match, so that no score is marked while play goes
    // on. The second live score is preferred, then the first, then the one in the prediction.
    return data && scoreChances(data, MatchStatus.matchComplete(status) ? (score?.[1] ?? score?.[0] ?? matchScore) : undefined);
  });
  protected readonly handicaps = computed((): { difference: number; option: EChartsCoreOption } | undefined => {
    const loaded = this.lines.value() ?? [];
    // A single one needs a second end to be a line.
    const lines = loaded.length === 1 ? [...loaded, ...loaded] : loaded;
    // A lone slash stands for a missing text: handicapBalls can't read it and gives undefined,
    // which leads to the empty block. An empty text would count as 0 and draw a false line.
    const theory = balls(this.#data()?.handicapLilun ?? '/');
    const last = lines.at(-1);
    if (theory === undefined || last === undefined) return undefined;
    const step = (name: string, color: string, type: string, data: number[]) => ({
      name,
      type: 'line',
      step: 'start',
      showSymbol: false,
      itemStyle: { color },
      lineStyle: { type },
      data,
    });
    // The axis leaves a quarter ball free at both ends, so that no line lies on the edge. With a
    // theory of 0.5 and lines of 0.75 and 1 it runs from 0.25 to 1.25. The theory is repeated for
    // each point to make a level line as long as the real one. Colours are tokens that ModelChart
    // resolves.
    const option: EChartsCoreOption = {
      legend: { top: 0, right: '5%', data: ['即时', '理论'] },
      grid: { left: '3%', right: '3%', top: 36, bottom: 8, containLabel: true },
      xAxis: { type: 'category', show: false, boundaryGap: false, data: lines.map((_, i) => i) },
      yAxis: {
        type: 'value',
        min: Math.min(theory, ...lines) - 0.25,
        max: Math.max(theory, ...lines) + 0.25,
        interval: 0.25,
        splitLine: { show: false },
      },
      series: [
        step(
          '理论',
          '--k-text-off',
          'dashed',
          lines.map(() => theory),
        ),
        step('即时', '--k-red', 'solid', lines),
      ],
    };
    // Only the size of the gap between the latest handicap and the theory counts: 0.5 against 1
    // and 1 against 0.5 both give 0.5.
    return { difference: Math.abs(last - theory), option };
  });

  /**
   * Reads the match here because a required input has no value yet in the constructor. A failure
   * is only logged, and the prediction's own status and score go on being used.
   */
  ngOnInit(): void {
    const { matchId } = this.prediction();
    this.#sports
      .queryTimelyMatchInfo([matchId])
      .then(({ matchIdLiveMap }) => this.#now.set(matchIdLiveMap?.[matchId]))
      .catch((error: unknown) => console.error(error));
  }

  /**
   * It takes two steps, as the history is asked for by an odds id that only the first answer
   * holds. Without the company there is no history, and the empty block takes the chart's place.
   */
  async #load(matchId: number): Promise<number[] | undefined> {
    const odds = sportsData(await this.#matches.queryOdds<{ providerId: number; oddsId: number }>(HANDICAPS, matchId));
    const company = odds?.list?.find(({ providerId }) => Number(providerId) === COMPANY);
    if (!company) return undefined;
    const { list = [] } = await this.#special.getOneAsiaDetailOdds(matchId, company.oddsId, this.validKey());
    // An empty handicap becomes the unreadable slash, and what can't be read is dropped by way of
    // an empty array. A handicap of 0 survives, since ?? replaces only null and undefined.
    // Reversing puts the earliest first, so that the last one is the present handicap.
    return list.flatMap(({ handicap }) => balls(handicap || '/') ?? []).reverse();
  }
}
