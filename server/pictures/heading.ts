import { svg, text } from './svg.ts';

/** A slim picture that names what stands below it. */
export const heading = (name: string): string =>
  svg(
    686,
    72,
    '<rect width="686" height="72" rx="16" fill="#eceefa"/><path d="M28 22h8v28h-8z" fill="#26348c"/>' +
      `<text x="52" y="48" font-family="-apple-system,'PingFang SC','Noto Sans SC','Noto Sans CJK SC',sans-serif" font-weight="700" font-size="32" fill="#26348c">${text(name)}</text>`,
  );
