/*
 * Joins the parts of the header to the page that owns them. The page comes in whole, so its
 * signals, such as the open tab, are read directly, while the sport's own view of the match
 * arrives separately as the state. From both, the class derives the tab bar: which tabs there are,
 * their click keys and which one is marked. Taps on a team leave through an output.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, viewChild } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { isYes } from '@app/core/http/typed-fields';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { FOOTBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import type { DetailMatch } from '@app/live';
import { type ScrollContent, ScrollTabAreaDirective } from '@app/ui/gestures/scroll-tab-area';
import { Icon } from '@app/ui/icon/icon';
import { Tabs } from '@app/ui/strips/tabs';

import { DetailTab } from '../detail-tab';
import { LiveButton } from '../live-button';
import { HeaderType } from '../header-media';
import type { MatchDetailBase } from '../match-detail-base';
import { PlayingHeader } from '../playing-header';
import type { HeaderState, HeaderTeam } from './header-types';
import { MiniTeams } from './mini-teams';
import { ScoreBoard } from './score-board';

/**
 * The order here is the order in the bar. Click keys lack the sport, which is put in front later:
 * 'fenxitab' becomes 'zqbs-fenxitab' for football.
 */
const TABS = [
  { tab: DetailTab.analyze, label: '分析', click: 'fenxitab' },
  { tab: DetailTab.data, label: '数据', click: 'shujutab' },
  { tab: DetailTab.information, label: '情报', click: 'qingbaotab' },
  { tab: DetailTab.article, label: '专家', click: 'zhuanjiatab' },
  { tab: DetailTab.chat, label: '聊球', click: 'zhibotab' },
  { tab: DetailTab.event, label: '赛况', click: 'saikuangtab' },
];

/** The header of a match page in both sports: the match or what plays of it, and the tab bar. Stands inside `ion-header`. */
@Component({
  selector: 'match-header',
  imports: [
    DateFormatPipe,
    Icon,
    LiveButton,
    PlayingHeader,
    MiniTeams,
    NavPopDirective,
    NgTemplateOutlet,
    RfcDirective,
    ScoreBoard,
    ScrollTabAreaDirective,
    Tabs,
  ],
  templateUrl: './match-header.html',
  styleUrl: './match-header.css',
})
export class MatchHeader {
  readonly #config = inject(AppConfig);
  readonly page = input.required<MatchDetailBase<DetailMatch>>();
  /**
   * Optional, unlike the page: headerState gives undefined for a record without a status.
   */
  readonly state = input<HeaderState>();
  /** What taps on the tab bar and on the star report. */
  readonly reports = input.required<{ tab: object; follow: object }>();
  /** What is dragged to fold the header. */
  readonly content = input.required<ScrollContent>();
  readonly team = output<HeaderTeam>();

  readonly scrollTabArea = viewChild(ScrollTabAreaDirective);

  /**
   * Templates reach only members of their class, so the enums and the helper are repeated as
   * fields.
   */
  protected readonly HeaderType = HeaderType;
  protected readonly DetailTab = DetailTab;
  protected readonly isYes = isYes;
  /**
   * Taken from the page and not from the state, so the click keys are right even while there is no
   * state.
   */
  protected readonly sport = computed(() => (this.page().raceType === FOOTBALL ? 'zqbs' : 'lqbs'));
  protected readonly tabs = computed(() => {
    const { isHuawei, iosSwitchOff } = this.#config;
    // The data tab needs both conditions, not Huawei and iosSwitchOff set; the other tabs pass
    // unconditionally.
    return TABS.filter(({ tab }) => tab !== DetailTab.data || (!isHuawei && iosSwitchOff)).map(tab => ({
      ...tab,
      click: `${this.sport()}-${tab.click}`,
      report: this.reports().tab,
    }));
  });
  /**
   * Counted in the filtered list, so the places move up when the data tab is left out. It is -1
   * while the page has no tab yet or names one that is not in the list.
   */
  protected readonly tabIndex = computed(() => this.tabs().findIndex(({ tab }) => tab === this.page().tab()));
}
