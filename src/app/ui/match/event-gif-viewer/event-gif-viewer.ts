/*
 * Shows one highlight out of a list and keeps two things in step: `index` and the scroll position
 * of the slides. Buttons change the index first and then scroll, while a swipe scrolls first and
 * sets the index once it rests. Sharing and saving both read the highlight at the current index.
 * `openEventGifs` is the way in and puts the component into a modal.
 */
import { afterNextRender, Component, computed, DestroyRef, type ElementRef, inject, input, model, viewChild } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { DownloadService } from '@app/core/pictures/download-service';
import { ShareService } from '@app/core/sharing/share-service';
import { isGoal } from '@app/core/sports/match-event';

import { Icon } from '../../icon/icon';
import { MatchEventIconComponent } from '../match-event-icon/match-event-icon';
import { openShareSheet } from '../../share-sheet/common-share';
import type { EventGif } from './event-gif';

/** What is read of the match to share one of its highlights. */
export interface SharedMatch {
  leagueMatchId?: number | string;
  leagueName?: string;
  homeTeamName?: string;
  awayTeamName?: string;
}

/** The time after which a swipe has come to rest. */
const SETTLED = 80;

/** The highlights of a match, one at a time, to share or to keep. */
@Component({
  selector: 'event-gif-viewer',
  imports: [Icon, MatchEventIconComponent],
  templateUrl: './event-gif-viewer.html',
  styleUrl: './event-gif-viewer.css',
})
export class EventGifViewerComponent {
  readonly #alert = inject(AlertService);
  readonly #share = inject(ShareService);
  readonly #download = inject(DownloadService);

  readonly list = input.required<readonly EventGif[]>();
  /** The one that is shown. */
  readonly index = model(0);
  readonly match = input<SharedMatch>({});
  readonly modalId = input<string>();

  protected readonly isGoal = isGoal;
  protected readonly last = computed(() => this.list().length - 1);
  protected readonly slides = viewChild.required<ElementRef<HTMLElement>>('slides');
  #rest?: ReturnType<typeof setTimeout>;

  constructor() {
    // The slides have no width before the dialog is shown, and another one when the phone is turned.
    const sizes = new ResizeObserver(() => this.#show('instant'));
    // The `slides` query has no result before the first render, and reading it earlier would
    // throw. An observer also reports once when it starts, which brings the opening index into
    // view.
    afterNextRender(() => sizes.observe(this.slides().nativeElement));
    inject(DestroyRef).onDestroy(() => sizes.disconnect());
  }

  changeIndex(step: number): void {
    // With one highlight or none there is nowhere to go.
    if (this.last() < 1) return;
    this.index.set(this.#inRange(this.index() + step));
    this.#show('smooth');
  }

  protected swiped(): void {
    // Each call restarts the wait, so the position is read once, after the last of a run of calls.
    clearTimeout(this.#rest);
    this.#rest = setTimeout(() => {
      const { scrollLeft, clientWidth } = this.slides().nativeElement;
      // Rounds to the nearest slide: 800 scrolled at a width of 390 is 2.05, so 2. A width of 0
      // would make the division useless, and the index then stays.
      if (clientWidth) this.index.set(this.#inRange(Math.round(scrollLeft / clientWidth)));
    }, SETTLED);
  }

  async showShareDialog(): Promise<void> {
    const [index, match] = [this.index(), this.match()];
    const shown = this.list()[index];
    // An empty list or an index past its end leaves nothing to share.
    if (!shown) return;
    try {
      const { shareUrl, shareInfos } = await openShareSheet(this.#alert, {
        pageFrom: 4,
        targetTitle: `${match.leagueName ?? ''}:${match.homeTeamName ?? ''}VS${match.awayTeamName ?? ''}`,
        desc: shown.title,
        icon: shown.gif,
        targetId: match.leagueMatchId,
        pagePath: '/#/match-detail/ft/',
        pageExtendParam: `;tab=6;gif=${index}`,
        needCopy: false,
      });
      // Counted only when the sheet answers with a share id. A failure here ends in the same catch
      // as one of the sheet, so neither reaches the caller.
      if (shareInfos?.id) await this.#share.updateShareStatistics(shareInfos.id, 5, shareUrl ?? '');
    } catch (error) {
      console.warn('highlight not shared', error);
    }
  }

  downLoad(): void {
    // It tells the outcome itself.
    this.#download.downloadByImageUrl(this.list()[this.index()]?.gif).catch((error: unknown) => console.warn('highlight not saved', error));
  }

  close(): void {
    void this.#alert.closeDialog(this.modalId());
  }

  #inRange(index: number): number {
    // The lower bound is applied last, so an empty list gives 0 and not -1.
    return Math.max(0, Math.min(index, this.list().length - 1));
  }

  #show(behavior: ScrollBehavior): void {
    const slides = this.slides().nativeElement;
    slides.scrollTo({ left: this.index() * slides.clientWidth, behavior });
  }
}

/** Opens the highlights of a match at one of them. */
export async function openEventGifs(
  alert: AlertService,
  list: readonly EventGif[],
  index: number | string,
  match: SharedMatch | undefined,
): Promise<void> {
  // The index may come as text: '3' becomes 3, and what isn't a number becomes 0.
  await alert.createModal(EventGifViewerComponent, { list, index: Number(index) || 0, match }, true, 'modal2');
}
