// Live video, match animation and chat rooms, and what the match pages of both sports share. What other areas may use of it.
export { ChatRoomComponent } from './chat/chat-room';
export { RichInput } from '@app/ui/chat-text/rich-input';
export { EmojiPanel } from '@app/ui/chat-text/emoji-panel';
export { MessageText, messagePieces } from '@app/ui/chat-text/message-text';
export { TimelyScoreDataComponent } from './chat/data-box/timely-score-data';
export { DetailTab } from '@app/match_detail_football/page/detail-tab';
export { DetailTabHost, type RoomsStrip } from '@app/match_detail_football/page/detail-tab-host';
export { headerScore, type HeaderState, type HeaderTeam } from '@app/match_detail_football/page/header/header-state';
export { MatchHeader } from '@app/match_detail_football/page/header/match-header';
export { type DetailMatch, HeaderType, MatchDetailBase } from '@app/match_detail_football/page/match-detail-base';
export type { LiveRoom, MatchMediaInfo } from './match-media';
export { MatchLiveCartoonComponent } from './players/match-live-cartoon';
export { MatchLiveVideoComponent } from './players/match-live-video';
export { MatchLiveVideo2Component } from './players/match-live-video2';
export { LiveSidebarComponent } from '@app/match_detail_football/switch-match/live-sidebar';
export { VideoControlsBarComponent } from './players/video-controls-bar';
export { VideoItemComponent } from './players/video-item';
