import { LatestAnswer } from './latest-answer';

/** A request that is answered by hand. */
class Request {
  answer!: (value?: string) => void;
  fail!: (error: object) => void;
  readonly #promise = new Promise<string | undefined>((resolve, reject) => {
    this.answer = resolve;
    this.fail = reject;
  });
  readonly ask = () => this.#promise;
}

it('shows the newest choice alone, in whatever order the answers come', async () => {
  const answer = new LatestAnswer<string>();
  const [spring, autumn, broken] = [new Request(), new Request(), new Request()];
  const asked = [answer.ask(spring.ask), answer.ask(broken.ask), answer.ask(autumn.ask)];
  autumn.answer('autumn');
  await asked[2];
  spring.answer('spring');
  broken.fail({ errorMsg: 'late' });
  await Promise.all(asked);
  expect(answer.value()).toBe('autumn');
  expect(answer.loading()).toBe(false);
});

it('shows nothing under a choice that brought nothing', async () => {
  const answer = new LatestAnswer<string>();
  await answer.ask(() => Promise.resolve('old'));
  const next = new Request();
  const asked = answer.ask(next.ask, { keep: true });
  expect(answer.value()).toBe('old');
  next.answer();
  await asked;
  expect(answer.value()).toBeUndefined();

  await answer.ask(() => Promise.resolve('old'));
  const failing = answer.ask(() => Promise.reject(new Error('down')), { keep: true });
  await expect(failing).rejects.toThrow('down');
  expect([answer.value(), answer.loading()]).toEqual([undefined, false]);
});
