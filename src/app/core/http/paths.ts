/** Percent-encodes a text for any part of an address; brackets and quotes too, which page routes read as syntax. */
export const encodeText = (text: string): string =>
  encodeURIComponent(text).replace(/[!'()*]/g, sign => '%' + sign.charCodeAt(0).toString(16).toUpperCase());

/** One value as one segment of an address, or nothing when it could change which address is meant. */
export function pathSegment(value: unknown): string | undefined {
  const text = typeof value === 'string' || typeof value === 'number' || typeof value === 'boolean' ? String(value) : '';
  return text === '' || text === '.' || text === '..' ? undefined : encodeText(text);
}

/** Stands for a path that must not be sent; the client rejects it, so that callers meet it like any other failure. */
export const REFUSED_PATH = '/\0refused';

/**
 * A request path: path`/api/expert/${id}/info`. Ids come from links, push messages and the clipboard,
 * and some requests buy, follow or delete: with a value that is no single segment nothing is sent.
 */
export function path(parts: TemplateStringsArray, ...values: unknown[]): string {
  const segments = values.map(pathSegment);
  return segments.includes(undefined) ? REFUSED_PATH : parts.reduce((address, part, i) => address + (segments[i - 1] ?? '') + part);
}
