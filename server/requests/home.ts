import type { StandIn } from '../stand-in.ts';
import { blocks } from './home/blocks.ts';
import { focusMatches } from './home/focus-matches.ts';
import { templates } from './home/templates.ts';

export function home(server: StandIn): void {
  templates(server);
  blocks(server);
  focusMatches(server);
}
