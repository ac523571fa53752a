/** Texts and JSON records under text keys; falls back to memory when the real store cannot be written. */
export abstract class KeyValueStore {
  readonly #store: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>;

  constructor(real: () => Storage) {
    this.#store = writable(real) ?? memoryStore();
  }

  /** What can't be kept, as in a store that is full by now, is no reason to stop a login. */
  set(key: string, text: string | number | boolean): void {
    try {
      this.#store.setItem(key, String(text));
    } catch (error) {
      console.error(error);
    }
  }

  setObject(key: string, value: unknown): void {
    this.set(key, JSON.stringify(value) ?? 'null');
  }

  /** Null when the key is absent or its text is not JSON, so that a damaged value cannot stop a start. */
  getObject<T>(key: string): T | null {
    try {
      return JSON.parse(this.text(key) || 'null') as T | null;
    } catch {
      return null;
    }
  }

  remove(key: string): void {
    this.#store.removeItem(key);
  }

  protected text(key: string): string {
    return this.#store.getItem(key) ?? '';
  }
}

function writable(real: () => Storage): Storage | undefined {
  try {
    const store = real();
    store.setItem('_canWriteToLocalStorage', '1');
    store.removeItem('_canWriteToLocalStorage');
    return store;
  } catch {
    return undefined;
  }
}

function memoryStore(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> {
  const values = new Map<string, string>();
  return {
    getItem: key => values.get(key) ?? null,
    setItem: (key, text) => void values.set(key, text),
    removeItem: key => void values.delete(key),
  };
}
