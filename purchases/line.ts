/**
 * What becomes of a request for money. It arrives always, but its answer is `lost`, or `cut` off with the whole line; it
 * arrives `late`, after the app has given it up; or the app is `ended` before the answer. Or it never arrives, and what
 * stands between answers with an `empty` page.
 */
export type Fault = 'lost' | 'cut' | 'late' | 'ended' | 'empty';

const LATE_MS = 10;
/** The app's pauses are so many times as short here. */
const FASTER = 100;

const send = globalThis.fetch;
const underWay = new Set<Promise<unknown>>();

/** The line between the app and its servers. */
export const line = {
  isDown: false,
  /** Meets the next request. */
  fault: undefined as Fault | undefined,
};

function follow<T>(promise: Promise<T>): Promise<T> {
  const end = promise.catch(() => undefined).finally(() => underWay.delete(end));
  underWay.add(end);
  return promise;
}

/** Stands for the app's own. */
export const wait = (ms: number): Promise<void> => follow(new Promise(resolve => setTimeout(resolve, ms / FASTER)));

/** Ends when the app waits for nothing any more but its user. */
export async function quiet(): Promise<void> {
  // What follows an answer may ask the next question.
  for (let idle = 0; idle < 3; idle++) {
    if (underWay.size > 0) idle = 0;
    await Promise.all(underWay);
    await new Promise(resolve => setTimeout(resolve, 2));
  }
}

globalThis.fetch = (...request) => {
  const { fault, isDown } = line;
  line.fault = undefined;
  const answered = async (): Promise<Response> => {
    const answer = await send(...request);
    return new Response(await answer.arrayBuffer(), answer);
  };
  if (fault === 'ended') {
    void follow(answered());
    return new Promise(() => undefined);
  }
  if (fault === 'empty') return Promise.resolve(new Response(''));
  return follow(
    (async () => {
      if (fault === 'late') setTimeout(() => void follow(answered()), LATE_MS);
      if (fault === 'lost' || fault === 'cut') await answered();
      if (fault === 'cut') line.isDown = true;
      if (fault || isDown) throw new TypeError('The line is down');
      return answered();
    })(),
  );
};
