/*
 * Plays the rain from joining to the result against a faked service and a fake clock. open()
 * creates the component for goal 1 of match 7, and pass() moves the time with a change detection
 * before and after, so that the template follows the signals. The tests depend on the component's
 * timing: the first packet falls 3100 ms after joining, and the result shows 12 seconds after
 * that.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';

import { Events } from '@app/core/events/events';
import { systemError } from '@app/core/http/api-error';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { CouponService } from '@app/wallet';

import { MatchRedPacketsComponent } from './match-red-packets';
import { MatchRedPacketsService, type RedPacketAward } from './match-red-packets-service';

const KINDS = [0, 1, 3].map(index => ({ index, description: `第${index}种` }));
const service = { checkCanJoin: vi.fn(), clickRedPacket: vi.fn(), setJoinedTime: vi.fn(), toLockRain: vi.fn(), toUnlockRain: vi.fn() };
const pop = vi.fn();
const msg = vi.fn();
const refreshCouponList = vi.fn();
let isLogin = true;
let fixture: ComponentFixture<MatchRedPacketsComponent>;

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  isLogin = true;
  // clearAllMocks forgets the calls but keeps the implementations, so a refusal set by one test
  // would reach the next without this line.
  service.checkCanJoin.mockResolvedValue(KINDS);
  refreshCouponList.mockResolvedValue([]);
  TestBed.configureTestingModule({
    providers: [
      { provide: MatchRedPacketsService, useValue: service },
      { provide: LoginCache, useValue: { isLogin: () => isLogin, loginSuccessWatcher: NEVER } },
      { provide: NavService, useValue: { pop } },
      { provide: AlertService, useValue: { msg } },
      { provide: CouponService, useValue: { refreshCouponList } },
    ],
  });
});

async function open(): Promise<void> {
  fixture = TestBed.createComponent(MatchRedPacketsComponent);
  fixture.componentRef.setInput('matchId', '7');
  fixture.componentRef.setInput('goalCount', '1');
  await pass(0);
}
async function pass(ms: number): Promise<void> {
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(ms);
  fixture.detectChanges();
}
const element = (): HTMLElement => fixture.nativeElement as HTMLElement;
const texts = (selector: string): string[] => [...element().querySelectorAll(selector)].map(one => one.textContent.replace(/\s/g, ''));
/**
 * Takes the first packet on the page. Without a change detection in between, a second touch hits
 * the same element.
 */
const touch = (): boolean => element().querySelector('.packet')!.dispatchEvent(new Event('pointerdown'));

it('draws once for each packet and adds up what was won', async () => {
  const awards: RedPacketAward[] = [
    { winningType: 3, winningGiftNum: 2, winningTypeDesc: '金币' },
    { winningType: 0, winningGiftNum: 1, winningTypeDesc: '谢谢' },
    { winningType: 3, winningGiftNum: 5, winningTypeDesc: '金币' },
    { winningType: 1, winningGiftNum: 1, winningTypeDesc: '免费券' },
  ];
  awards.forEach(award => service.clickRedPacket.mockResolvedValueOnce(award));
  await open();
  // Three ticks of the countdown and the 100 ms before the first packet.
  await pass(3100);
  for (let i = 0; i < awards.length; i++) {
    touch();
    touch();
    // In this time the opened packet goes and the next one falls, so each round touches a new
    // packet.
    await pass(500);
  }
  expect(service.clickRedPacket).toHaveBeenCalledTimes(4);
  // Four packets for eight touches, and the two coin awards add up: 2 + 5 = 7.
  expect(texts('.won li')).toEqual(['已点红包X4', '第0种X1', '第1种X1', '第3种X7']);
  // The four rounds took 2 of the 10 seconds, so 8 more bring the clock to zero. The result
  // follows 2 seconds later.
  await pass(8000);
  expect(texts('header b')).toEqual(['00:00']);
  await pass(2000);
  expect(texts('.prizes li')).toEqual(['免费券X1', '第3种X7']);
  expect(refreshCouponList).toHaveBeenCalledTimes(1);
});

it.each([
  ['got lost', () => Promise.reject(systemError() as unknown as Error), 0, '进球红包雨'],
  ['got lost beside a prize', () => Promise.reject(systemError() as unknown as Error), 2, '恭喜获得'],
  ['is on its way', () => new Promise(() => undefined), 0, '进球红包雨'],
])('claims no bad luck while an answer %s', async (_, answer, winningGiftNum, heading) => {
  // The first packet gets the missing answer, the second an award of coins. With one answer for
  // two packets the hint about missing results must appear, even if the award is 0 coins.
  service.clickRedPacket.mockImplementationOnce(answer).mockResolvedValueOnce({ winningType: 3, winningGiftNum, winningTypeDesc: '金币' });
  await open();
  await pass(3100);
  touch();
  await pass(500);
  touch();
  await pass(12_000);
  expect(texts('h1')).toEqual([heading]);
  expect(texts('p')).toEqual(['部分红包的结果暂未获取', '奖品稍后放入我的优惠券/金币余额']);
});

it('waits for a login and joins once', async () => {
  isLogin = false;
  await open();
  await pass(5000);
  expect([texts('.count'), texts('.k-btn')]).toEqual([['3'], ['登录抢红包']]);
  isLogin = true;
  TestBed.inject(Events).publish('loginSuccess');
  // The second message arrives while the first join is under way and must not send another
  // request.
  TestBed.inject(Events).publish('loginSuccess');
  await pass(1000);
  expect(texts('.count')).toEqual(['2']);
  expect(service.checkCanJoin).toHaveBeenCalledTimes(1);
});

it.each([
  ['closes after a refusal', false, 1],
  ['leaves the page below alone when the user was faster', true, 0],
])('%s', async (_, userLeaves, closes) => {
  service.checkCanJoin.mockRejectedValue({ msg: '已结束' });
  await open();
  expect(msg).toHaveBeenCalledWith('已结束');
  if (userLeaves) fixture.destroy();
  // Not pass(), which would run change detection on a fixture that one case has destroyed.
  await vi.advanceTimersByTimeAsync(1000);
  expect(pop).toHaveBeenCalledTimes(closes);
});
