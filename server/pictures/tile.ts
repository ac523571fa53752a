import { svg, text } from './svg.ts';

/** A small picture with a name in its middle: what hangs over its sides may be cut off. */
export const tile = (name: string): string =>
  svg(
    336,
    168,
    '<rect width="336" height="168" fill="#26348c"/><path d="M0 168 120 0h216L216 168z" fill="#3a4bb0"/>' +
      `<text x="168" y="100" text-anchor="middle" font-family="-apple-system,'PingFang SC','Noto Sans SC','Noto Sans CJK SC',sans-serif" font-weight="700" font-size="42" fill="#ffd67a">${text(name)}</text>`,
  );
