/** The world's time. It runs with the machine's, and a test may move it or let it begin elsewhere. */
export class Clock {
  #ahead: number;

  constructor(begin = Date.now()) {
    this.#ahead = begin - Date.now();
  }

  now(): number {
    return Date.now() + this.#ahead;
  }

  /** Moves the world forward: matches are played, codes expire. */
  forward(ms: number): void {
    this.#ahead += ms;
  }
}
