// The page of one football match. What other areas may use of it.
export { MatchStandingFootballComponent } from './live-events/standing/match-standing-football';
export type { BrokeNewsAnswer, BrokeNewsItem, BrokeNewsReport } from './intelligence/broke-news';
export { BrokeNewsService } from './intelligence/broke-news-service';
// The frame of a match page, and the tabs that take the sport: they serve basketball too.
export { DetailTab } from './page/detail-tab';
export { ChatTab } from './page/chat-tab';
export { DetailTabHost } from './page/detail-tab-host';
export { headerScore, type HeaderState, type HeaderTeam } from './page/header/header-types';
export { MatchDetailBase } from './page/match-detail-base';
export { MatchFrame } from './page/match-frame';
export { MatchExperts } from './experts/match-experts';
export type { MatchInFocus } from './intelligence/intelligence';
export { MatchInformation } from './intelligence/match-information';
export { EuropeOdds } from './odds/list/europe-odds';
export { LineOdds } from './odds/list/line-odds';
