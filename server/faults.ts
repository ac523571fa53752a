/** What should go wrong with an answer. */
export interface Fault {
  /** Milliseconds before the answer, or before the failure. */
  delay?: number;
  /** An answer of its own: a refusal, nonsense, an error status. Without it the real answer follows the delay. */
  answer?: { status?: number; body?: unknown; headers?: Record<string, string> };
  /** How many requests it meets; 1 when not given. */
  times?: number;
}

/** Faults that wait for their request, by its path or its sports-data operation. */
export class Faults {
  /** What every answer meets. */
  readonly always: Pick<Fault, 'delay' | 'answer'> = {};
  readonly #waiting = new Map<string, Fault[]>();

  /** The next request of this name meets the fault. Several calls wait in a row. */
  next(name: string, fault: Fault): void {
    const list = this.#waiting.get(name) ?? [];
    for (let i = 0; i < (fault.times ?? 1); i++) list.push(fault);
    this.#waiting.set(name, list);
  }

  clear(): void {
    this.#waiting.clear();
  }

  async apply(name: string): Promise<Response | undefined> {
    const fault = { ...this.always, ...this.#waiting.get(name)?.shift() };
    if (fault.delay) await new Promise(resolve => setTimeout(resolve, fault.delay));
    if (!fault.answer) return undefined;
    const { status = 200, body, headers } = fault.answer;
    return new Response(typeof body === 'string' ? body : JSON.stringify(body ?? {}), {
      status,
      headers: { 'content-type': 'application/json', ...headers },
    });
  }
}
