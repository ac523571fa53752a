/*
 * Runs MsgListBase through a bare subclass, with a stub service whose stored reading time is a
 * plain variable. The cases follow that time across pages, reloads and a list destroyed while
 * loading, and then the deletion of messages: confirmed, refused by the server or called off. Each
 * case begins with open(), which resets the time and the mocks and loads the first page.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';

import { MsgListBase } from './msg-list-base';
import { MsgService } from './msg-service';
import { MsgKind, type MsgPage } from './msg-types';

@Component({ template: '' })
class TestList extends MsgListBase {
  protected readonly commSubType = MsgKind.coupon;
  readonly ids = (): number[] => this.rows().map(({ id }) => id);
  /**
   * Overridden only to make the protected method callable from the tests.
   */
  override comfirmDelete(ids?: number[]): Promise<void> {
    return super.comfirmDelete(ids);
  }
}

/**
 * A higher id means an older message: ids 1, 2 and 3 are created at 99, 98 and 97. Against a last
 * reading of 98, the first two are unread and the third is read, since an equal time still counts
 * as new.
 */
const page = (ids: number[], hasNext: boolean, lastTime: number): MsgPage => ({
  pageData: { dataList: ids.map(id => ({ id, title: `${id}`, content: '', bizType: 0, createTime: 100 - id })), hasNext },
  lastTime,
});

describe('a list of messages', () => {
  let lastRead = 98;
  const alert = { msg: vi.fn(), ask: vi.fn() };
  const service = {
    lastRead: () => lastRead,
    setLastRead: (_: number, time: number) => (lastRead = time),
    queryMsg: vi.fn((_: number, number: number) => Promise.resolve(number === 1 ? page([1, 2], true, 500) : page([2, 3], false, 500))),
    batchDisableMsg: vi.fn(),
  };

  async function open(): Promise<TestList> {
    lastRead = 98;
    vi.clearAllMocks();
    alert.ask.mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alert },
        { provide: MsgService, useValue: service },
      ],
    });
    const list = TestBed.createComponent(TestList).componentInstance;
    await list.getData();
    return list;
  }

  it('tells unread from read by one time on all pages, though each answer moves the stored one', async () => {
    // Loading page 1 has already moved the stored time to 500. If page 2 were judged by that, its
    // row 3 would still be read, but so would any newer one.
    const list = await open();
    await list.list.next();
    expect(list.list.rows().map(({ id, unread }) => [id, unread])).toEqual([
      [1, true],
      [2, true],
      [3, false],
    ]);
    // A reload takes up the stored 500, which is later than both creation times.
    await list.getData();
    expect(list.list.rows().map(({ unread }) => unread)).toEqual([false, false]);
  });

  it('leaves new what came after its list was left', async () => {
    await open();
    // open() has moved the time to 500, so it is set back before the second list loads.
    lastRead = 98;
    const left = TestBed.createComponent(TestList);
    const loaded = left.componentInstance.getData();
    // Destroyed while the answer is still pending, so the answer must not move the reading time.
    left.destroy();
    await loaded;
    expect(lastRead).toBe(98);
  });

  it('shows those that move up for deleted ones, unread as they are', async () => {
    const list = await open();
    await list.comfirmDelete([1]);
    // After one deletion the server's rows move up, so page 1 is asked for again. It repeats 2,
    // which must show once, and brings 1.5, created at 98.5 and thus unread against 98.
    service.queryMsg.mockResolvedValueOnce(page([2, 1.5], true, 500));
    await list.list.next();
    expect(service.queryMsg).toHaveBeenLastCalledWith(MsgKind.coupon, 1);
    expect(list.list.rows().map(({ id, unread }) => [id, unread])).toEqual([
      [2, true],
      [1.5, true],
    ]);
  });

  it('brings messages back whose deletion failed', async () => {
    const list = await open();
    let refuse = (_: object): void => undefined;
    // Keeps the request open so the test can see the row hidden before the server has answered.
    service.batchDisableMsg.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
    const deleted = list.comfirmDelete([1]);
    // The row goes only after the confirmation has resolved, hence the wait.
    await vi.waitFor(() => expect(list.ids()).toEqual([2]));
    refuse({ errorMsg: '删除失败' });
    await deleted;
    expect(list.ids()).toEqual([1, 2]);
    expect(alert.msg).toHaveBeenCalledWith('删除失败', 'short');
  });

  it('deletes nothing when nothing is chosen or the reader thinks better of it', async () => {
    const list = await open();
    await list.comfirmDelete();
    expect(alert.msg).toHaveBeenCalledWith('请选择需要删除的选项！', 800);
    alert.ask.mockResolvedValueOnce(false);
    await list.comfirmDelete([1]);
    expect(service.batchDisableMsg).not.toHaveBeenCalled();
    expect(list.ids()).toEqual([1, 2]);
  });
});
