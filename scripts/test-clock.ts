/** When every test begins, whatever the machine's clock says: a Saturday evening in China. */
export const TEST_TIME = Date.UTC(2027, 2, 6, 12, 20);
export const TEST_ZONE = 'Asia/Shanghai';

/** Lets `Date` run so many milliseconds ahead. Needs nothing from outside: browsers get its text. */
export function moveClock(ahead: number): void {
  // The machine's own, also when it has been moved before.
  const Machine = Date.prototype.constructor as DateConstructor;
  const now = (): number => Machine.now() + ahead;
  globalThis.Date = new Proxy(Machine, {
    apply: () => new Machine(now()).toString(),
    construct: (target, values, made) => Reflect.construct(target, values.length ? values : [now()], made) as Date,
    get: (target, name) => (name === 'now' ? now : (Reflect.get(target, name) as unknown)),
  });
}
