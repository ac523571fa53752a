/*
 * Lists other matches of the same sport and opens the one that is tapped. The chosen tab gives a
 * game number, and under that number the component caches the converted matches with the time they
 * arrived. Opening the menu or changing the tab shows the cached list at once and loads it anew
 * when it is over a minute old. Each load writes to the entry of the game it was started for.
 */
import { Component, computed, effect, inject, input, type OnInit, output, signal, untracked } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { FOOTBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { MatchScoreService } from '@app/matches';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { Segment } from '@app/ui/strips/segment';

import { sidebarMatch, type SidebarMatch } from './sidebar-match';

interface CacheEntry {
  matches: SidebarMatch[];
  /**
   * Milliseconds at which the answer arrived, compared with FRESH.
   */
  date: number;
}

const FRESH = 60_000;

/** Slides in beside a match that plays, with the day's other matches. */
@Component({
  selector: 'live-sidebar',
  imports: [Segment, TeamLogo],
  templateUrl: './live-sidebar.html',
  styleUrl: './live-sidebar.css',
})
export class LiveSidebarComponent implements OnInit {
  readonly #matchScore = inject(MatchScoreService);
  readonly #nav = inject(NavService);

  readonly raceType = input.required<RaceType>();
  readonly showMenu = input(false);
  readonly closeMenu = output();

  protected readonly games = computed(() =>
    this.raceType() === FOOTBALL
      ? [
          { game: 407, label: '热门' },
          { game: 405, label: '单场' },
        ]
      : [{ game: 406, label: '' }],
  );
  protected readonly labels = computed(() => this.games().map(({ label }) => label));
  protected readonly current = signal(0);
  /**
   * An index past the end gives 0: basketball has one game, so index 1 finds none there.
   */
  readonly #game = computed(() => this.games()[this.current()]?.game ?? 0);

  readonly #lists = signal<Readonly<Record<number, CacheEntry | undefined>>>({});
  /**
   * The games being loaded now, as a list because two tabs can be loading at the same time.
   */
  readonly #loading = signal<readonly number[]>([]);
  protected readonly matchList = computed(() => this.#lists()[this.#game()]?.matches ?? []);
  protected readonly loading = computed(() => this.#loading().includes(this.#game()));

  constructor() {
    // What is known is shown at once, and asked for anew when it is old.
    effect(() => {
      // Both signals are read before untracked, so the effect runs again for these two alone. If
      // it also followed the lists and the loading state, a failed load would restart it at once,
      // over and over, since the entry would still be old.
      const [isOpen, game] = [this.showMenu(), this.#game()];
      untracked(() => {
        // A game without an entry counts as loaded at time 0 and is therefore always too old.
        const { date = 0 } = this.#lists()[game] ?? {};
        if (isOpen && !this.loading() && Date.now() - date > FRESH) void this.doRefresh();
      });
    });
  }

  /**
   * Loads even while the menu is closed, so the first opening can have its list ready. The
   * required inputs can't be read as early as the constructor.
   */
  ngOnInit(): void {
    void this.doRefresh();
  }

  protected async doRefresh(): Promise<void> {
    // Taken before the await: the user may change the tab meanwhile, and the answer must still go
    // to the game that was asked for.
    const [game, raceType] = [this.#game(), this.raceType()];
    const filter = { simple: raceType === FOOTBALL ? 1 : 0, date: '', game, leagueIdList: [], asiaList: [], bigsmallList: [] } as const;
    this.#loading.update(games => [...games, game]);
    try {
      const answer = await this.#matchScore.getMatchListByDate(raceType, filter, [], 1, 999);
      // A refused answer keeps the old list and its old date, so a later opening asks again. The
      // finally block still clears the loading mark.
      if (sportsOutcome(answer) !== 'ok') return;
      const matches = (answer.matchList ?? []).map(match => sidebarMatch(match, raceType));
      this.#lists.update(lists => ({ ...lists, [game]: { matches, date: Date.now() } }));
    } catch (error) {
      console.warn('matches of the day', error);
    } finally {
      this.#loading.update(games => games.filter(one => one !== game));
    }
  }

  protected toDetail(matchId: Id): void {
    this.closeMenu.emit();
    const page = matchPage(this.raceType());
    void this.#nav.push(page, { matchId, popToRoot: true }).catch(console.error);
  }
}
