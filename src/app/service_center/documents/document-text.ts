/** A piece of a line; one with a page is a link to it. */
export interface TextRun {
  text: string;
  page?: string;
}

export interface TextLine {
  kind: 'heading' | 'subheading' | 'item' | 'paragraph';
  runs: TextRun[];
}

const MARKS: [mark: string, kind: TextLine['kind']][] = [
  ['## ', 'subheading'],
  ['# ', 'heading'],
  ['- ', 'item'],
];

/** Reads a document: a line is a heading ("# ", "## "), an item of a list ("- ") or a paragraph; [words](page) is a link. */
export function readDocument(text: string): TextLine[] {
  const lines = text.split('\n').filter(line => line.trim());
  return lines.map(line => {
    const [mark, kind] = MARKS.find(([start]) => line.startsWith(start)) ?? (['', 'paragraph'] as const);
    return { kind, runs: readRuns(line.slice(mark.length)) };
  });
}

function readRuns(line: string): TextRun[] {
  const parts = line.split(/(\[[^\]]+\]\([^)]+\))/).filter(part => part);
  return parts.map(part => {
    const link = /^\[(.+)\]\((.+)\)$/.exec(part);
    return link ? { text: link[1] ?? '', page: link[2] } : { text: part };
  });
}
