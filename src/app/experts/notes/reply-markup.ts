import { markup, type Markup } from '@app/core/overlays/markup';
import { messagePieces } from '@app/ui/chat-text/message-text';

const MOST = 200;

/** An answer as the servers store it: words, line breaks and our emoji, whatever else the field may hold. */
export function replyMarkup(content: string): string {
  // The address stands without quotes: it holds none of the signs that would end it.
  const pieces = messagePieces(content).map((piece): Markup =>
    'text' in piece ? markup`${piece.text}` : markup`<img width="20px" height="20px" src=${piece.path}>`,
  );
  return pieces.map(({ html }) => html).join('');
}

/** Emoji count nothing. */
export const isTooLong = (reply: string): boolean => reply.replace(/<[^>]*>/g, '').length > MOST;
