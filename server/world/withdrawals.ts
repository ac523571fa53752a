import { MINUTE } from '../../src/app/core/dates/spans.ts';
import type { BranchBank, DrawBank, DrawMoneyDetail, DrawMoneyLog, DrawMoneyWay, DrawRegion } from '../../src/app/wallet/money-types.ts';
import type { Clock } from './clock.ts';
import type { User, Users } from './users.ts';

/** Taken off every withdrawal. */
export const COST = 2;
export const LEAST = 10;

/** Writers of interpretations are paid in another way. */
export const drawsCash = ({ level }: User): boolean => level === 1 || level === 2;

interface Draw {
  id: number;
  memberId: number;
  amount: number;
  createTime: number;
  way: DrawMoneyWay;
  refunded?: 'audit' | 'payout';
}

/** Where experts draw their cash to, and how far each withdrawal has come. */
export class Withdrawals {
  readonly #clock: Clock;
  readonly #ways = new Map<number, DrawMoneyWay[]>();
  readonly #draws: Draw[] = [];
  #lastWay = 400;

  constructor(clock: Clock, users: Users) {
    this.#clock = clock;
    const expert = users.all.find(user => drawsCash(user) && user.ableBalance > 0);
    if (!expert) return;
    this.saveCard(expert, '招商银行', '6225880100008842');
    this.saveCard(expert, '中国建设银行', '6217001200003317');
    this.saveAlipay(expert, '138****0006');
  }

  ways(user: User): DrawMoneyWay[] {
    return this.#ways.get(user.memberId) ?? [];
  }

  saveCard(user: User, bankName: string, card: string): DrawMoneyWay {
    return this.#save(user, { drawWay: 0, bankName, bankCode: '', drawBankInfo: card.slice(-4) });
  }

  saveAlipay(user: User, account: string): DrawMoneyWay {
    return this.#save(user, { drawWay: 1, bankName: '支付宝', drawBankInfo: account });
  }

  forget(user: User, id: string): void {
    this.#ways.set(
      user.memberId,
      this.ways(user).filter(way => String(way.id) !== id),
    );
  }

  /** Answers the number of the withdrawal. */
  draw({ memberId }: User, amount: number, way: DrawMoneyWay, createTime = this.#clock.now(), refunded?: Draw['refunded']): number {
    const id = 3001 + this.#draws.length;
    this.#draws.push({ id, memberId, amount, createTime, way, refunded });
    return id;
  }

  /** Audited after a minute, sent after two, paid out after five. */
  detail(user: User, id: string): DrawMoneyDetail | undefined {
    const draw = this.#draws.find(one => String(one.id) === id && one.memberId === user.memberId);
    if (!draw) return undefined;
    const age = this.#clock.now() - draw.createTime;
    const after = (minutes: number): number | undefined => (age >= minutes * MINUTE ? draw.createTime + minutes * MINUTE : undefined);
    const refused = draw.refunded === 'audit';
    const failed = draw.refunded === 'payout';
    const log: DrawMoneyLog = {
      amount: draw.amount,
      handingCost: COST,
      createTime: draw.createTime,
      auditStatus: !after(1) ? 0 : refused ? 2 : 1,
      auditTime: after(1),
      status: refused || !after(2) ? 0 : !after(5) ? 1 : failed ? 3 : 2,
      requestTime: after(2),
      responseTime: after(5),
      drawInfo: failed ? '支付宝账户姓名与实名信息不一致' : undefined,
    };
    return { drawMoneyLog: log, drawMoneyWay: draw.way };
  }

  /** A way that is known already isn't saved twice. */
  #save(user: User, fields: Omit<DrawMoneyWay, 'id'>): DrawMoneyWay {
    const known = this.ways(user).find(way => way.bankName === fields.bankName && way.drawBankInfo === fields.drawBankInfo);
    if (known) return known;
    const way = { id: ++this.#lastWay, ...fields };
    this.#ways.set(user.memberId, [...this.ways(user), way]);
    return way;
  }
}

export const BANKS: DrawBank[] = [
  { id: 1, receiveBank: '招商银行', bankCode: 'CMB' },
  { id: 2, receiveBank: '中国工商银行', bankCode: 'ICBC' },
  { id: 3, receiveBank: '中国建设银行', bankCode: 'CCB', provinceCityFlag: 1 },
  { id: 4, receiveBank: '中国农业银行', bankCode: 'ABC', provinceCityFlag: 1, branchFlag: 1 },
  { id: 5, receiveBank: '中国邮政储蓄银行股份有限公司', branchFlag: 1 },
];

const REGIONS: [name: string, cities: string[]][] = [
  ['广东省', ['深圳市', '广州市', '佛山市']],
  ['浙江省', ['杭州市', '宁波市']],
  ['四川省', ['成都市', '绵阳市']],
  ['新疆维吾尔自治区', ['乌鲁木齐市', '伊犁哈萨克自治州']],
];

export const PROVINCES: DrawRegion[] = REGIONS.map(([name], i) => ({ id: i + 1, name, code: String((i + 1) * 10_000) }));

export function citiesOf(provinceId: number): DrawRegion[] {
  const cities = REGIONS[provinceId - 1]?.[1] ?? [];
  return cities.map((name, i) => ({ id: provinceId * 100 + i, name, code: String(provinceId * 10_000 + (i + 1) * 100) }));
}

export function branchesOf(cityId: number, bankId: number): BranchBank[] {
  const city = citiesOf(Math.floor(cityId / 100)).find(({ id }) => id === cityId);
  const bank = BANKS.find(({ id }) => id === bankId);
  if (!city || !bank) return [];
  return ['人民路支行', '体育中心支行', '火车站支行'].map((name, i) => ({
    id: cityId * 10 + i,
    name: bank.receiveBank + city.name + name,
  }));
}
