/*
 * Checks how messageRows decides what is unread and which messages it drops. It compares the last
 * reading with the creation time, or with the reply time for expert replies, and needs neither
 * server nor storage.
 */
import { messageRows } from './message-rows';
import { type MsgExtra, type MsgInfo, MsgKind } from './msg-types';

const ALL = { showCoupon: true, showVip: true, showModelData: true };
const message = (fields: Partial<MsgInfo>): MsgInfo => ({ id: 1, title: '标题', content: '', bizType: 0, createTime: 1000, ...fields });

describe('messageRows', () => {
  it.each<[name: string, kind: number, lastRead: number | undefined, extra: MsgExtra | undefined, unread: boolean]>([
    ['never read', MsgKind.coupon, undefined, undefined, true],
    ['written before', MsgKind.coupon, 1001, undefined, false],
    ['written at that moment', MsgKind.coupon, 1000, undefined, true],
    ['an old note answered since', MsgKind.expertReply, 2000, { replyTime: 3000 }, true],
    ['an answer read before', MsgKind.expertReply, 4000, { replyTime: 3000 }, false],
    ['an answer without its record', MsgKind.expertReply, 4000, undefined, true],
  ])('tells the unread from the read: %s', (_, kind, lastRead, extra, unread) => {
    // The extras are keyed by title, so this key has to equal the default title of message().
    const answer = { pageData: { dataList: [message({})] }, extrasData: { 标题: extra } };
    expect(messageRows(answer, kind, lastRead, ALL)).toMatchObject([{ unread }]);
  });

  it.each([
    ['showCoupon', [2, 3]],
    ['showVip', [1, 3]],
    ['showModelData', [1, 2]],
  ])('keeps silent about what is off: %s', (module, left) => {
    // Each message names one module, the first in its title and the others in their content, so
    // switching a module off takes out exactly one row.
    const dataList = [message({ id: 1, title: '红包' }), message({ id: 2, content: '会员到期' }), message({ id: 3, content: '模型更新' })];
    const rows = messageRows({ pageData: { dataList } }, MsgKind.coupon, undefined, { ...ALL, [module]: false });
    expect(rows.map(({ id }) => id)).toEqual(left);
  });
});
