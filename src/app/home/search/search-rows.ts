/*
 * Prepares the rows of one section for the template and opens the page behind a tapped row.
 * Matches are computed from the section together with the media map, so they are drawn again when
 * videos and animations become known later. The other kinds use small helpers for labels,
 * percentages and team order. The sport of a row decides the wording, the order of sides and often
 * the target page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { FOOTBALL } from '@app/core/sports/sport';
import { wholePercent } from '@app/core/texts/whole-percent';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { searchMatchView } from './match-view';
import type { SearchInterpretation, SearchLeague, SearchMatch, SearchPlayer, SearchSection } from './search-records';

export interface MatchMedia {
  is_video: boolean;
  is_cartoon: boolean;
}

/**
 * The shortest streak worth showing.
 */
const STREAK = 3;

/** What a search found of one kind. */
@Component({
  selector: 'search-rows',
  imports: [DateFormatPipe, Icon, StrengthIconComponent, TeamLogo, UserIconComponent],
  templateUrl: './search-rows.html',
  styleUrl: './search-rows.css',
})
export class SearchRows {
  readonly #nav = inject(NavService);
  readonly #controller = inject(NavController);

  readonly section = input.required<SearchSection>();
  /** Which matches have videos and animations. */
  readonly media = input<ReadonlyMap<string, MatchMedia>>(new Map());

  protected readonly matches = computed(() => {
    const section = this.section();
    // Narrows the union so that `resultList` holds match groups below; a section of any other kind
    // has no matches to show.
    if (section.resultType !== 1) return [];
    return section.resultList.flatMap(({ sport, list }) =>
      list.map(match => ({
        match,
        sport: Number(sport),
        view: searchMatchView(match, Number(sport)),
        media: this.media().get(String(match.leagueMatchId)),
      })),
    );
  });

  protected readonly percent = (share = 0): string => `${wholePercent(share)}%`;
  protected readonly sportOf = ({ sport }: { sport: number }): string => (Number(sport) === FOOTBALL ? '足球' : '篮球');
  /**
   * A count of 2 or none gives empty text, and 3 gives "3连红".
   */
  protected readonly streakOf = ({ lhcount = 0 }: SearchInterpretation): string => (lhcount >= STREAK ? `${lhcount}连红` : '');

  protected labelsOf(player: SearchPlayer): string[] {
    const { position, shirtNumber, teamName } = player;
    // Missing parts vanish instead of leaving empty labels: a football player with number 10 and
    // no position or team gets 足球 and 10号.
    return [this.sportOf(player), position, shirtNumber ? `${shirtNumber}号` : '', teamName].flatMap(label => label || []);
  }

  protected gamesOf({ matchs = [], leagues = [], sport }: SearchInterpretation): { league: string; first: string; last: string }[] {
    return matchs.map((match, place) => {
      // "皇马VS巴萨" is split into home and away, each trimmed and shortened. Text without "VS" leaves
      // the away side undefined, and the defaults on the next line turn that into empty text.
      const [home, away] = match.split('VS').map(name => shortTeamName(name.trim()));
      // The text names the home side first; basketball shows it last, as the match rows do.
      const [first = '', last = ''] = Number(sport) === FOOTBALL ? [home, away] : [away, home];
      return { league: leagues[place] ?? '', first, last };
    });
  }

  protected toMatch({ leagueMatchId }: SearchMatch, sport: number): void {
    void this.#nav.push(matchPage(sport), { matchId: leagueMatchId });
  }
  protected toLeague({ leagueId, sport }: SearchLeague): void {
    void this.#nav.push(Number(sport) === FOOTBALL ? 'LeagueDataPage' : 'leagueBkDataPage', { leagueId, tab: 1 });
  }
  protected toPlayer({ playerId, leagueId, sport }: SearchPlayer): void {
    // Football goes by page name through the app's own navigation, other sports by path through
    // Ionic's controller. There the object becomes matrix parameters of the route, and spreading a
    // missing `leagueId` adds no key.
    if (Number(sport) === FOOTBALL) void this.#nav.push('PlayerInfoPage', { playerId, leagueId });
    else void this.#controller.navigateForward(['/data/bk/league/detail', { id: playerId, ...(leagueId && { leagueId }) }]);
  }
  protected toExpert(expertId: number | string): void {
    void this.#nav.push('ExpertHomePage', { expertId });
  }
  protected toInterpretation(id: number | string): void {
    void this.#nav.push('JieduDetailPage', { id });
  }
  protected toArticle(id: number | string): void {
    void this.#nav.push('ExpertReplayPage', { id });
  }
}
