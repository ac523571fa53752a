import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { systemError } from '@app/core/http/api-error';
import { AppHttp } from '@app/core/http/app-http';
import { AlertService } from '@app/core/overlays/alert-service';

import type { DrawMoneyLog, DrawMoneyWay, LedgerRow } from '../money-types';
import { UserMoneyService } from '../user-money-service';
import { BankAccount } from './bank-account';
import { judgeAmount } from './draw-form';
import { DrawMoneyAlipayComponent } from './draw-money-alipay';
import { DrawMoneyBankComponent } from './draw-money-bank';
import { DrawRequests } from './draw-requests';
import { drawSteps } from './draw-steps';
import { withdrawalWare } from './withdrawal-ware';

const row = (createTime: number, happenAmount: number, walletOpType: number, bizType: number): LedgerRow => ({
  ...{ createTime, happenAmount, walletOpType, bizType },
  ...{ bizTypeDesc: '', endAbleBalance: 0 },
});
const earned = (time: number): LedgerRow => row(time, 50, 2, 1);
const drawn = (time: number, amount: number, operation = 1): LedgerRow => row(time, amount, operation, 3);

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

it.each([
  ['its row on a later page', [[earned(9)], [drawn(7, 50)]], 7],
  ['its row in texts', [[{ ...drawn(7, 50), happenAmount: '50.00', bizType: '3', walletOpType: '1' } as unknown as LedgerRow]], 7],
  ['an earlier withdrawal and a refund', [[drawn(8, 50, 2)], [drawn(4, 50)]], 5],
])('a withdrawal is judged by the ledger: %s', async (_, pages, lastOrder) => {
  const queryMemberWalletList = (_days: number, page: number) =>
    Promise.resolve({ memberWallets: pages[page - 1], isHasNext: page < pages.length, nextPage: page + 1 });
  const { look } = withdrawalWare({ queryMemberWalletList } as unknown as UserMoneyService);
  expect([await look(5), await look()]).toEqual([{ lastOrder }, { lastOrder: pages[0]?.[0]?.createTime }]);
});

it('looks no further for a lost withdrawal where a server writes as text that the ledger ends', async () => {
  const get = vi
    .fn()
    .mockRejectedValue('asked again')
    .mockResolvedValueOnce({ memberWallets: [earned(9)], isHasNext: '0', nextPage: '2' });
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: { get } }] });
  expect(await withdrawalWare(TestBed.inject(UserMoneyService)).look(5)).toEqual({ lastOrder: 5 });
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

describe('the account that money is drawn to', () => {
  const get = vi.fn<(path: string) => Promise<object>>();
  let fixture: ComponentFixture<DrawMoneyAlipayComponent | DrawMoneyBankComponent>;
  const ways = (drawWay: number): DrawMoneyWay[] => [1, 2].map(id => ({ id, drawWay, bankName: '', drawBankInfo: `old-${id}` }));
  const element = (): HTMLElement => fixture.nativeElement as HTMLElement;
  const load = async (userBanks: DrawMoneyWay[]): Promise<void> => {
    fixture.componentRef.setInput('drawInfo', { userBanks });
    fixture.componentRef.setInput('drawType', 1);
    await fixture.whenStable();
  };
  const click = async (selector: string): Promise<void> => {
    element().querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };

  beforeEach(() => {
    get.mockReset();
    TestBed.configureTestingModule({
      providers: [
        { provide: AppHttp, useValue: { get } },
        { provide: AlertService, useValue: { msg: vi.fn() } },
        { provide: DrawRequests, useValue: {} },
      ],
    });
  });

  it('is the typed one at Alipay, also when the record is loaded anew', async () => {
    const [first, second] = ways(1) as [DrawMoneyWay, DrawMoneyWay];
    const account = (): string => element().querySelectorAll('.who')[1]!.textContent.trim();
    fixture = TestBed.createComponent(DrawMoneyAlipayComponent);
    await load([first, second]);
    await load([second, first]);
    expect(account()).toBe('支付宝账户：old-1');
    // Only the answer gets lost.
    get.mockRejectedValueOnce(systemError()).mockResolvedValueOnce({ userBanks: [second] });
    await click('[aria-label="清除账户"]');
    expect(account()).toBe('支付宝账户：');
    await load([second]);
    expect(account()).toBe('支付宝账户：');
  });

  it('is never another card unseen, however late one is deleted', async () => {
    fixture = TestBed.createComponent(DrawMoneyBankComponent);
    await load(ways(0));
    await click('.way');
    let answer!: (answer: object) => void;
    get.mockReturnValueOnce(new Promise(resolve => (answer = resolve)));
    await click('ion-item-option');
    (fixture.componentInstance as DrawMoneyBankComponent).back();
    await fixture.whenStable();
    expect(element().querySelector('.way')?.textContent).toContain('old-1');
    answer({ success: true });
    await vi.waitFor(() => expect(element().querySelectorAll('ion-item .is-on')).toHaveLength(1));
    expect(element().textContent).not.toContain('old-1');
  });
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
