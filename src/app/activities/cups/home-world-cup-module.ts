/*
 * Draws the world cup block of the home tab and leads from it to the league, team, news and web
 * pages. The inherited signals matchList, dates, groups and group hold the raw data, and the
 * computed values here turn them into what the template shows. A refresh loads the experts beside
 * the work of the base class, so the two parts fill independently.
 */
import { Component, computed, inject, signal } from '@angular/core';

import { BrowserService } from '@app/core/browser/browser-service';
import { AppConfig } from '@app/core/config/app-config';
import { type StandingsRow, StandingsTable } from '@app/data_football';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { TeamNamePipe } from '@app/ui/pipes/team-name-pipe';

import { CupBlock, dayOf, quiet } from './cup-block';
import { type CupExpertEntry, CupExpertRow } from './cup-expert-row';
import { cupMatchView } from './cup-match';
import { CupStrip } from './cup-strip';
import { WorldCupService } from './world-cup-service';

/** Places of a group that lead to the next round. */
const THROUGH = 2;
/**
 * Indexed by Date.getDay(), which gives 0 for Sunday, so 周日 has to stay first.
 */
const WEEKDAYS = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];
/** Tab of a league's page. */
const SCHEDULE = 2;
const NEWS = 3319;
/** The name stands where a picture fails to load. */
const BANNER = [
  { name: '世界杯专题', picture: 'activity/worldCup/imgLink04.png', page: 'hd/worldCup/288' },
  { name: '世界杯活动', picture: 'activity/worldCup/imgLink05.png', page: 'hd/worldCup/221014' },
];
const LINKS = [
  { name: '世界杯专区', picture: 'worldCup2022/imgInter04.png', page: 'hd/worldCup/index' },
  { name: '球队排行', picture: 'worldCup2022/imgInter05.png', page: 'hd/worldCup/index/team-rank' },
  { name: '世界杯资讯', picture: 'worldCup2022/imgInter06.png', page: '' },
];

/** The 2022 world cup on the home tab: matches by day, groups, experts and links. */
@Component({
  selector: 'home-world-cup-module',
  imports: [CupExpertRow, CupStrip, Icon, StandingsTable, TeamLogo, TeamNamePipe],
  templateUrl: './home-world-cup-module.html',
  styleUrl: './home-world-cup-module.css',
})
export class HomeWorldCupModuleComponent extends CupBlock {
  protected override readonly service = inject(WorldCupService);
  readonly #browser = inject(BrowserService);
  protected readonly h5Host = inject(AppConfig).h5Host;

  protected readonly banner = BANNER;
  protected readonly links = LINKS;
  protected readonly matches = computed(() => this.matchList().map(cupMatchView));
  protected readonly days = computed(() =>
    this.dates().map(text => {
      const { name, date } = dayOf(text);
      return { name, note: WEEKDAYS[date.getDay()] };
    }),
  );
  /**
   * Undefined while the chosen group has no teams. The colour goes by position alone, so the teams
   * must arrive ranked: places 0 and 1 are below THROUGH and turn red, place 2 gets no colour.
   */
  protected readonly rows = computed(() =>
    this.groups()[this.group()]?.teams?.map((row, place) => ({ ...row, colour: place < THROUGH ? '--k-red' : undefined })),
  );
  protected readonly experts = signal<readonly CupExpertEntry[]>([]);

  override async doRefresh(): Promise<void> {
    // Not awaited, so slow experts do not hold back the end of a refresh.
    void this.#loadExperts();
    await super.doRefresh();
  }

  protected toLeague(tab?: typeof SCHEDULE): void {
    void this.nav.push('LeagueDataPage', { leagueId: this.service.leagueId, tab });
  }
  /**
   * A template reaches only members of its class, so the constant needs a field to be handed to
   * toLeague.
   */
  protected readonly schedule = SCHEDULE;

  protected goToTeamData({ id: teamId, nameCn: nameCnShort, teamLogo }: StandingsRow): void {
    // The row supplies the team, the service the league and season that the team page gets with
    // it.
    const { leagueId, seasonId } = this.service;
    void this.nav.push('TeamDataPage', { teamId, nameCnShort, teamLogo, leagueId, seasonId });
  }

  protected toNews(): void {
    void this.nav.push('InformationPage', { id: NEWS });
  }

  /** A page of the product's web site. */
  protected toWeb(page: string): void {
    this.#browser.openUrl(`${this.h5Host}/#/${page}`);
  }

  async #loadExperts(): Promise<void> {
    const answer = await quiet(this.service.getExpertData());
    // Without an accepted answer the experts loaded before stay; an accepted one without a list
    // empties them.
    if (answer?.isSuccess) this.experts.set(answer.list ?? []);
  }
}
