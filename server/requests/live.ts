/*
 * Registers the routes of the chat and the live media.
 */
import type { StandIn } from '../stand-in.ts';
import { chat } from './chat.ts';
import { liveMedia } from './live-media.ts';

export function live(server: StandIn): void {
  chat(server);
  liveMedia(server);
}
