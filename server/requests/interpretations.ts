/*
 * Takes the server but registers no requests on it.
 */
import type { StandIn } from '../stand-in.ts';

export function interpretations(_server: StandIn): void {}
