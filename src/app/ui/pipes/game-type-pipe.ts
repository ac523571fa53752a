/*
 * Looks a sport's number up in a map. Keys match without conversion, so the text '1' gives an
 * empty string, like a number that is not listed.
 */
import { Pipe, type PipeTransform } from '@angular/core';

const NAMES = new Map<unknown, string>([
  [1, '足球'],
  [2, '篮球'],
  [3, '十四场'],
  [4, '任选九'],
  [5, '足球'],
  [6, '足球'],
  [7, '篮球'],
]);

@Pipe({ name: 'gameType' })
export class GameTypePipe implements PipeTransform {
  transform(gameType: unknown): string {
    return NAMES.get(gameType) ?? '';
  }
}
