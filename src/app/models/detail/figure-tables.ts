/*
 * Turns three parts of a model's prediction into small tables, one component for each. Each takes
 * the whole prediction as its required input and reads one part of its data, which may be absent:
 * the market card then keeps its heading and notes, the deviation table its head row, and the
 * compass card vanishes. Two of them shape their part in a computed value that follows the input,
 * while the third binds the fields straight in its template. The deviation table also asks
 * favourite which of its rows to colour.
 */
import { Component, computed, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { wholePercent } from '@app/core/texts/whole-percent';

import type { ModelPrediction } from '../catalog/model-records';

/**
 * These are the values of homeAway that name a side; the row below reads any other value as a
 * draw. The comparison is strict, so they have to stay numbers.
 */
const HOME = 3;
const AWAY = 0;
const percent = (share: number): string => `${wholePercent(share)}%`;

/** The outcome with the lowest odds; of equal ones the home win, then the draw. */
export function favourite(odds: readonly [home: unknown, draw: unknown, away: unknown]): 0 | 1 | 2 {
  // Odds may come as text, and comparing texts would go wrong: "10.20" sorts before "9.50", though
  // 10.2 is the higher number.
  const [home, draw, away] = odds.map(Number) as [number, number, number];
  // Strictly lower, so that equal odds stay with the earlier place: 3.00, 3.00, 3.00 gives 0.
  const first = draw < home ? 1 : 0;
  // The away win has to beat both others. With 3.00, 2.90, 2.90 the draw is first with 1, and 2.9
  // < 2.9 is false, so the draw stays.
  return away < Math.min(home, draw) ? 2 : first;
}

/** 市场异动: how the chance of the favoured outcome has changed. */
@Component({
  selector: 'market-change',
  imports: [DateFormatPipe],
  template: `
    <section class="k-card">
      <h2 class="k-sec">市场异动</h2>
      @if (row(); as row) {
        <div class="k-table" style="--cols: 1fr 1fr 1fr 1fr">
          <div class="k-tr is-head"><span>热门项</span><span>市场数据</span><span>概率</span><span>变化幅度</span></div>
          <div class="k-tr is-two">
            <span>{{ row.name }}</span>
            <span class="k-pair"
              ><span>{{ row.first }}</span
              ><span>{{ row.now }}</span></span
            >
            <span class="k-pair"
              ><span>{{ row.firstChance }}</span
              ><span>{{ row.chance }}</span></span
            >
            <b class="red">{{ row.change }}%</b>
          </div>
        </div>
      }
      <p>数据更新时间：{{ prediction().createTime | dateFormat: 'MM-dd HH:mm' }}</p>
      <p>以热门项初始概率为基础，计算变化幅度。</p>
      <p>变化幅度=（即时概率-初始概率）/初始概率*100%</p>
      <p>变化幅度为正值，表示热门项容易打出；反之，变化幅度为负值，表示热门项不易打出。</p>
    </section>
  `,
  styleUrl: './figure-tables.css',
})
export class MarketChange {
  readonly prediction = input.required<ModelPrediction>();
  /**
   * Undefined while the prediction has no such part, which leaves out the table but keeps the
   * card.
   */
  protected readonly row = computed(() => {
    const data = this.prediction().data?.predictionScydJsonDo;
    if (!data) return undefined;
    const { homeAway } = data;
    // Name, first odds and present odds are picked together, so that they can't come from
    // different outcomes. The two chances and the change below need no such choice: they already
    // belong to the favoured outcome.
    const [name, first, now] =
      homeAway === HOME
        ? ['主胜', data.firstWinOdds, data.winOdds]
        : homeAway === AWAY
          ? ['客胜', data.firstLoseOdds, data.loseOdds]
          : ['平', data.firstDrawOdds, data.drawOdds];
    // Without the noise of floating point: 0.07 * 100 is 7.000000000000001.
    const change = Number((data.changes * 100).toFixed(6));
    // The chances become whole percents here, while the change stays a number, without trailing
    // zeros, and gets its percent sign in the template. A change of -0.125 shows as -12.5%.
    return { name, first, now, firstChance: percent(data.firstProbability), chance: percent(data.probability), change };
  });
}

/** 冷热偏差: what people vote for beside what the odds say. */
@Component({
  selector: 'deviation-table',
  imports: [DateFormatPipe],
  template: `
    <section class="k-card">
      <h2 class="k-sec">冷热偏差</h2>
      <div class="k-table" style="--cols: 32px 1.3fr 1.3fr 1fr">
        <div class="k-tr is-head"><span></span><span>投票/支持率</span><span>市场数据/概率</span><span>偏差</span></div>
        @for (row of rows(); track row.name) {
          <div class="k-tr">
            <span>{{ row.name }}</span>
            <span
              >{{ row.votes }} <b>{{ row.support }}</b></span
            >
            <span
              >{{ row.odds }} <b>{{ row.chance }}</b></span
            >
            <b [class.red]="row.isFavourite">{{ row.error }}</b>
          </div>
        }
      </div>
      <p>入选时间:{{ prediction().createTime | dateFormat: 'MM-dd HH:mm' }}</p>
      <p>*投票数据来源取自相关权威机构</p>
    </section>
  `,
  styleUrl: './figure-tables.css',
})
export class DeviationTable {
  readonly prediction = input.required<ModelPrediction>();
  /**
   * The rows stand in the order in which favourite takes its odds: home, draw, away. Its answer is
   * a place in that order, so moving a row without moving its odds would colour the wrong one. For
   * odds of 2.00, 3.10 and 3.40 it is 0, and the error of the first row turns red.
   */
  protected readonly rows = computed(() => {
    const data = this.prediction().data?.predictionLrpcJsonDo;
    if (!data) return [];
    const lowest = favourite([data.winOdds, data.drawOdds, data.awayOdds]);
    return [
      { name: '胜', votes: data.hsupport, support: data.hsupportRate, odds: data.winOdds, chance: data.hprobability, error: data.herror },
      { name: '平', votes: data.dsupport, support: data.dsupportRate, odds: data.drawOdds, chance: data.dprobability, error: data.derror },
      { name: '负', votes: data.asupport, support: data.asupportRate, odds: data.awayOdds, chance: data.aprobability, error: data.aerror },
    ].map((row, i) => ({ ...row, isFavourite: i === lowest }));
  });
}

/** 罗盘定位: the odds that the compass gives a match beside the real ones. */
@Component({
  selector: 'compass-table',
  template: `
    @if (prediction().data?.predictionLpdwJsonDo; as data) {
      <section class="k-card">
        <h2 class="k-sec">罗盘定位</h2>
        <div class="k-table" style="--cols: 72px 1fr 1fr 1fr">
          <div class="k-tr">
            <span>罗盘定价</span><b>{{ data.lpHomeWinOdds }}</b
            ><span>{{ data.lpHandicap }}</span
            ><b>{{ data.lpAwayWinOdds }}</b>
          </div>
          <div class="k-tr">
            <span>实际数据</span><b>{{ data.homeWinOdds }}</b
            ><span>{{ data.handicap }}</span
            ><b>{{ data.awayWinOdds }}</b>
          </div>
        </div>
        <h3 [class]="data.deviationValue.includes('-') ? 'green' : 'red'">{{ data.deviationValue }}</h3>
        <p class="under">偏差值</p>
      </section>
    }
  `,
  styleUrl: './figure-tables.css',
})
export class CompassTable {
  readonly prediction = input.required<ModelPrediction>();
}
