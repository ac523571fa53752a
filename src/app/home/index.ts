// Home tab, news and search. What other areas may use of it.
export type { BrokeNewsItem } from '@app/match_detail_football/intelligence/broke-news';
export { BrokeNewsService } from '@app/match_detail_football/intelligence/broke-news-service';
