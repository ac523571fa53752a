import { Component, computed, input } from '@angular/core';

import { emojiOf } from './emoji';

type Piece = { text: string } | { code: string; path: string };

const UNREAD = new Set(['SCRIPT', 'STYLE', 'TEMPLATE', 'TITLE']);

/**
 * Messages travel as markup, and anyone may send any. Only their words and our own emoji are taken out of it: the parsed
 * document is never shown, loads nothing and runs nothing.
 */
export function messagePieces(markup: string): Piece[] {
  const pieces: Piece[] = [];
  const say = (text: string): void => {
    const last = pieces.at(-1);
    if (last && 'text' in last) last.text += text;
    else if (text) pieces.push({ text });
  };
  const read = (node: Node): void => {
    if (node instanceof Text) say(node.data);
    if (!(node instanceof Element) || UNREAD.has(node.tagName)) return;
    const emoji = node.tagName === 'IMG' && emojiOf(node.getAttribute('src') ?? '');
    if (emoji) pieces.push(emoji);
    else if (node.tagName === 'BR') say('\n');
    else node.childNodes.forEach(read);
  };
  read(new DOMParser().parseFromString(markup, 'text/html').body);
  return pieces;
}

/** What a message says, with its emoji as small pictures. */
@Component({
  selector: 'message-text',
  template: `
    @for (piece of pieces(); track $index) {
      @if ('text' in piece) {
        <span [textContent]="piece.text"></span>
      } @else {
        <img width="20" height="20" [src]="piece.path" [alt]="piece.code" />
      }
    }
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }
    span {
      white-space: pre-line;
    }
    img {
      display: inline;
      vertical-align: -4px;
    }
  `,
})
export class MessageText {
  readonly content = input.required<string | undefined>();
  protected readonly pieces = computed(() => messagePieces(this.content() ?? ''));
}
