import { Component, computed, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { sportsOutcome } from '@app/core/http/answers';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { ShareService } from '@app/core/sharing/share-service';
import type { LiveScore } from '@app/core/sports/bt-data-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { DetailTab, HeaderType, LiveButton, LiveSidebarComponent, MatchDetailBase, MediaHeader } from '@app/live';
import { MatchDetailService } from '@app/matches';
import { ScrollTabAreaDirective } from '@app/ui/gestures/scroll-tab-area';
import { Icon } from '@app/ui/icon/icon';
import { openShareSheet } from '@app/ui/share-sheet/common-share';

import { type FtMatchDetail, noteText, scoresOf } from '../ft-match-detail';
import { FtPageComponent } from './ft-page';
import { headerState } from './header-state';
import { MiniTeams } from './mini-teams';
import { ScoreBoard } from './score-board';

const TABS = [
  { tab: DetailTab.analyze, label: '分析', click: 'zqbs-fenxitab' },
  { tab: DetailTab.data, label: '数据', click: 'zqbs-shujutab' },
  { tab: DetailTab.information, label: '情报', click: 'zqbs-qingbaotab' },
  { tab: DetailTab.article, label: '专家', click: 'zqbs-zhuanjiatab' },
  { tab: DetailTab.chat, label: '聊球', click: 'zqbs-zhibotab' },
  { tab: DetailTab.event, label: '赛况', click: 'zqbs-saikuangtab' },
];

/** The page of one football match: its header, and under the tab bar what the tabs hold. */
@Component({
  selector: 'match-detail-football',
  imports: [
    IonContent,
    IonHeader,
    DateFormatPipe,
    NavPopDirective,
    RfcDirective,
    ScrollTabAreaDirective,
    Icon,
    LiveButton,
    LiveSidebarComponent,
    MediaHeader,
    MiniTeams,
    ScoreBoard,
    FtPageComponent,
  ],
  templateUrl: './match-detail-football-page.html',
  styleUrl: './match-detail-football-page.css',
})
export class MatchDetailFootballPage extends MatchDetailBase<FtMatchDetail> {
  readonly #matchDetail = inject(MatchDetailService);
  readonly #share = inject(ShareService);

  override readonly raceType = 1;
  protected override readonly scrollTabArea = viewChild(ScrollTabAreaDirective);
  protected readonly ftPageComponent = viewChild(FtPageComponent);

  protected readonly HeaderType = HeaderType;
  protected readonly DetailTab = DetailTab;
  protected readonly state = computed(() => {
    const match = this.match();
    return match && headerState(match);
  });
  protected readonly tabs = computed(() => {
    const { isHuawei, iosSwitchOff } = this.appConfig;
    return TABS.filter(({ tab }) => tab !== DetailTab.data || (!isHuawei && iosSwitchOff));
  });
  protected readonly tabIndex = computed(() => this.tabs().findIndex(({ tab }) => tab === this.tab()));
  protected readonly teams = computed(() => {
    const match = this.match();
    return match ? `${match.homeTeamName}VS${match.awayTeamName}` : '';
  });
  /** The strip of live rooms in the chat is unfolded. */
  protected readonly isShowRoomsTab = computed(() => this.ftPageComponent()?.chatPage()?.showRoomsTab() ?? true);

  override selectTab(tab: DetailTab): void {
    if (tab !== this.tab()) this.tab.set(tab);
    else if (tab === DetailTab.chat) this.ftPageComponent()?.toShowRoomsTab();
  }

  protected override matchDataExtra(match: FtMatchDetail): FtMatchDetail {
    return { ...match, ...scoresOf(match.score) };
  }

  protected override dealRefreshData(match: FtMatchDetail, live: LiveScore & { note?: string | null }): FtMatchDetail {
    const score = live.score ?? match.score;
    return { ...match, matchStatus: live.status, elapsedTime: live.elapsedTime, score, ...scoresOf(score, noteText(live.note)) };
  }

  protected override async getEventLive(): Promise<boolean> {
    try {
      const answer = await this.#matchDetail.queryMatchEvent(this.match()?.leagueMatchId ?? '');
      return sportsOutcome(answer) === 'ok' && !!answer.eventList?.length;
    } catch (error) {
      console.warn('match events', error);
      return false;
    }
  }

  protected goToTeamData(side: 'host' | 'away' = 'host'): void {
    const match = this.match();
    if (!match) return;
    const { leagueId, leagueSeasonId } = match;
    const [teamId, nameCnShort, teamLogo] =
      side === 'host'
        ? [match.homeTeamId, match.homeTeamName, match.homeTeamLogo]
        : [match.awayTeamId, match.awayTeamName, match.awayTeamLogo];
    const params = { teamId, nameCnShort, teamLogo, seasons: [leagueSeasonId], leagueId, from: 'matchDetail' };
    void this.nav.push('TeamDataPage', params).catch(console.error);
  }

  protected async showShareDialog(): Promise<void> {
    const match = this.match();
    if (!match) return;
    const { shareUrl, shareInfos } = await openShareSheet(this.alertService, {
      pageFrom: 4,
      targetTitle: `${match.leagueName ?? ''}:${this.teams()}`,
      desc: '比赛视频和动画赛况免费看，还有数据、情报和专家推荐，赶紧来看看~',
      targetId: match.leagueMatchId,
      pagePath: '/#/match-detail/ft/',
      pageExtendParam: `;tab=${this.tab() ?? ''}`,
    });
    if (shareInfos?.id && shareUrl) await this.#share.updateShareStatistics(shareInfos.id, 5, shareUrl).catch(console.warn);
  }
}
