// Home tab, news and search. What other areas may use of it.
export { HomeService } from './home-service';
export type { BrokeNewsItem } from './news/broke-news';
export { BrokeNewsService } from './news/broke-news-service';
