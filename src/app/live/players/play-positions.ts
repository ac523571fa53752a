import { WEEK } from '@app/core/dates/spans';
import type { StorageService } from '@app/core/storage/storage-service';

type Positions = Record<string, { time: number; cacheTime: number } | undefined>;

const KEY = 'video_play_time_cache';
/** Who watched less than this begins anew. */
const WORTH_KEEPING = 30;

/** The file's name without its ending: addresses change, with their host and signature, while the video stays. */
export function videoName(url: string): string {
  const [address = ''] = url.split('?');
  return address.includes('/') ? (address.split('/').at(-1)?.split('.')[0] ?? '') : '';
}

/** Where videos were left, in seconds. */
export class PlayPositions {
  readonly #storage: StorageService;

  constructor(storage: StorageService) {
    this.#storage = storage;
  }

  of(url: string): number {
    return this.#read()[videoName(url)]?.time ?? 0;
  }

  keep(url: string, time: number): void {
    if (time < WORTH_KEEPING || this.of(url) === time) return;
    const now = Date.now();
    const fresh = Object.entries(this.#read()).filter(([, entry]) => entry && now - entry.cacheTime <= WEEK);
    this.#storage.setObject(KEY, { ...Object.fromEntries(fresh), [videoName(url)]: { time, cacheTime: now } });
  }

  forget(url: string): void {
    const { [videoName(url)]: known, ...others } = this.#read();
    if (known) this.#storage.setObject(KEY, others);
  }

  #read(): Positions {
    return this.#storage.getObject<Positions>(KEY) ?? {};
  }
}
