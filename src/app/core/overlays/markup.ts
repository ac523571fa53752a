const SIGNS: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;', '\n': '<br>' };

/** Markup whose inserted values are escaped. Made by `markup` only, so that a nickname can never become an element. */
export class Markup {
  readonly html: string;
  constructor(html: string) {
    this.html = html;
  }
}

export type MarkupValue = string | number | undefined | Markup | Markup[];

/** Popup markup: markup`<p>${nickName}</p>`. Texts are escaped and keep their line breaks; other markup is taken as it is. */
export function markup(parts: TemplateStringsArray, ...values: MarkupValue[]): Markup {
  return new Markup(parts.reduce((html, part, i) => html + insert(values[i - 1]) + part));
}

function insert(value: MarkupValue): string {
  if (value instanceof Markup) return value.html;
  if (Array.isArray(value)) return value.map(one => one.html).join('');
  return String(value ?? '').replace(/[&<>"'\n]/g, sign => SIGNS[sign] ?? '');
}

export interface PopupButton {
  text: string;
  /** What the popup answers when the button is tapped. */
  answer: string;
  /** The one filled button. */
  main?: boolean;
}

/** Closes the popup from its corner. */
const CORNER = new Markup('<a role="button" tabindex="0" aria-label="关闭" class="k-confirm-close alert-close">×</a>');

/** The usual popup: a title when there is one, a body and a row of buttons. `corner` adds a mark that closes it. */
export function popupMarkup(content: { title?: string; body: string | Markup; buttons: PopupButton[]; corner?: boolean }): Markup {
  const corner = content.corner ? CORNER : undefined;
  const title = content.title ? markup`<h3 class="k-confirm-title">${content.title}</h3>` : undefined;
  const buttons = content.buttons.map(
    ({ text, answer, main }) => markup`<a role="button" tabindex="0" class="k-btn ${main ? '' : 'is-plain'} alert-${answer}">${text}</a>`,
  );
  return markup`<div class="k-confirm">${corner}${title}<div class="k-confirm-text">${content.body}</div><div class="k-confirm-acts">${buttons}</div></div>`;
}
