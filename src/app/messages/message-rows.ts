import type { AppConfig } from '@app/core/config/app-config';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';

import { type MsgInfo, MsgKind, type MsgPage, type MsgRow } from './msg-types';

const TYPES = fieldTypes({ numbers: ['bizType', 'imageTextType', 'redirectType', 'createTime', 'reply', 'replyTime'] });

type Modules = Pick<AppConfig, 'showCoupon' | 'showVip' | 'showModelData'>;

/** The rows of an answer, told apart by when their kind was read last. Parts of the app that are off aren't spoken of. */
export function messageRows(page: MsgPage, kind: number, lastRead: number | undefined, modules: Modules): MsgRow[] {
  const answer = withTypes(page, TYPES);
  const rows = (answer.pageData?.dataList ?? []).map((message): MsgRow => {
    const extra = answer.extrasData?.[message.title];
    // An answer is as new as the expert's words, not as the note.
    const time = kind === MsgKind.expertReply ? extra?.replyTime : message.createTime;
    return { ...message, extra, unread: !(lastRead !== undefined && time !== undefined && lastRead > time) };
  });
  return rows.filter(row => !isOff(row, modules));
}

function isOff({ content, title }: MsgInfo, { showCoupon, showVip, showModelData }: Modules): boolean {
  const text = `${content}${title}`;
  return (!showCoupon && /券|红包/.test(text)) || (!showVip && text.includes('会员')) || (!showModelData && text.includes('模型'));
}
