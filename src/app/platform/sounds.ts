import { Injectable } from '@angular/core';

/** Short sounds, loaded ahead so that they start at once. */
@Injectable({ providedIn: 'root' })
export class Sounds {
  readonly #loaded = new Map<string, HTMLAudioElement>();

  preload(name: string, file: string): void {
    if (this.#loaded.has(name)) return;
    const audio = new Audio(file);
    audio.preload = 'auto';
    this.#loaded.set(name, audio);
  }

  /** Stays silent when the browser refuses, as it does before the first tap. */
  async play(name: string): Promise<void> {
    const audio = this.#loaded.get(name);
    if (!audio) return;
    audio.currentTime = 0;
    await audio.play().catch((error: unknown) => console.warn('sound', name, error));
  }
}
