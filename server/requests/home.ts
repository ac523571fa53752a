/*
 * Registers the handlers behind the home tab by passing the same server to each group in turn. The
 * search here is the home tab's own, not the one that finds experts by name.
 */
import type { StandIn } from '../stand-in.ts';
import { blocks } from './home/blocks.ts';
import { focusMatches } from './home/focus-matches.ts';
import { freeArea } from './home/free-area.ts';
import { insiderNews } from './home/insider-news.ts';
import { liveLists } from './home/live-lists.ts';
import { news } from './home/news.ts';
import { search } from './home/search.ts';
import { templates } from './home/templates.ts';
import { tipsHome } from './home/tips-home.ts';

export function home(server: StandIn): void {
  templates(server);
  blocks(server);
  focusMatches(server);
  tipsHome(server);
  news(server);
  insiderNews(server);
  search(server);
  liveLists(server);
  freeArea(server);
}
