/*
 * Turns a message into the fields that the center's tabs draw, so the template needs no knowledge
 * of business types. tabCard chooses by the tab's kind first; replies and notices then have
 * builders of their own that look at the row's extra data or bizType. Fields left undefined are
 * parts that the card goes without.
 */
import { formatDate } from '@app/core/dates/date-format';
import type { IconName } from '@app/ui/icon/names';
import { timeAgo } from '@app/ui/pipes/time-ago-pipe';

import { MsgKind, type MsgRow } from '../msg-types';

const NOTE = 80;
const NEW_PUSH = 66;
const PUSHES = [NEW_PUSH, 53];
const ORDER_ENDS = 52;
const MEMBERSHIP_ENDS = [81, 82];

/** A message as the center's tabs draw it. */
export interface TabCard {
  icon?: IconName;
  name?: string;
  time?: string;
  /** Plain text, or one with markup. */
  text?: string;
  html?: string;
  /** A text that was only sent to those who ordered it. */
  isPush?: boolean;
  note?: string;
  source?: string;
  foot?: string;
  /** What a tap opens in place of the message's own target. */
  interpretationId?: number;
}

export function tabCard(kind: number, row: MsgRow, isSeller: boolean): TabCard {
  const { title, timeForShow, content, bizType } = row;
  switch (kind) {
    case MsgKind.expertReply:
      return replyCard(row);
    case MsgKind.privateNotice:
      // Sellers get the plain notice whatever its bizType is; other readers get wording that
      // depends on it.
      return isSeller ? { icon: 'send', name: title, time: timeForShow, text: content } : noticeCard(row);
    case MsgKind.coupon:
      return { icon: 'ticket-outline', name: title, time: timeForShow, html: content, foot: '查看详情' };
    default: {
      // The foot needs a redirectType: types 81 and 82 then offer renewal, others the details, and
      // a message without a target has no foot.
      const foot = MEMBERSHIP_ENDS.includes(bizType) ? '立即续订' : '查看详情';
      return { icon: 'notifications-outline', name: title, time: timeForShow, html: content, foot: row.redirectType ? foot : undefined };
    }
  }
}

function replyCard({ extra, title, content, timeForShow }: MsgRow): TabCard {
  const icon = 'chatbubbles-outline';
  // Without the extra data there is neither expert nor question to show, so the message's own
  // title and text stand in.
  if (!extra) return { icon, name: title, time: timeForShow, text: content };
  // Until the expert has answered, the card carries the question and its source but no time and no
  // reply.
  const isAnswered = extra.reply === 1;
  return {
    icon,
    name: extra.expertNickName,
    time: isAnswered ? `${extra.timeForShow ?? ''}回复` : undefined,
    html: isAnswered ? extra.replyMessage : undefined,
    note: extra.content,
    source: extra.interpretationTitle,
    interpretationId: extra.interpretationId,
  };
}

function noticeCard({ bizType, extra, title, timeForShow, createTime, content }: MsgRow): TabCard {
  if (bizType === ORDER_ENDS) return { name: title, time: timeForShow, text: content, foot: '立即续订' };
  const isNote = bizType === NOTE;
  // Notes and pushes replace this with a phrase built from createTime; other types keep the
  // server's text. Type 53 gets the push phrase too, but only 66 sets isPush below.
  let time = timeForShow;
  if (isNote) time = `${formatDate(createTime, 'MM-dd HH:mm')}发表了说说`;
  else if (PUSHES.includes(bizType)) time = `${timeAgo(createTime)}给您发了私推`;
  return {
    icon: 'send',
    name: extra?.nickName ?? title,
    time,
    text: content,
    isPush: bizType === NEW_PUSH,
    foot: isNote ? '更多说说' : '查看详情',
  };
}
