import type { MsgRow } from '../msg-types';

const REWARD = 13;
const TOPIC_CHOICE = 17;
const EVENTS = [7, 16, TOPIC_CHOICE];
const LIKE = 18;

/** What another member did, as the server packs it into the message's text. */
interface CommunityContent {
  likeIcon?: string;
  likeAccount?: string;
  likeLevel?: number;
  eventDes?: string;
  amount?: number | string;
  msgEvent?: string;
  ztTitle?: string;
}

export interface CommunityCard {
  row: MsgRow;
  /** Nothing for kinds of events that this version doesn't know. */
  kind?: 'like' | 'reward' | 'event' | 'plain';
  content: CommunityContent;
  icon?: string;
  isBlue: boolean;
}

export function communityCard(row: MsgRow, pictures: string): CommunityCard {
  const content = readContent(row.content);
  const isBlue = row.bizType === TOPIC_CHOICE;
  if (!content) return { row, kind: 'plain', content: {}, isBlue };
  const icon = content.likeIcon && pictures + content.likeIcon;
  return { row, kind: kindOf(row.bizType), content, icon, isBlue };
}

function kindOf(bizType: number): CommunityCard['kind'] {
  if (bizType === LIKE) return 'like';
  if (bizType === REWARD) return 'reward';
  return EVENTS.includes(bizType) ? 'event' : undefined;
}

/** One message that can't be read must not take the list with it. */
function readContent(text: string): CommunityContent | undefined {
  try {
    const content: unknown = JSON.parse(text);
    return typeof content === 'object' && content !== null ? content : undefined;
  } catch {
    return undefined;
  }
}
