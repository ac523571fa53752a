import type { ApiAnswer } from '@app/core/http/answers';
import { fieldTypes } from '@app/core/http/typed-fields';

export const NOTE_FIELDS = fieldTypes({ numbers: ['publisherLevel', 'display', 'reply'] });

/** Who sees a note and its answer. */
export const NoteDisplay = { hidden: 0, everyone: 1, author: 2, buyers: 3 } as const;

/** A reader's note on one of the expert's interpretations. */
export interface TjInterNote {
  id: number;
  memberId: number;
  nickName: string;
  icon?: string;
  publisherLevel?: number;
  createTimeStr?: string;
  content: string;
  interpretationId: number;
  interpretationTitle?: string;
  /** A `NoteDisplay`. */
  display: number;
  /** 1 answered. */
  reply?: number;
  /** Markup: text with emoji pictures. */
  replyMessage?: string;
  replyTimeStr?: string;
}

export interface NoteCheck extends ApiAnswer {
  author?: string;
  display?: number;
  reply?: number;
  replyMessage?: string;
}
