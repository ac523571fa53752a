/*
 * Turns the changes of the score into the options of an ECharts line chart with one line per team.
 * timeAxis measures the match from the changes; placeOf then sets a change on that axis, and
 * getTimeStr and tickLabel read a place back into period and time. They must agree on the layout:
 * regular periods in seconds, then 200 units for each overtime. The changes have to be in order of
 * time, since the last one tells how far the match has come.
 */
import type { EChartsCoreOption } from 'echarts/core';

import type { Id } from '@app/core/sports/sport';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** A change of the score. */
export interface BkScoreChange {
  changeId: Id;
  /** The overtimes go on from 5. */
  quarter: number;
  /** Seconds of a regular period. */
  quarterTime?: number;
  /** Seconds played in the period. */
  currTime: Id;
  homeScore: number;
  awayScore: number;
}

type Point = [x: number, score: number | null];

/** How time is laid out: every overtime takes the same room, however long it is. */
export interface TimeAxis {
  length: number;
  periods: number;
  overtimes: number;
}

const OVERTIME = 200;
const FIRST_OVERTIME = 5;
const QUARTER = 720;

/**
 * A missing or zero allQuarter counts as 4 periods, a missing quarterTime as 720 seconds. The
 * overtimes follow from the last change: quarter 6 after 4 periods gives 6 - 5 + 1 = 2. An empty
 * list gives none.
 */
export function timeAxis(changes: readonly BkScoreChange[], allQuarter: number | undefined): TimeAxis {
  const periods = Number(allQuarter) || 4;
  const last = changes.at(-1)?.quarter ?? 0;
  return {
    length: Number(changes[0]?.quarterTime) || QUARTER,
    periods,
    overtimes: last > periods ? Math.max(0, last - FIRST_OVERTIME + 1) : 0,
  };
}

export const axisEnd = ({ length, periods, overtimes }: TimeAxis): number => length * periods + OVERTIME * overtimes;

/**
 * Second 95 of quarter 3 stands at 95 + 2 * 720 = 1535. Second 250 of the second overtime is cut
 * to 199 and stands at 199 + 200 + 2880 = 3279; cut to 200, it would read as the start of a third.
 */
export function placeOf({ quarter, currTime }: BkScoreChange, { length, periods }: TimeAxis): number {
  const seconds = parseInt(String(currTime)) || 0;
  if (quarter <= periods) return seconds + (quarter - 1) * length;
  // An overtime is longer than its room: what is left over stands at its end.
  return Math.min(seconds, OVERTIME - 1) + OVERTIME * (quarter - FIRST_OVERTIME) + periods * length;
}

const QUARTERS = ['第一节 ', '第二节 ', '第三节 ', '第四节 '];

/**
 * Undoes placeOf: 1535 is 95 seconds into the third quarter and reads 01:35. Past regular time,
 * 3279 leaves 399, which is 199 into the second overtime, 03:19.
 */
export function getTimeStr(x: number, { length, periods }: TimeAxis): string {
  const beyond = x - length * periods;
  if (beyond > 0) return `加时${Math.floor(beyond / OVERTIME) + 1} ${getTime(beyond % OVERTIME)}`;
  const quarter = QUARTERS[Math.floor(x / length)];
  return quarter ? quarter + getTime(x % length) : '';
}

export const getTime = (seconds: number): string =>
  [seconds / 60, seconds % 60].map(part => String(Math.floor(part)).padStart(2, '0')).join(':');

/**
 * Ticks stand one period apart, so 1440 gives Q3. The tick at the end of regular time carries one
 * OT for all the overtimes, and later ticks stay blank.
 */
export function tickLabel(value: number, { length, periods, overtimes }: TimeAxis): string {
  const period = Math.round(value / length) + 1;
  return period <= periods ? `Q${period}` : overtimes && period === periods + 1 ? 'OT' : '';
}

/**
 * One pass over the text, so the & of a sign already replaced isn't replaced again.
 */
const escaped = (text: string): string => text.replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`);

/** What the chart shows: both teams' points over the time of play. */
export function scoreLines(
  match: BkMatchDetail,
  changes: readonly BkScoreChange[],
  allQuarter: number | undefined,
  color: (token: string) => string,
): EChartsCoreOption {
  const axis = timeAxis(changes, allQuarter);
  const end = axisEnd(axis);
  const isOver = Number(match.status) === -1;
  // Both lines start from 0. Until the match is over the end point is null, so a line stops at the
  // latest change.
  const points = (field: 'homeScore' | 'awayScore'): Point[] => [
    [0, 0],
    ...(match.score ? changes.map((change): Point => [placeOf(change, axis), change[field]]) : []),
    // A match that is over runs on to the end of the axis.
    [end, isOver ? (changes.at(-1)?.[field] ?? 0) : null],
  ];
  const line = (name: string, data: Point[], token: string) => ({
    name: name.slice(0, 4),
    type: 'line',
    data,
    lineStyle: { color: color(token), width: 2 },
    itemStyle: { opacity: 0 },
    emphasis: { disabled: true },
  });
  const label = { color: color('--k-text-3'), fontSize: 11 };
  const splitLine = { show: true, lineStyle: { type: 'dashed', color: color('--k-line') } };
  return {
    animation: false,
    grid: { left: 10, right: 30, top: 10, bottom: 20 },
    tooltip: { trigger: 'axis', formatter: (hovered: Hovered[]) => tooltip(hovered, axis, color), textStyle: { fontSize: 12 } },
    xAxis: {
      type: 'value',
      min: 0,
      max: end,
      interval: axis.length,
      axisTick: { show: false },
      axisLine: { lineStyle: { color: color('--k-line') } },
      axisLabel: { ...label, align: 'left', showMaxLabel: false, formatter: (value: number) => tickLabel(value, axis) },
      splitLine,
    },
    yAxis: { type: 'value', position: 'right', axisLine: { show: false }, axisTick: { show: false }, axisLabel: label, splitLine },
    series: [line(match.homeName, points('homeScore'), '--k-lose'), line(match.awayName, points('awayScore'), '--k-win')],
  };
}

interface Hovered {
  seriesName?: string;
  value?: Point;
}

/** The names come from the server, and the chart draws its tooltip as markup. */
function tooltip([home, away]: Hovered[], axis: TimeAxis, color: (token: string) => string): string {
  // The hovered points come in the order of the series, home before away, though the away team is
  // written first.
  const [x, homeScore] = home?.value ?? [0, null];
  const awayScore = away?.value?.[1];
  // Null scores at the open end give no text, and neither does a moment when one side still has 0.
  if (!homeScore || !awayScore) return '';
  const row = (name: string | undefined, score: number, token: string): string =>
    `<div style="color:${color(token)}">${escaped(name ?? '')} - ${score}</div>`;
  return getTimeStr(x, axis) + row(away?.seriesName, awayScore, '--k-win') + row(home?.seriesName, homeScore, '--k-lose');
}
