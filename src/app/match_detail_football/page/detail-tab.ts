/** The tabs of a match page, as links name them. There is no 4. */
export const DetailTab = { analyze: 0, data: 1, information: 2, article: 3, chat: 5, event: 6 } as const;

export type DetailTab = (typeof DetailTab)[keyof typeof DetailTab];

/** The tab that a link names; -1 for a name that is none, which shows no tab at all. */
export function tabOfLink(value: unknown): DetailTab | -1 | undefined {
  const name = String(value ?? '');
  return name ? (Object.values(DetailTab).find(tab => String(tab) === name) ?? -1) : undefined;
}
