/*
 * Tests how the end marker drives a real PagedList. A fake IntersectionObserver registers its
 * callback with a shared object, and the tests move the marker in and out of sight through that
 * object. The loader is a mock, so the order of its page numbers shows what was asked for and
 * when.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';

import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { ListEnd } from './list-end';

/** The end of the list, in or out of sight. Tells whoever watches at once, as the browser does. */
const end = {
  inSight: false,
  tell: new Set<() => void>(),
  show(inSight: boolean) {
    this.inSight = inSight;
    this.tell.forEach(tell => tell());
  },
};

class Observer {
  readonly #tell: () => void;
  constructor(callback: (entries: { isIntersecting: boolean }[]) => void) {
    // Kept as one function per observer, so that disconnect removes exactly what observe added.
    this.#tell = () => callback([{ isIntersecting: end.inSight }]);
  }
  observe() {
    end.tell.add(this.#tell);
    this.#tell();
  }
  disconnect() {
    end.tell.delete(this.#tell);
  }
}

describe('ListEnd', () => {
  const msg = vi.fn();
  const load = vi.fn<(page: number) => Promise<{ rows: number[]; hasNext: boolean }>>();

  async function open(): Promise<() => Promise<void>> {
    // Must be in place before the component is created and starts observing.
    vi.stubGlobal('IntersectionObserver', Observer);
    TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: { msg } }] });
    const list = TestBed.runInInjectionContext(() => new PagedList<number>(load));
    @Component({ imports: [ListEnd], template: `<k-list-end [list]="list" />` })
    class Page {
      readonly list = list;
    }
    const fixture = TestBed.createComponent(Page);
    await list.first();
    // Returned as a function, because an async function would wait for a returned promise before
    // giving it back.
    return () => fixture.whenStable();
  }

  beforeEach(() => {
    // Pages 1 and 2 announce a next one, page 3 does not.
    load.mockReset().mockImplementation(page => Promise.resolve({ rows: [page], hasNext: page < 3 }));
    msg.mockReset();
    end.show(false);
  });

  it('goes on while the rows are too few to scroll, and stops after the last page', async () => {
    end.show(true);
    const settled = await open();
    await settled();
    await vi.waitFor(() => expect(load.mock.calls.map(([page]) => page)).toEqual([1, 2, 3]));
  });

  it('asks for a failed page again when the end is reached once more, not by itself', async () => {
    const settled = await open();
    await settled();
    // Page 1 is already loaded, so the single rejection hits page 2.
    load.mockRejectedValueOnce({ errorMsg: '网络异常' });
    end.show(true);
    await vi.waitFor(() => expect(msg).toHaveBeenCalledWith('网络异常'));
    await settled();
    // Page 1 and the failed page 2: staying in sight has not led to another attempt.
    expect(load).toHaveBeenCalledTimes(2);

    end.show(false);
    end.show(true);
    // The retry of page 2 succeeds, and page 3 follows as the end is still in sight.
    await vi.waitFor(() => expect(load.mock.calls.map(([page]) => page)).toEqual([1, 2, 2, 3]));
  });
});
