/*
 * Turns a handicap into words, first sorting out values that need none, then going by sport.
 * Football text loses its minus sign to a leading 受, is split at the slash, and each side is
 * worded alone; basketball only gets 主 and a sign.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { GameType } from '@app/core/sports/game-type';

const BALLS = ['零', '一', '两', '三', '四', '五', '六', '七', '八', '九', '十', '十一', '十二'];

/** The word for a handicap: 平手, 受半球, 球半/两球; in basketball 主+3.5. Quarter lines stay numbers. */
export function handicapText<T extends number | string | null | undefined>(value: T, gameType: number | string = 1): T | string {
  // The number 0 is returned as it is here, while the text '0' is truthy and goes on to become 平手.
  if (!value || value === '-') return value;
  const text = String(value);
  if (text === 'null') return '';
  if (text.includes('盘口')) return value;
  return GameType.isFootball(gameType) ? footballWord(text) : basketballWord(text);
}

function footballWord(text: string): string {
  // Comes before the sign is looked at, so '-0' is 平手 too. A pair such as '0/0.5' is NaN here and
  // passes on.
  if (Number(text) === 0) return '平手';
  if (text.includes('.25') || text.includes('.75')) return text;
  return text.includes('-') ? '受' + ballsWord(text.replaceAll('-', '')) : ballsWord(text);
}

function ballsWord(line: string): string {
  const [low, high] = line.split('/').map(Number);
  // Side by side wording would give 零球/半球 for this pair.
  if (low === 0 && high === 0.5) return '平/半';
  if (low === 0.5 && high === 1) return '半/一';
  return line.split('/').map(ballWord).join('/');
}

function ballWord(side: string): string {
  if (side === '') return '';
  const balls = Number(side);
  if (balls > 12) return '十二球+';
  if (balls === 0.5) return '半球';
  if (balls === 1.5) return '球半';
  // 2.5 is floored to 2, which picks 两, and the remainder of 0.5 makes it 两球半.
  const word = BALLS[Math.floor(balls)] ?? side;
  return balls % 1 === 0.5 ? word + '球半' : word + '球';
}

function basketballWord(text: string): string {
  if (Number(text) === 0) return '0';
  return text.includes('-') ? `主${text}` : `主+${text}`;
}

@Pipe({ name: 'handicap' })
export class HandicapPipe implements PipeTransform {
  readonly transform = handicapText;
}
