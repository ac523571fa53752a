// Live video, match animation and chat rooms. What other areas may use of it.
export { ChatRoomComponent } from './chat/chat-room';
export { TimelyScoreDataComponent } from './chat/data-box/timely-score-data';
export type { DetailMatch } from './detail-match';
export { animationRoom, chooseRoom, isAnimation, type LiveRoom, type MatchMediaInfo } from './match-media';
export { MatchLiveCartoonComponent } from './players/match-live-cartoon';
export { MatchLiveVideoComponent } from './players/match-live-video';
export { MatchLiveVideo2Component } from './players/match-live-video2';
export { VideoControlsBarComponent } from './players/video-controls-bar';
export { VideoItemComponent } from './players/video-item';
