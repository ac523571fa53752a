/*
 * Takes the server but registers nothing on it, so calling it changes nothing.
 */
import type { StandIn } from '../stand-in.ts';

export function wallet(_server: StandIn): void {}
