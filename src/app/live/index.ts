// Live video, match animation and chat rooms, and what the match pages of both sports share. What other areas may use of it.
export { ChatRoomComponent } from './chat/chat-room';
export { RichInput } from './chat/input/rich-input';
export { EmojiPanel } from './chat/panels/emoji-panel';
export { MessageText, messagePieces } from './chat/text/message-text';
export { TimelyScoreDataComponent } from './chat/data-box/timely-score-data';
export { DetailTab } from './match-page/detail-tab';
export { DetailTabHost, type RoomsStrip } from './match-page/detail-tab-host';
export { headerScore, type HeaderState, type HeaderTeam } from './match-page/header/header-state';
export { MatchHeader } from './match-page/header/match-header';
export { type DetailMatch, HeaderType, MatchDetailBase } from './match-page/match-detail-base';
export type { LiveRoom, MatchMediaInfo } from './match-page/match-media';
export { MatchLiveCartoonComponent } from './players/match-live-cartoon';
export { MatchLiveVideoComponent } from './players/match-live-video';
export { MatchLiveVideo2Component } from './players/match-live-video2';
export { LiveSidebarComponent } from './switch-match/live-sidebar';
export { VideoControlsBarComponent } from './players/video-controls-bar';
export { VideoItemComponent } from './players/video-item';
