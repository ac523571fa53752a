import { Pipe, type PipeTransform } from '@angular/core';

// A letter is the sound a character begins with, its digit tells characters of the same sound apart.
// Words in use: S9A1C4 十四场, R2X2 任选, S7F2 胜负, R1Q1 让球, P2K3 盘口, S4P2 上盘, Z2P2 走盘, X1P2 下盘, S5P2 升盘, J2P2 降盘,
// G2S3 高水, D3S3 低水, C2P1 初赔, C2P2 初盘, J1P1 即赔, J1P2 即盘, T1P1 同赔, P1L3 赔率, F6H2L3 返还率, K1L1 凯利, L2S1 离散, B1F1 必发, M2 买.
const CHARACTERS: Readonly<Record<string, string | undefined>> = {
  A1: '四',
  B1: '必',
  C2: '初',
  C4: '场',
  D3: '低',
  F1: '发',
  F2: '负',
  F6: '返',
  G2: '高',
  H2: '还',
  J1: '即',
  J2: '降',
  K1: '凯',
  K3: '口',
  L1: '利',
  L2: '离',
  L3: '率',
  M2: '买',
  P1: '赔',
  P2: '盘',
  Q1: '球',
  R1: '让',
  R2: '任',
  S1: '散',
  S3: '水',
  S4: '上',
  S5: '升',
  S7: '胜',
  S9: '十',
  T1: '同',
  X1: '下',
  X2: '选',
  Z2: '走',
};

/** The word that a text of two-character codes stands for. */
export function codeText(code: string | null | undefined): string {
  return (code?.match(/../g) ?? []).map(pair => CHARACTERS[pair] ?? '').join('');
}

@Pipe({ name: 'codeText' })
export class CodeTextPipe implements PipeTransform {
  readonly transform = codeText;
}
