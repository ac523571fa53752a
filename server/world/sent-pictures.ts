import { randomUUID } from 'node:crypto';

interface SentPicture {
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

/** The first bytes of the formats a phone sends. */
const FORMATS: [type: string, start: RegExp][] = [
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/png', /^\x89PNG\r\n/],
  ['image/gif', /^GIF8/],
  ['image/webp', /^RIFF[^]{4}WEBP/],
];

/** Pictures that users sent in. They last until the stand-in stops. */
export class SentPictures {
  readonly #pictures = new Map<string, SentPicture>();

  /** Its new name, or nothing when the file is no picture: a page would run with the app's rights when served again. */
  add(bytes: Uint8Array<ArrayBuffer>): string | undefined {
    const start = Buffer.from(bytes.subarray(0, 16)).toString('latin1');
    const type = FORMATS.find(([, format]) => format.test(start))?.[0];
    if (!type) return undefined;
    const name = `${randomUUID()}.${type.slice('image/'.length)}`;
    this.#pictures.set(name, { type, bytes });
    return name;
  }

  byName(name: string): SentPicture | undefined {
    return this.#pictures.get(name);
  }
}
