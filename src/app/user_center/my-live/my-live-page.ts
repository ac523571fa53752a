/*
 * Lists the matches an anchor is to show and lets him copy the streaming address or start the
 * broadcast. The entries from the server are kept raw in one signal, and the cards are computed
 * from them, each with the right match and a state for the template. Entering the page, pulling to
 * refresh and the per-user hook all go through the same loading step, which handles its own query
 * failure. Starting a broadcast leads on to the match page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { errorText } from '@app/core/http/api-error';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { matchPage } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { FOOTBALL } from '@app/core/sports/sport';
import type { AnchorLiveEntry, LiveMatch } from '@app/core/user-center/records';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ClipboardService } from '@app/platform/clipboard';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

/**
 * An entry made ready for the template: the match is already picked by sport and its numeric
 * status reduced to three cases.
 */
interface LiveCard {
  entry: AnchorLiveEntry;
  match: LiveMatch;
  state: 'waiting' | 'over' | 'on';
}

/** The matches that the user shows as an anchor: the code for his streaming tool, and the start. */
@Component({
  selector: 'my-live-page',
  imports: [DateFormatPipe, EmptyBlock, IonContent, IonHeader, IonRefresher, PageBar, VmoxRefresherContentComponent],
  templateUrl: './my-live-page.html',
  styleUrl: './my-live-page.css',
})
export class MyLivePage {
  readonly #alert = inject(AlertService);
  readonly #clipboard = inject(ClipboardService);
  readonly #nav = inject(NavService);
  readonly #service = inject(UserCenterService);

  protected readonly loading = signal(true);
  readonly #liveList = signal<AnchorLiveEntry[]>([]);
  /**
   * cardOf gives a list of one or none, so flatMap drops entries without a usable match in the
   * same pass.
   */
  protected readonly cards = computed(() => this.#liveList().flatMap(cardOf));

  constructor() {
    const login = inject(LoginCache);
    // The login test keeps the hook from asking the server when nobody is logged in; forget
    // removes the former user's entries, which hold his push addresses.
    forEachUser(() => login.isLogin() && this.#load(), { forget: () => this.#liveList.set([]) });
  }

  ionViewWillEnter(): void {
    void this.#load();
  }

  protected async doRefresh(refresher: EventTarget | null): Promise<void> {
    await this.#load();
    // Reached after a failed query too, because #load swallows that error; otherwise the refresher
    // would go on spinning.
    void (refresher as HTMLIonRefresherElement).complete();
  }

  protected async copy({ rtmpPushUrl }: AnchorLiveEntry): Promise<void> {
    // Both outcomes are turned into a text, so a refused clipboard gives a message and not a
    // rejected promise.
    const text = await this.#clipboard.copy(rtmpPushUrl).then(
      () => '复制成功!',
      () => '复制失败!',
    );
    void this.#alert.msg(text);
  }

  protected readonly start = oneAtATime(async ({ id, category, categoryObjectId: matchId, anchorId }: AnchorLiveEntry) => {
    // Taken before the request, so that after it the page can tell whether the user is still here.
    // If he has left, neither a navigation nor a message disturbs him.
    const isHere = this.#nav.onThisPage();
    try {
      const { success, error } = await this.#service.startLive(id);
      if (!isHere()) return;
      // Only a literal true counts as started. Anything else shows the server's error, or the
      // general text when there is none.
      if (success === true) await this.#nav.push(matchPage(category), { matchId, anchorId });
      else void this.#alert.msg(error || errorText(undefined));
    } catch (error) {
      if (isHere()) void tellFailure(this.#alert, error);
    }
  });

  /** An empty answer leaves the cards: the server may not have the slots ready. */
  async #load(): Promise<void> {
    this.loading.set(true);
    // A failure becomes undefined and is treated like an empty answer, so loading is ended in
    // either case.
    const answer = await this.#service.queryMatchAndCode().catch(() => undefined);
    if (answer?.liveInfo?.length) this.#liveList.set(answer.liveInfo);
    this.loading.set(false);
  }
}

/** Basketball counts its quarters from 1, so that 2 is no end there. */
function cardOf(entry: AnchorLiveEntry): LiveCard[] {
  const football = entry.category === FOOTBALL;
  // Football and basketball keep their match in different fields. Another category, or an entry
  // whose field is empty, gets no card.
  const match = football ? entry.leagueMatch : entry.category === 2 ? entry.bkLeagueMatch : undefined;
  if (!match) return [];
  // Status 0 is waiting for both sports. A 2 ends a football match, while in basketball it is the
  // second quarter and gives 'on'; there -1 is the end.
  const state = match.matchStatus === 0 ? 'waiting' : match.matchStatus === (football ? 2 : -1) ? 'over' : 'on';
  return [{ entry, match, state }];
}
