/*
 * Sets up the home requests on one server by handing it to each of the group's functions in turn;
 * it keeps no state of its own.
 */
import type { StandIn } from '../../answering.ts';
import { blocks } from './blocks.ts';
import { focusMatches } from './focus-matches.ts';
import { insiderNews } from './insider-news.ts';
import { liveLists } from './live-lists.ts';
import { news } from './news.ts';
import { search } from './search.ts';
import { templates } from './templates.ts';
import { tipsHome } from './tips-home.ts';

export function home(server: StandIn): void {
  templates(server);
  blocks(server);
  focusMatches(server);
  tipsHome(server);
  news(server);
  insiderNews(server);
  search(server);
  liveLists(server);
}
