/*
 * Stacks the cards of the pre-match analysis in one scrolling page. The cards get the match and
 * load their own data, while this component loads the remarks once and deals them out by kind, 1
 * to 4. Pulling down calls the cards directly through their view children, so their refresh
 * methods are part of what this page relies on.
 */
import { Component, inject, input, type OnInit, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import type { FtMatchDetail } from '../ft-match-detail';
import { type AiTidianRecord, queryMatchAiTidian } from './ai-hint';
import { MatchFightComponent } from './fight/match-fight';
import { RecentMatchStateComponent } from './fight/recent-match-state';
import { FutureSchedule } from './future-schedule';
import { OddsSummary } from './odds-summary';
import { MatchStandings } from './standings/match-standings';

/** 基本面: tables, meetings, form and odds before the match. Each card loads what it shows. */
@Component({
  selector: 'analysis-basics',
  imports: [
    IonContent,
    IonRefresher,
    VmoxRefresherContentComponent,
    MatchStandings,
    MatchFightComponent,
    RecentMatchStateComponent,
    OddsSummary,
    FutureSchedule,
  ],
  template: `
    @let now = match();
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event.target)"><vmox-refresher-content /></ion-refresher>
      <match-standings [match]="now" [matchAiTidian]="matchAiTidian()[1]" />
      <match-fight [match]="now" [matchAiTidian]="matchAiTidian()[2]" />
      <recent-match-state [match]="now" [type]="4" [matchAiTidian]="matchAiTidian()[3]" />
      @if (appConfig.showWaiwei) {
        <odds-summary [matchId]="now.leagueMatchId" />
      }
      <future-schedule [match]="now" [matchAiTidian]="matchAiTidian()[4]" />
    </ion-content>
  `,
})
export class AnalysisBasicsComponent implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);

  protected readonly appConfig = inject(AppConfig);
  /** By the kind of block they belong to. */
  protected readonly matchAiTidian = signal<Partial<Record<number, AiTidianRecord>>>({});
  /**
   * The required view children throw when read before the view exists; doRefresh reads them later,
   * on a pull of the user.
   */
  protected readonly standings = viewChild.required(MatchStandings);
  protected readonly matchDetailFootballFight = viewChild.required(MatchFightComponent);
  protected readonly matchDetailFootballState = viewChild.required(RecentMatchStateComponent);
  /**
   * Not required, because the card is only in the template while appConfig.showWaiwei is set.
   */
  protected readonly odds = viewChild(OddsSummary);
  protected readonly schedule = viewChild.required(FutureSchedule);

  /**
   * Required inputs can't be read in the constructor, so the remarks are asked for here. The id is
   * read once, and a later change of it doesn't load them again. queryMatchAiTidian handles its
   * own failures, so nothing is caught here.
   */
  ngOnInit(): void {
    void queryMatchAiTidian(this.#data, this.matchId()).then(hints => this.matchAiTidian.set(hints));
  }

  /** The hints stay. The refresher lets go as soon as the standings are there. */
  protected async doRefresh(refresher: EventTarget | null): Promise<void> {
    // These four start side by side and aren't waited for, so a slow card doesn't hold the
    // refresher; they may still be loading when it closes.
    void this.schedule().getFuMatchs();
    // Without the odds card the call is skipped.
    void this.odds()?.getMatchOdds();
    void this.matchDetailFootballFight().doRefresh();
    void this.matchDetailFootballState().doRefresh();
    await this.standings().doRefresh();
    // The template passes the event's target, typed only as an EventTarget or null, hence the cast
    // and the optional call.
    await (refresher as HTMLIonRefresherElement | null)?.complete();
  }
}
