/** What a shared link leads to: a page of the web app and what stands behind its address. */
export interface ShareTarget {
  pagePath: string;
  targetId: string | number;
  /** Follows the id in the link, such as ";pageType=4". */
  extension?: string;
  /** Member id of who shares; none while logged out. */
  sharerId?: string | number;
}

/** `recordId` is the server's record of the share; without one the link still opens its page. */
export function shareLink(host: string, { pagePath, targetId, extension = '', sharerId }: ShareTarget, recordId?: string | number): string {
  const record = recordId === undefined ? '' : `&shareInfoId=${recordId}`;
  const sharer = sharerId ? `&shareId=${sharerId}` : '';
  return `${host}${pagePath}${targetId}${extension}?share=app${record}${sharer}`;
}
