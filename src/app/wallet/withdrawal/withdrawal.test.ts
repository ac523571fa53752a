import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { CodeCenterService } from '@app/account';
import { AlertService } from '@app/core/overlays/alert-service';

import type { DrawMoneyLog } from '../money-types';
import { type Goods, PayFlow } from '../payments/pay-flow';
import { UserMoneyService } from '../user-money-service';
import { BankAccount } from './bank-account';
import { DrawForm, judgeAmount } from './draw-form';
import { DrawRequests } from './draw-requests';
import { drawSteps } from './draw-steps';

const info = { ableBalance: '99.50', mixAmount: 10, cost: 2 };

it.each([
  ['', info, false, '手续费2元，实际到账-元'],
  ['08', info, false, '请输入正确的整数金额'],
  ['12.5', info, false, '请输入正确的整数金额'],
  ['1e1', info, false, '请输入正确的整数金额'],
  ['5', info, false, '最少提款10元！'],
  ['100', info, false, '最大提款金额为99元'],
  ['50', { ...info, ableBalance: 8 }, false, '可提款余额不足！'],
  ['10', info, true, '手续费2元，实际到账8元'],
  ['99', info, true, '手续费2元，实际到账97元'],
])('judges the amount "%s"', (amount, drawInfo, canDraw, drawMsg) => {
  expect(judgeAmount(amount, drawInfo)).toEqual({ canDraw, drawMsg });
});

const LOST = { errorCode: 'system_error', errorMsg: '网络异常,请稍后再试' };

it.each([
  ['accepted', '99.50', { drawMoneyLogId: 7 }, 7, []],
  ['accepted, the answer lost', '49.50', undefined, 0, []],
  ['lost on its way to the server', '99.50', undefined, undefined, [[LOST.errorMsg]]],
])('a withdrawal is judged by the balance: %s', async (_, ableBalance, answer, id, messages) => {
  const msg = vi.fn();
  const fromWallet = (goods: Goods, pay: () => Promise<object>) =>
    pay().catch(async (error: unknown) => {
      if (!(await goods.isBought())) throw error;
    });
  TestBed.configureTestingModule({
    providers: [
      { provide: UserMoneyService, useValue: { queryMemberBank: () => Promise.resolve({ ableBalance }) } },
      { provide: CodeCenterService, useValue: {} },
      { provide: PayFlow, useValue: { fromWallet } },
      { provide: AlertService, useValue: { msg } },
    ],
  });
  const form = new DrawForm(signal(info));
  form.amount.set('50');
  const send = () => (answer ? Promise.resolve(answer) : Promise.reject(LOST));
  expect(await TestBed.inject(DrawRequests).send(form, 1, send)).toBe(id);
  expect(msg.mock.calls).toEqual(messages);
});

it('drops the cities and branches of an earlier choice, however late they come', async () => {
  const answers: Record<number, (name: string) => void> = {};
  const account = new BankAccount({
    findCitysByProvinceId: id =>
      new Promise(resolve => (answers[id] = name => resolve({ success: true, provinces: [{ id: id * 10, name, code: '1' }] }))),
    findParkBank: () => Promise.resolve({ success: true, parkBanks: [{ id: 1, name: '人民路支行' }] }),
  });
  account.backNo.set('6225880100008842');
  account.chooseBank({ id: 4, receiveBank: '中国农业银行', branchFlag: 1 });
  const first = account.chooseProvince({ id: 1, name: '广东省', code: '44' });
  const second = account.chooseProvince({ id: 2, name: '浙江省', code: '33' });
  answers[2]!('杭州市');
  await second;
  answers[1]!('深圳市');
  await first;
  expect(account.citys().map(({ name }) => name)).toEqual(['杭州市']);

  await account.chooseCity(account.citys()[0]);
  expect(account.complaint()).toBe('请选择支行');
  account.partBank.set(account.partBanks()[0]);
  expect(account.complaint()).toBeUndefined();
  expect(account.toRequest()).toMatchObject({ bankCode: 4, province: '浙江省:33', city: '杭州市:1', partBank: '人民路支行' });

  account.chooseBank({ id: 1, receiveBank: '招商银行' });
  expect(account.toRequest()).toMatchObject({ province: '', city: '', partBank: '' });
});

describe('the steps of a withdrawal', () => {
  const looks = (log: Partial<DrawMoneyLog>, drawWay = 0): string[] =>
    drawSteps({ amount: 50, createTime: 1, drawInfo: '姓名不一致', ...log }, { id: 1, drawWay, bankName: '', drawBankInfo: '' }).map(
      ({ look, title, lines }) => [look, title, ...lines.slice(1)].join(' '),
    );

  it.each([
    ['refused', { auditStatus: 2 }, 0, ['done 申请提交成功，审核中 扣款50元', 'failed 提款审核未通过 退款50元']],
    [
      'waiting',
      { auditStatus: 0, status: 0 },
      0,
      ['done 申请提交成功，审核中 扣款50元', 'ahead 提款审核成功', 'ahead 款项下发银行成功', 'ahead 银行处理成功，提款到账'],
    ],
    [
      'failed at Alipay',
      { auditStatus: 1, status: 3 },
      1,
      [
        'done 申请提交成功，审核中 扣款50元',
        'done 提款审核通过',
        'done 款项下发支付宝成功',
        'ahead 支付宝处理失败，退款 姓名不一致 退款50元',
      ],
    ],
  ])('%s', (_, log, way, expected) => {
    expect(looks(log, way)).toEqual(expected);
  });
});
