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
  const happens = (change: () => void): string => {
    log.length = 0;
    change();
    TestBed.tick();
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
    TestBed.createComponent(Page);
    TestBed.tick();
  });

  it('forgets and loads when somebody else comes, and only loads when the same user renews his login', () => {
    expect(happens(() => undefined)).toBe('');
    expect(happens(logIn(7))).toBe('load');
    expect(happens(logIn(7))).toBe('load');
    expect(happens(() => root.saveUserCache({ userInfo: { memberId: 7, nickName: '新名' } }))).toBe('');
    expect(happens(logIn(8))).toBe('forget,load');
    expect(happens(() => login.clearUserCache())).toBe('forget,load');
  });

  it('loads for a guest whose record does not come, and keeps nothing of the user before', () => {
    expect(happens(logIn())).toBe('load');
    happens(logIn(7));
    expect(happens(logIn())).toBe('forget,load');
    expect(root.userInfo).toBeUndefined();
  });

  it('only forgets while it is hidden, and loads once when it is shown again', () => {
    happens(logIn(7));
    shown.set(false);
    expect(happens(() => login.clearUserCache())).toBe('forget');
    expect(happens(logIn(7))).toBe('');
    expect(happens(() => shown.set(true))).toBe('load');
    expect(happens(() => shown.set(false)) + happens(() => shown.set(true))).toBe('');
  });
});
