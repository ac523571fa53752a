import { wait } from '../dates/wait';
import { isLoggedOut } from '../http/api-error';

/** On a bad line answers get lost, and a server may need a moment until it knows everywhere what the user got. */
const PAUSES_MS = [2000, 4000, 8000, 15_000, 30_000, 0];

/** Loads anew what the user has just bought or unlocked, and again while `load` fails or answers false: it isn't shown yet. */
export async function untilShown(load: () => unknown, pauses = PAUSES_MS): Promise<void> {
  for (const pause of pauses) {
    try {
      if ((await load()) !== false) return;
    } catch (error) {
      // The next login loads it, and each try would ask for one.
      if (isLoggedOut(error)) return;
      console.error('Asked for again', error);
    }
    await wait(pause);
  }
}
