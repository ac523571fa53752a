/** The fields as the app sent them. */
export interface ShareLog {
  id: number;
  shareWay: unknown;
  shareType: unknown;
  shareSubject: unknown;
  /** The id of what was shared. */
  shareTypeId: unknown;
  shareUrl: unknown;
}

/** What was shared from the app. Links carry the record's id. */
export class Shares {
  readonly #logs = new Map<string, ShareLog>();

  add(fields: Omit<ShareLog, 'id'>): ShareLog {
    const log = { ...fields, id: 5001 + this.#logs.size };
    this.#logs.set(String(log.id), log);
    return log;
  }

  byId(id: unknown): ShareLog | undefined {
    return this.#logs.get(String(id));
  }

  /** The share went through: by this way, with this link. */
  confirm(id: unknown, shareWay: unknown, shareUrl: unknown): ShareLog | undefined {
    const log = this.byId(id);
    return log && Object.assign(log, { shareWay, shareUrl });
  }
}
