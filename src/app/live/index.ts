// Live video, match animation and chat rooms, and what the match pages of both sports share. What other areas may use of it.
export { ChatRoomComponent } from './chat/chat-room';
export { DetailTab } from './match-page/detail-tab';
export { DetailTabHost, type RoomsStrip } from './match-page/detail-tab-host';
export { type DetailMatch, HeaderType, MatchDetailBase } from './match-page/match-detail-base';
export type { LiveRoom, MatchMediaInfo } from './match-page/match-media';
