/*
 * Shows a football player under four tabs and works out what the two tabs with seasons ask for. On
 * entry it requests the name of the season it was opened from and the player himself. Entering the
 * statistics or the matches loads the player's season map, opens the season choice with it and
 * then publishes a selection built from the choice and the filters. Changing the tab empties the
 * choice and the selection, so each entry starts afresh.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { type SportsAnswer, sportsData, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { FoldingHead } from '@app/ui/data/folding-head/folding-head';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { ListState } from '@app/ui/lists/list-state';
import { MatchFilter } from '@app/ui/data/strips/match-filter';

import type { LeagueInfoSimple } from '../records';
import { SeasonChoice, type SeasonMapFields } from '../season-choice/season-choice';
import { SeasonPicks } from '../season-choice/season-picks';
import { PlayerCareer } from './career/player-career';
import { PlayerMatches } from './matches/player-matches';
import { PlayerProfile } from './profile/player-profile';
import type { FtPlayerInfo, PlayerSelection } from './records';
import { PlayerStatistics } from './statistics/player-statistics';

/**
 * The numbers follow the order of the labels in tabs; a change to one needs the same change to the
 * other.
 */
const Tab = { Profile: 0, Statistics: 1, Career: 2, Matches: 3 } as const;

/** A football player: who he is, what he did in each season, and his matches. */
@Component({
  selector: 'player-info',
  imports: [
    EmptyBlock,
    FoldingHead,
    IonContent,
    IonHeader,
    ListState,
    MatchFilter,
    PlayerCareer,
    PlayerMatches,
    PlayerProfile,
    PlayerStatistics,
    SeasonPicks,
  ],
  templateUrl: './player-info-page.html',
})
export class PlayerInfoPage implements OnInit {
  readonly #data = inject(BtDataService);
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly playerId = input.required<string>();
  /** The league and the season that the page was opened from, if any. */
  readonly leagueId = input<string>();
  readonly seasonId = input<string>();

  protected readonly Tab = Tab;
  protected readonly tabs = ['资料', '数据', '生涯', '赛程'];
  protected readonly player = signal<FtPlayerInfo | undefined>(undefined);
  /**
   * True after a request that failed, false again after one that went through.
   */
  protected readonly isPlayerMissing = signal(false);
  protected readonly tab = signal<number>(Tab.Profile);
  protected readonly choice = new SeasonChoice();
  /** Missing while a tab is being entered, and when that failed. */
  protected readonly selection = signal<PlayerSelection | undefined>(undefined);
  /**
   * The key is the tab itself where seasons matter and undefined elsewhere; #enter does the
   * loading for a key.
   */
  protected readonly opening = new LatestAnswer(
    () => (this.hasSeasons() ? this.tab() : undefined),
    (tab, isNewest) => this.#enter(tab, isNewest),
  );
  protected readonly homeAway = signal(0);
  protected readonly matchCount = signal<number | undefined>(undefined);
  /**
   * The first name with any text wins: || passes over an empty string as well as a missing field.
   */
  protected readonly name = computed(() => {
    const { nameCn, nameCnShort, playerName, nameEn } = this.player() ?? {};
    return nameCn || nameCnShort || playerName || nameEn || '';
  });
  protected readonly photo = computed(() => {
    const { playerLogo, logo, icon } = this.player() ?? {};
    return playerLogo || logo || icon;
  });
  protected readonly hasSeasons = computed(() => this.tab() === Tab.Statistics || this.tab() === Tab.Matches);
  /** The name of the season that the page was opened from. */
  #season?: Promise<string | undefined>;
  /**
   * Kept by #enter because select() is synchronous and cannot await the promise.
   */
  #seasonName?: string;
  /**
   * The player request under way; undefined again once it has settled.
   */
  #loadedPlayer?: Promise<void>;

  ngOnInit(): void {
    // Started here because required inputs cannot be read in the constructor. The promise is kept
    // so that each entry of a tab awaits this one request and sends no other.
    this.#season = this.#loadSeason();
    this.loadPlayer();
  }

  protected chooseTab(tab: number): void {
    if (tab === this.tab()) return;
    this.tab.set(tab);
    // Both belong to the tab being left. An old selection would let the new tab start on it before
    // #enter has finished.
    this.choice.clear();
    this.selection.set(undefined);
    // Gives a failed player request another try with each change of tab.
    if (!this.player()) this.loadPlayer();
  }

  protected loadPlayer(): void {
    // Calls made while a request runs share it and send no second one. #loadPlayer catches a
    // failed request itself, so #enter can await this promise and still go on.
    this.#loadedPlayer ??= this.#loadPlayer().finally(() => (this.#loadedPlayer = undefined));
  }

  protected select(): void {
    const { season, leagueIds } = this.choice;
    // What the reader has not chosen falls back to where the page was opened from: no chosen
    // leagues and a leagueId of '36' give [36], and no leagueId gives undefined. Each call sets a
    // new object, so the signal notifies its readers even if no field differs.
    this.selection.set({
      playerId: this.playerId(),
      seasonName: season() ?? this.#seasonName,
      leagueIds: leagueIds() ?? (this.leagueId() ? [Number(this.leagueId())] : undefined),
      homeAway: this.homeAway(),
      matchCount: this.matchCount(),
    });
  }

  async #enter(tab: number, isNewest: () => boolean): Promise<boolean> {
    // This comes first, yet nothing is shown until the season name and, for the matches, the
    // player have settled too.
    const answer = await this.#data.queryPlayerSeasonMap<SeasonMapFields>(this.playerId());
    this.#seasonName = await this.#season;
    // His matches are asked for by his club.
    if (tab === Tab.Matches) await this.#loadedPlayer;
    // The reader may have changed the tab during the awaits above, so this check has to follow the
    // last of them. Otherwise a late answer would fill the choice of another tab.
    if (isNewest() && tab === this.tab()) {
      // If the season map is not ok the choice stays unopened, but select() still runs and
      // publishes the fallbacks.
      if (sportsOutcome(answer) === 'ok') this.choice.open(answer, this.#seasonName);
      this.select();
    }
    return true;
  }

  async #loadSeason(): Promise<string | undefined> {
    const leagueId = this.leagueId();
    if (!leagueId) return undefined;
    type Answer = SportsAnswer & { leagueInfoSimpleVo?: LeagueInfoSimple };
    const { leagueSeasons = [] } = ((await this.#data.getFtLeagueSeasons<Answer>(leagueId)) as Answer).leagueInfoSimpleVo ?? {};
    const seasonId = this.seasonId();
    // Without a seasonId the first season listed is taken; a seasonId that matches none gives
    // undefined. The input is a string, hence the conversion of the listed id.
    return (seasonId ? leagueSeasons.find(({ id }) => String(id) === seasonId) : leagueSeasons[0])?.name;
  }

  async #loadPlayer(): Promise<void> {
    try {
      const request = { apiName: 'getPlayerDeatilMessage', playerId: this.playerId() };
      // A failed request throws before this is set, so a player loaded earlier stays in place.
      this.player.set(sportsData(await this.#http.post<SportsAnswer & { player?: FtPlayerInfo }>(request))?.player);
      this.isPlayerMissing.set(false);
    } catch (error) {
      this.isPlayerMissing.set(true);
      void tellFailure(this.#alertService, error);
    }
  }
}
