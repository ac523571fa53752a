/*
 * Puts a bare component that calls `forEachUser` through logins, logouts and hiding, and compares
 * the order in which `forget` and `load` are called. `happens` empties the log, makes one change
 * and returns what it caused, as text such as 'forget,load'. The steps of a test build on each
 * other, because `forEachUser` remembers the last known user.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { RootService } from '../root/root-service';
import { forEachUser } from './for-each-user';
import { LoginCache } from './login-cache';

const shown = signal(true);
const log: string[] = [];

@Component({ template: '' })
class Page {
  constructor() {
    forEachUser(() => log.push('load'), { forget: () => log.push('forget'), shown });
  }
}

describe('a screen that shows something of its user', () => {
  let root: RootService;
  let login: LoginCache;
  const happens = async (change: () => void): Promise<string> => {
    log.length = 0;
    change();
    TestBed.tick();
    // `forget` and `load` are queued as microtasks during the tick, so they run before this wait
    // ends.
    await Promise.resolve();
    return log.join();
  };
  const logIn = (memberId?: number) => () => {
    if (memberId) root.saveUserCache({ userInfo: { memberId } });
    login.userKnown(!!memberId);
  };

  beforeEach(() => {
    localStorage.clear();
    shown.set(true);
    root = TestBed.inject(RootService);
    login = TestBed.inject(LoginCache);
    // The user found at creation counts as loaded, so the page must exist before anybody logs in.
    TestBed.createComponent(Page);
    TestBed.tick();
  });

  it('forgets and loads when somebody else comes, and only loads when the same user renews his login', async () => {
    expect(await happens(() => undefined)).toBe('');
    expect(await happens(logIn(7))).toBe('load');
    expect(await happens(logIn(7))).toBe('load');
    expect(await happens(() => root.saveUserCache({ userInfo: { memberId: 7, nickName: '新名' } }))).toBe('');
    expect(await happens(logIn(8))).toBe('forget,load');
    expect(await happens(() => login.clearUserCache())).toBe('forget,load');
    // User 8 was still the last one known after the logout, so nothing is forgotten; 7 below is
    // somebody else.
    expect(await happens(logIn(8))).toBe('load');
    await happens(() => login.clearUserCache());
    expect(await happens(logIn(7))).toBe('forget,load');
  });

  it('loads for a guest whose record does not come, and keeps nothing of the user before', async () => {
    expect(await happens(logIn())).toBe('load');
    await happens(logIn(7));
    expect(await happens(logIn())).toBe('forget,load');
    expect(root.userInfo).toBeUndefined();
  });

  it('only forgets while it is hidden, and loads once when it is shown again', async () => {
    await happens(logIn(7));
    shown.set(false);
    expect(await happens(() => login.clearUserCache())).toBe('forget');
    expect(await happens(logIn(7))).toBe('');
    // The change of user reset the noted rights, so a load was still due. Once it has run, hiding
    // and showing again brings no other.
    expect(await happens(() => shown.set(true))).toBe('load');
    expect((await happens(() => shown.set(false))) + (await happens(() => shown.set(true)))).toBe('');
  });
});
