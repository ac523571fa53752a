/*
 * Registers nothing: `models` takes the server and leaves it untouched.
 */
import type { StandIn } from '../stand-in.ts';

export function models(_server: StandIn): void {}
