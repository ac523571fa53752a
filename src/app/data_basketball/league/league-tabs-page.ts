/*
 * Holds what the tabs of a league page share: the league's record, the chosen season, the chosen
 * tab and the rules. The leagueId input starts both loads, the record through answer and the rules
 * through an effect. Seasons, the status line and the report are computed from the record, so they
 * fill in when it arrives. The chosen tab starts from the link and can be changed from elsewhere
 * by an event.
 */
import { Component, computed, DestroyRef, effect, inject, input, linkedSignal, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import { sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { ShownPage } from '@app/core/screens/shown-page';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { LeagueFrame } from '@app/ui/data/league-frame/league-frame';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { bkLeagueInfo } from '../league-info';
import { toNumber } from '../records';
import { BkLeagueTab, openingTab } from './bk-league-tab';
import { LeaguePlayersPage } from './players/league-players-page';
import { LeagueRankingPage } from './ranking/league-ranking-page';
import { LeagueSchedulePage } from './schedule/league-schedule-page';
import { StatisticsBkComponent } from './statistics-entry/statistics-bk';
import { LeagueTeamsPage } from './teams/league-teams-page';

const LOADING = { longest: 6000, hidden: 350 };
/**
 * Milliseconds between setting the rules and opening them unasked.
 */
const RULES_AFTER = 500;
const CLICK = 'lqzlk-liansai-lqls-';

/** One basketball league or cup, a season at a time. */
@Component({
  selector: 'league-tabs',
  imports: [EmptyBlock, LeagueFrame, LeaguePlayersPage, LeagueRankingPage, LeagueSchedulePage, LeagueTeamsPage, StatisticsBkComponent],
  templateUrl: './league-tabs-page.html',
})
export class LeagueTabsPage extends ShownPage {
  readonly #data = inject(BtDataService);
  readonly #alertService = inject(AlertService);
  readonly #config = inject(AppConfig);
  readonly leagueId = input(0, { transform: toNumber });
  readonly tab = input<string | null>(null);
  readonly showRule = input<unknown>();

  protected readonly BkLeagueTab = BkLeagueTab;
  protected readonly CLICKS = { season: `${CLICK}qhsj`, rule: `${CLICK}sz` };
  /**
   * Can be set freely, as the tab event does, until the tab input changes; then it starts again
   * from the link.
   */
  protected readonly selTab = linkedSignal<number>(() => openingTab(this.tab()));
  /**
   * A leagueId of 0, the default, is handed on as undefined so that it does not pass for a real
   * league.
   */
  protected readonly answer = new LatestAnswer(
    () => this.leagueId() || undefined,
    leagueId => bkLeagueInfo(this.#data, leagueId),
  );
  protected readonly league = this.answer.value;
  /**
   * Starts at the first season in the list. chooseSeason may set another, which holds until a new
   * league record arrives and puts it back to the first.
   */
  protected readonly selSeason = linkedSignal(() => this.league()?.seasonList?.[0]);
  protected readonly rules = signal<readonly string[] | undefined>(undefined);
  protected readonly isRule = signal(false);

  protected readonly seasons = computed(() => (this.league()?.seasonList ?? []).map(({ name }) => ({ label: name })));
  /**
   * Seasons are matched by name; the position is -1 while the league is unknown or has no seasons.
   */
  protected readonly seasonPlace = computed(() => this.seasons().findIndex(({ label }) => label === this.selSeason()?.name));
  /**
   * The first season in the list counts as the current one.
   */
  protected readonly originId = computed(() => this.league()?.seasonList?.[0]?.id);
  /** Nothing before the league is known: it may be in mid-season. */
  protected readonly line = computed(() => {
    const league = this.league();
    if (!league) return '';
    // currStageName belongs to the league, not to a season, so it is shown only with the first
    // season chosen. With the second one the line says the season has ended, even if a stage is
    // under way.
    const isOn = league.currStageName && this.selSeason()?.id === this.originId();
    return `${league.countryName ?? ''} ${isOn ? `· 当前：${league.currStageName}` : '当前：赛季已结束'}`;
  });
  protected readonly report = computed(() => ({ leagueName: this.league()?.nameCn ?? '' }));
  protected readonly showsStatistics = !this.#config.isOppo;
  /**
   * Built once with the page, so later changes to the config do not reach it. The statistics tab
   * needs both conditions; otherwise the empty array adds no entry.
   */
  protected readonly tabs = [
    { tab: BkLeagueTab.ranking, label: '积分', click: `${CLICK}paimingtab` },
    { tab: BkLeagueTab.schedule, label: '赛程', click: `${CLICK}saichengtab` },
    ...(this.showsStatistics && this.#config.iosSwitchOff
      ? [{ tab: BkLeagueTab.statistics, label: '统计', click: `${CLICK}tongjitab` }]
      : []),
    { tab: BkLeagueTab.teams, label: '球队', click: `${CLICK}qiuduitab` },
    { tab: BkLeagueTab.players, label: '球员', click: `${CLICK}qiuyuantab` },
  ];

  constructor() {
    super();
    void this.#alertService.loading(LOADING.longest);
    // The tab is made a number because the values of BkLeagueTab are numbers and a string would
    // not equal them.
    const listening = inject(Events).subscribe('league:tabs:change', tab => this.selTab.set(Number(tab)));
    // Without this the events service would go on calling a page that is gone. The league cache is
    // cleared at the same moment, so it lasts no longer than the page.
    inject(DestroyRef).onDestroy(() => {
      listening.unsubscribe();
      this.#data.clearLeagueDetailCache();
    });
    // Runs again for each new leagueId. #loadRules reads signals before its first await, and
    // untracked keeps those from becoming triggers of this effect.
    effect(() => {
      if (this.leagueId()) untracked(() => void this.#loadRules());
    });
    this.#alertService.hideLoading(LOADING.hidden);
  }

  /**
   * A position outside the list is ignored and leaves the season as it was.
   */
  protected chooseSeason(place: number): void {
    const season = this.league()?.seasonList?.[place];
    if (season) this.selSeason.set(season);
  }

  /**
   * The rules are an extra: a failure is only logged, and the rest of the page works without them.
   */
  async #loadRules(): Promise<void> {
    try {
      const rule = sportsData(await this.#data.getLeagueRule<{ rule?: string }>(this.leagueId()))?.rule;
      if (rule === undefined) return;
      // Each line becomes one entry: A\r\nB gives A and B. A lone \n does not split.
      this.rules.set(rule.split('\r\n'));
      // The rules open by themselves only if the page was asked for with showRule; any truthy
      // value counts.
      if (this.showRule()) setTimeout(() => this.isRule.set(true), RULES_AFTER);
    } catch (error) {
      console.warn('league rules', error);
    }
  }
}
