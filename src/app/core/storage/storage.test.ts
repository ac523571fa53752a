/*
 * Runs the two stores, the login and user caches and the money format against the browser's own
 * storage, or a replacement where writing has to fail. A store picks between real storage and
 * memory once, when it is constructed, so the moment at which a test breaks storage decides which
 * path it takes.
 */
import { TestBed } from '@angular/core/testing';

import { toDecimal2 } from './money';
import { SessionStorageService, StorageService } from './storage-service';
import { VmoxCacheService } from './vmox-cache-service';

describe('storage', () => {
  it('tells absent values from stored ones', () => {
    const storage = TestBed.inject(StorageService);
    const session = TestBed.inject(SessionStorageService);
    storage.set('zero', 0);
    // JSON has no text for undefined, so 'null' is stored and read back as null.
    storage.setObject('none', undefined);
    storage.set('broken', '{"a":');
    expect([storage.get('zero'), storage.get('absent'), session.get('absent')]).toEqual(['0', '', false]);
    expect(['none', 'absent', 'broken'].map(key => storage.getObject(key))).toEqual([null, null, null]);
    expect(localStorage.getItem('_canWriteToLocalStorage')).toBeNull();
  });

  it('works in memory when nothing can be written', () => {
    const full = { setItem: () => expect.fail('full'), removeItem: () => undefined, getItem: () => null };
    // Stubbed before inject: the trial write in the constructor throws, and the service settles on
    // memory.
    vi.stubGlobal('localStorage', full);
    const storage = TestBed.inject(StorageService);
    storage.setObject('a', [1]);
    expect(storage.getObject('a')).toEqual([1]);
  });

  it('goes on when it can no longer keep anything', () => {
    const storage = TestBed.inject(StorageService);
    // Broken only after inject, so the real store was already chosen and set has to catch the
    // error.
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => expect.fail('full'));
    vi.spyOn(console, 'error').mockReturnValue();
    expect(() => storage.setObject('a', [1])).not.toThrow();
  });

  it('keeps the last five accounts, the newest first', () => {
    const { loginCache } = TestBed.inject(VmoxCacheService);
    expect(loginCache.loadRecentData()).toEqual([]);
    for (const account of ['1', '2', '3', '4', '5', '6']) loginCache.save(account, 'old');
    // After six saves the list is 6, 5, 4, 3, 2. Saving 3 again moves it to the front with its new
    // picture.
    loginCache.save('3', 'new');
    const list = loginCache.loadRecentData();
    expect(list.map(({ phone }) => phone).join('')).toBe('36542');
    expect(list[0]!.imageUrl).toBe('new');
  });

  it('reads the cached user field by field', () => {
    const { userInfoCache } = TestBed.inject(VmoxCacheService);
    expect([userInfoCache.load('id'), userInfoCache.loadAll()]).toEqual([null, null]);
    userInfoCache.save('id', 7);
    expect(userInfoCache.save('id', undefined)).toEqual({ id: undefined });
    userInfoCache.clear();
    // Clearing writes an empty record instead of removing the key, hence {} and not null.
    expect([userInfoCache.load('id'), userInfoCache.loadAll()]).toEqual([null, {}]);
    localStorage.setItem('vmox_userInfo', 'broken');
    expect([userInfoCache.load('id'), userInfoCache.loadAll()]).toEqual([null, null]);
  });

  // Halves go towards the larger number: -12.5 cents become -12. For -0.001 rounding gives -0,
  // which adding 0 turns into a plain 0.
  it.each([
    [0, '0.00'],
    [12, '12.00'],
    [0.125, '0.13'],
    [-0.125, '-0.12'],
    [-0.001, '0.00'],
    [-1.005, '-1.00'],
    [2.675, '2.68'],
    ['12.5元', '12.50'],
    ['', false],
    ['元', false],
    [undefined, false],
  ])('writes %j as money: %s', (value, text) => expect(toDecimal2(value)).toBe(text));
});
