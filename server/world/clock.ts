/** The world's time. It runs with the machine's, and a test may move it. */
export class Clock {
  #ahead = 0;

  now(): number {
    return Date.now() + this.#ahead;
  }

  /** Moves the world forward: matches are played, codes expire. */
  forward(ms: number): void {
    this.#ahead += ms;
  }
}
