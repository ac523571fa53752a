/*
 * Prepares the figures that stand behind one model's verdict, with the `modelType` of `item`
 * deciding which summary or duels there are. The summary, exchange, upset and deviation values
 * each read their own part of the prediction through `#data`, and cope with a part that is absent.
 * The duels are different: their numbers arrive through the two optional inputs, which may be
 * filled later than `item`. Nothing is requested or stored here, so a new input simply recomputes
 * what depends on it.
 */
import { Component, computed, input } from '@angular/core';

import { codeText } from '@app/ui/pipes/code-text-pipe';

import type { ModelPrediction } from '../catalog/model-records';
import { kellyFiguresOf, kellySummary, sameOddsSummary } from '../catalog/summaries';
import { plain, type Summary, SummaryTable, twoDecimals, whole } from '../catalog/summary-table';
import type { GoalAverages, WinRates } from './team-figures';

interface Duel {
  title: string;
  home: string;
  away: string;
  /** Shares of the two bars. */
  bars: [number, number];
}

/** The place of a deviation between -30% and 30%, from 0 to 100. */
export const deviationHeight = (text: string | undefined): number => Math.max(0, Math.min(100, ((parseFloat(text ?? '') || 0) + 30) / 0.6));
/**
 * Average at which a goals bar is full: 2.1 goals fill 0.6 of it, and 4.2 would pass the end, so
 * it is cut to 1.
 */
const MOST_GOALS = 3.5;

/** The figures behind a model's verdict. Each model has its own block. */
@Component({
  selector: 'special-card-detail',
  imports: [SummaryTable],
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
  /**
   * The empty object lets the computed values below read a missing part as undefined when the
   * prediction carries no data.
   */
  readonly #data = computed(() => this.item().data ?? {});

  /** Of the models that work with odds. */
  protected readonly summary = computed((): Summary | undefined => {
    const data = this.#data();
    // The switch compares strictly, so a type that comes as text has to become a number first, or
    // it would fall through to the default.
    switch (Number(this.item().modelType)) {
      case 1: {
        // The `first…` figures go in as the first argument and the present ones as the second,
        // both renamed from win, draw and lose to the home, draw and away names that the summary
        // takes.
        const odds = data.predictionSameOddsJsonDo;
        return sameOddsSummary(
          {
            ...{ homeWinOdds: odds?.firstWinOdds, drawOdds: odds?.firstDrawOdds, awayWinOdds: odds?.firstLoseOdds },
            ...{ homeWinNum: odds?.firstWinNum, drawNum: odds?.firstDrawNum, awayWinNum: odds?.firstLoseNum },
          },
          {
            ...{ homeWinOdds: odds?.winOdds, drawOdds: odds?.drawOdds, awayWinOdds: odds?.loseOdds },
            ...{ homeWinNum: odds?.winNum, drawNum: odds?.drawNum, awayWinNum: odds?.loseNum },
          },
        );
      }
      case 2:
        return kellySummary(kellyFiguresOf(data.predictionKellyJsonDo), false);
      case 3: {
        const spread = data.predictionLsJsonDo;
        // Every value passes through `twoDecimals`, the undefined ones too, so a row keeps its
        // three places when the record is missing.
        const row = (title: string, ...values: (number | undefined)[]) => ({ title, groups: [plain(...values.map(twoDecimals))] });
        return {
          rows: [
            row('初', spread?.firstWinLs, spread?.firstDrawLs, spread?.firstLoseLs),
            row('即', spread?.winLs, spread?.drawLs, spread?.loseLs),
          ],
        };
      }
      default:
        return undefined;
    }
  });
  protected readonly exchange = computed(() => {
    const data = this.#data().predictionBfJsonDo;
    // The test is for truth, so an index of 0 shows a dash just as a missing one does.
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
  /**
   * A text such as "15%" is read as 15 and gets the height (15 + 30) / 0.6 = 75. A missing or
   * unreadable text counts as 0 and stands in the middle, at 50, while anything beyond 30 either
   * way stops at 100 or 0.
   */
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
    // Either input may still be undefined. The list then stays empty, even if the type fits, and
    // fills by itself once the figures arrive.
    const [rates, goals] = [this.wwldData(), this.bsfbData()];
    if (type === 8 && rates) {
      // Rates come in percent and bars are shares, so a rate of 60 gives a bar of 0.6.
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
    // A missing average counts as 0. The text keeps the real number even where the bar is cut: 4.2
    // goals read "4.2" beside a bar of 1.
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
