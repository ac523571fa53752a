import { Component, computed, input } from '@angular/core';

import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { ModelPrediction } from '../catalog/model-records';
import type { GoalAverages, WinRates } from './team-figures';

type Figure = number | string | undefined;
interface Duel {
  title: string;
  home: string;
  away: string;
  /** Shares of the two bars. */
  bars: [number, number];
}

/** With two decimals; nothing for what is missing. Halves go up, also where a float lies just below them. */
export const twoDecimals = (value: Figure): string =>
  value === undefined || value === null ? '' : (Math.round(Number(value) * 100 + 1e-9) / 100).toFixed(2);
const whole = (value: Figure): string => (value === undefined || value === null ? '' : String(Math.round(Number(value))));
/** A fraction in percent. */
export const percent = (value: Figure): string => `${value ? twoDecimals(Number(value) * 100) : (value ?? '')}%`;
/** The place of a deviation between -30% and 30%, from 0 to 100. */
export const deviationHeight = (text: string | undefined): number => Math.max(0, Math.min(100, ((parseFloat(text ?? '') || 0) + 30) / 0.6));
const MOST_GOALS = 3.5;

/** The figures behind a model's verdict. Each model has its own block. */
@Component({
  selector: 'special-card-detail',
  templateUrl: './special-card-detail.html',
  styleUrl: './special-card-detail.css',
})
export class SpecialCardDetailComponent {
  readonly item = input.required<ModelPrediction>();
  /** For the model that compares the teams in five ways. */
  readonly wwldData = input<WinRates>();
  /** For the model that works with goals. */
  readonly bsfbData = input<GoalAverages>();

  protected readonly codeText = codeText;
  protected readonly scale = [30, 20, 10, 0, -10, -20];
  readonly #data = computed(() => this.item().data ?? {});

  protected readonly same = computed(() => {
    const data = this.#data().predictionSameOddsJsonDo;
    return [
      {
        title: 'SP值',
        first: [data?.firstWinOdds, data?.firstDrawOdds, data?.firstLoseOdds],
        now: [data?.winOdds, data?.drawOdds, data?.loseOdds],
      },
      {
        title: '同指',
        first: outcomes(data?.firstWinNum, data?.firstDrawNum, data?.firstLoseNum),
        now: outcomes(data?.winNum, data?.drawNum, data?.loseNum),
      },
    ];
  });
  protected readonly kelly = computed(() => {
    const data = this.#data().predictionKellyJsonDo;
    return [
      {
        title: '初始',
        rate: percent(data?.firstRate),
        kelly: [data?.firstWinKelly, data?.firstDrawKelly, data?.firstLoseKelly].map(twoDecimals),
        fc: [data?.firstWinFc, data?.firstDrawFc, data?.firstLoseFc].map(whole),
      },
      {
        title: '即时',
        rate: percent(data?.rate),
        kelly: [data?.winKelly, data?.drawKelly, data?.loseKelly].map(twoDecimals),
        fc: [data?.winFc, data?.drawFc, data?.loseFc].map(whole),
      },
    ];
  });
  protected readonly spread = computed(() => {
    const data = this.#data().predictionLsJsonDo;
    return [
      { title: '初', values: [data?.firstWinLs, data?.firstDrawLs, data?.firstLoseLs].map(twoDecimals) },
      { title: '即', values: [data?.winLs, data?.drawLs, data?.loseLs].map(twoDecimals) },
    ];
  });
  protected readonly exchange = computed(() => {
    const data = this.#data().predictionBfJsonDo;
    const index = (value: number | undefined): string => (value ? `${whole(value)}%` : '-');
    return [
      { title: '胜', color: 'win', odds: data?.homeOdds, amount: data?.homeAmount, index: index(data?.homeIndex) },
      { title: '平', color: 'draw', odds: data?.drawOdds, amount: data?.drawAmount, index: index(data?.drawIndex) },
      { title: '负', color: 'lose', odds: data?.awayOdds, amount: data?.awayAmount, index: index(data?.awayIndex) },
    ];
  });
  protected readonly upset = computed(() => {
    const data = this.#data().predictionLmyjJsonDo;
    return [
      { title: codeText('C2P1'), odds: [data?.firstWinOdds, data?.firstDrawOdds, data?.firstLoseOdds] },
      { title: codeText('J1P1'), odds: [data?.winOdds, data?.drawOdds, data?.loseOdds] },
    ];
  });
  protected readonly deviations = computed(() => {
    const { herror, derror, aerror } = this.#data().predictionCyfxJsonDo ?? {};
    return [
      { title: '主胜', color: 'win', text: herror },
      { title: '平局', color: 'draw', text: derror },
      { title: '客胜', color: 'lose', text: aerror },
    ].map(one => ({ ...one, height: deviationHeight(one.text) }));
  });
  protected readonly duels = computed((): Duel[] => {
    const type = Number(this.item().modelType);
    const [rates, goals] = [this.wwldData(), this.bsfbData()];
    if (type === 8 && rates) {
      const duel = (title: string, home: number, away: number): Duel => ({
        title,
        home: `${whole(home)}%`,
        away: `${whole(away)}%`,
        bars: [home / 100, away / 100],
      });
      return [
        duel('近10场让球胜率', rates.homeWinRate, rates.awayWinRate),
        duel('近10场同主客让球胜率', rates.homeWinRateTong, rates.awayWinRateTong),
        duel('交战让球胜率', rates.winRate, rates.loseRate),
      ];
    }
    if (type !== 9 || !goals) return [];
    const duel = (title: string, home = 0, away = 0): Duel => ({
      title,
      home: String(home),
      away: String(away),
      bars: [Math.min(1, home / MOST_GOALS), Math.min(1, away / MOST_GOALS)],
    });
    return [
      duel('场均进球', goals.homeAllAvgScore, goals.awayAllAvgScore),
      duel('场均丢球', goals.homeAllAvgLost, goals.awayAllAvgLost),
      duel('主客进球', goals.homeAvgScore, goals.awayAvgScore),
      duel('主客丢球', goals.homeAvgLost, goals.awayAvgLost),
    ];
  });
}

const outcomes = (win: Figure, draw: Figure, lose: Figure): string[] => [`${win ?? ''}胜`, `${draw ?? ''}平`, `${lose ?? ''}负`];
