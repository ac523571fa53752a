import type { StandIn } from '../../answering.ts';
import { chat } from './chat.ts';
import { liveMedia } from './media.ts';

export function live(server: StandIn): void {
  chat(server);
  liveMedia(server);
}
