/*
 * Presses a share button while the link is still being made, then answers the link and counts what
 * was shared. Every service the sheet uses for this is a stub, and the answer is held back by the
 * test, so that the sheet can be closed in between. A closed sheet must share nothing.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { ShareService } from '@app/core/sharing/share-service';
import { ClipboardService } from '@app/platform/clipboard';

import { CommonShareComponent } from './common-share';

it.each([
  ['微信', false, 1],
  ['微信', true, 0],
  ['复制', false, 1],
  ['复制', true, 0],
])('waits for the link to share it by %s; called off meanwhile: %s', async (way, isCalledOff, times) => {
  // Replaced by the promise's own resolve once the component asks for the link at its start.
  let answer = (_: object): void => undefined;
  // Stands for the open sheets: the component looks its modalId up here after the link has come,
  // and closeDialog deletes it.
  const modalInstance = new Map([['sheet', {}]]);
  // One spy serves both the WeChat share and the clipboard, so each row of the table can be
  // checked by the same count.
  const done = vi.fn(() => Promise.resolve());
  const share = {
    checkAppInstalled: (apps: { set(value: object): void }) => apps.set({ wechat: true }),
    canReach: () => true,
    splicingShareUrl: () => new Promise(resolve => (answer = resolve)),
    shareToWechatFriend: done,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: { modalInstance, msg: vi.fn(), closeDialog: (id: string) => modalInstance.delete(id) } },
      { provide: ShareService, useValue: share },
      { provide: ClipboardService, useValue: { copy: done } },
    ],
  });
  const fixture = TestBed.createComponent(CommonShareComponent);
  fixture.componentRef.setInput('content', { pageFrom: 6, pagePath: '/#/' });
  fixture.componentRef.setInput('modalId', 'sheet');
  await settled();
  const button = (label: string): HTMLButtonElement =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')].find(one => one.textContent.trim() === label)!;
  button(way).click();
  await settled();
  expect(button(way).disabled).toBe(true);
  // Has to come before the answer, since the sheet is looked up only once the link is there.
  if (isCalledOff) button('取消').click();
  answer({ url: 'link' });
  await settled();
  expect(done).toHaveBeenCalledTimes(times);
});
