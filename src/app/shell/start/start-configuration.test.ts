/*
 * Runs the start configuration and the host check against a fake AppHttp whose answers each test
 * sets, and reads the results from AppConfig. The first group covers which switch codes count, and
 * how a missing answer is bridged and asked for again. The second covers which host ends up as
 * apiHost.
 */
import { TestBed } from '@angular/core/testing';

import { AppConfig } from '@app/core/config/app-config';
import { AppHttp, type RequestOptions } from '@app/core/http/app-http';

import { HostCheck } from './host-check';
import { StartConfiguration } from './start-configuration';

type Get = (url: string, options?: RequestOptions) => Promise<unknown>;

function configuration(get: Get) {
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: { get, get2: get } }] });
  return { start: TestBed.inject(StartConfiguration), config: TestBed.inject(AppConfig) };
}

describe('the start configuration', () => {
  it('takes the switches of this version only', async () => {
    // A code such as '81321' reads as version 813, switch 2, on, and ends up at index 1. The codes
    // that begin with 812 leave switch 3 off.
    const { start, config } = configuration(url =>
      Promise.resolve(
        url === '/api/start' ? { startTypes: ['81321', '81230', '812311', '81340', '813401'], scoreFreq: '5000' } : { desc: '亚盘' },
      ),
    );
    await start.load();
    await start.startPicture;
    // Places that were not set would read as undefined; Boolean makes them false.
    expect(Array.from(config.customizedSwitch ?? [], Boolean)).toEqual([false, true, false, true]);
    expect(config.scoreFreq).toBe(5000);
    expect(config.asiaDesc).toBe('亚盘');
  });

  it('goes on with everything switched on when no answer comes, and asks again until one does', async () => {
    vi.useFakeTimers();
    const asked: RequestOptions[] = [];
    const { start, config } = configuration((url, options = {}) => {
      if (url !== '/api/start') return Promise.resolve({});
      asked.push(options);
      return asked.length < 3 ? Promise.reject({ errorCode: 'system_error' }) : Promise.resolve({ startTypes: ['81311'] });
    });
    await start.load();
    expect(await start.startPicture).toBeUndefined();
    await vi.advanceTimersByTimeAsync(120);
    expect(config.customizedSwitch).toEqual([true, true, true, true]);

    // The failed load asks again after 30 s, and that second failure after another 60 s, so the
    // third ask falls within the next step.
    await vi.advanceTimersByTimeAsync(30_000);
    expect(asked.map(({ params }) => params?.['reinstall'])).toEqual([true, false]);
    await vi.advanceTimersByTimeAsync(60_000);
    // An answer replaces the switches instead of merging with the four of the fallback, so only
    // the first place is left.
    expect(config.customizedSwitch).toEqual([true]);
    await vi.advanceTimersByTimeAsync(600_000);
    expect(asked).toHaveLength(3);
  });
});

describe('the host check', () => {
  it('takes the first host that serves, and only hosts that can be ours', async () => {
    // Only the first entry is a bare https origin; the others have another scheme, a path or a
    // user name in them.
    const domainList = ['https://new.test', 'http://plain.test', 'https://new.test/path', 'javascript:alert(1)', 'https://user@evil.test'];
    const { config } = configuration(url =>
      url.startsWith('https://api2.test') ? Promise.resolve({ success: true, domainList, ip: 'http://10.0.0.2' }) : Promise.reject({}),
    );
    await TestBed.inject(HostCheck).run();
    expect(config.apiHost).toBe('https://api2.test');
    expect(config.domainList).toEqual(['https://new.test']);
  });

  it('asks the fallback server when no host serves', async () => {
    const { config } = configuration(url =>
      url === 'http://10.0.0.1:80/info.json' ? Promise.resolve({ domainList: ['https://rescue.test'] }) : Promise.reject({}),
    );
    await TestBed.inject(HostCheck).run();
    expect(config.apiHost).toBe('https://rescue.test');
  });
});
