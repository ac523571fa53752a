/*
 * Leads one store through keeping, finding, expiring and forgetting under a fake clock that starts
 * at 0, so each step builds on the entries before it.
 */
import { vi } from 'vitest';

import { StorageService } from '@app/core/storage/storage-service';

import { PlayPositions } from './play-positions';

const URL = 'https://cdn.test/a/clip.mp4?sign=x/y.z';

describe('where videos were left', () => {
  it('is known by the file, whatever its address, for a week', () => {
    vi.useFakeTimers({ now: 0 });
    const positions = new PlayPositions(new StorageService());
    positions.keep(URL, 29);
    expect(positions.of(URL)).toBe(0);
    positions.keep(URL, 45.5);
    expect(positions.of('https://other.test/clip.mp4')).toBe(45.5);
    // On day eight the first entry is over a week old; keeping another video drops it.
    vi.setSystemTime(8 * 24 * 3600_000);
    positions.keep('https://cdn.test/next.mp4', 31);
    expect([positions.of(URL), positions.of('/next')]).toEqual([0, 31]);
    positions.forget('/next.mp4');
    expect(positions.of('/next')).toBe(0);
  });
});
