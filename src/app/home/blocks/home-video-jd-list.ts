/*
 * Shows a strip of video interpretations, either from its host or from a request of its own. Both
 * sources end in one writable signal that the template draws. While the host gives no list, an
 * effect starts the request and a waiting flag marks the host element. The flag falls once the
 * request has settled, whether it succeeded or failed.
 */
import { Component, computed, effect, inject, input, linkedSignal, output, untracked } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { VideoCover } from '@app/interpretations';
import { ScrollPreventRefreshDirective } from '@app/ui/gestures/scroll-prevent-refresh';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { HomeService } from '../home-service';
import type { HomeVideoJdItem } from '../records';

const GENERAL_FEED = 4;
const VIDEO_NEWS = -2;

/** Video interpretations side by side; without a list of its host it asks for its own. */
@Component({
  selector: 'home-video-jd-list',
  imports: [Icon, ScrollPreventRefreshDirective, UserIconComponent, VideoCover],
  template: `
    @if (shownList()?.length) {
      <div class="strip" scrollPreventRefresh>
        @for (video of shownList(); track video.id) {
          <button class="video" (click)="open(video)">
            <video-cover [video]="video" />
            <span class="author">
              <span class="face"><user-icon [src]="video.icon" errorSrc="assets/img/user_img.png" /></span>
              <span class="k-cut">{{ video.nickName }}</span>
              <svg class="k-ico" aria-label="观看"><use href="#eye-outline" /></svg>{{ video.lookerCount }}
            </span>
          </button>
        }
        <button class="all" (click)="clickAll()">全部<k-icon name="chevron-forward" /></button>
      </div>
    }
  `,
  styleUrl: './home-video-jd-list.css',
  host: { '[class.is-waiting]': 'waiting()' },
})
export class HomeVideoJdListComponent {
  readonly #home = inject(HomeService);
  readonly #nav = inject(NavService);

  readonly list = input<readonly HomeVideoJdItem[] | undefined>();
  /** 1: "all" opens the video news; with any other value the host decides. */
  readonly from = input(1);
  /**
   * Fires only when `from` isn't 1.
   */
  readonly clickEmit = output();
  /**
   * Follows the input but can also be written, so `doRefresh` can put its own rows here. A new
   * list from the host replaces them.
   */
  protected readonly shownList = linkedSignal(() => this.list());
  /** Its own list keeps its place until it is here. */
  protected readonly waiting = linkedSignal(() => !this.list());
  /**
   * For the host: true only when nothing is pending and there are no rows. During the first load
   * it stays false, so a missing list isn't mistaken for an empty one.
   */
  readonly isEmpty = computed(() => !this.waiting() && !this.shownList()?.length);

  constructor() {
    // Only a missing list starts a request; an empty array from the host counts as a list.
    // `untracked` keeps signals read during the refresh from becoming dependencies, so the effect
    // reruns for the input alone.
    effect(() => {
      if (!this.list()) untracked(() => void this.doRefresh());
    });
  }

  /** A failure leaves what is there. */
  async doRefresh(): Promise<void> {
    // The handler logs and returns nothing, so `answer` is undefined after a failure and the rows
    // aren't touched.
    const answer = await this.#home.getHomeVideoList().catch((error: unknown) => console.error(error));
    if (answer?.list) this.shownList.set(answer.list);
    // Outside the condition on purpose: a failed or empty answer must end the waiting too, or the
    // reserved place would never be given up.
    this.waiting.set(false);
  }

  protected open({ id }: HomeVideoJdItem): void {
    void this.#nav.push('VideoJieduList', { id, pageType: GENERAL_FEED });
  }

  /**
   * Pushes the information page with the id for video news, or tells the host, but never both.
   */
  clickAll(): void {
    if (this.from() === 1) void this.#nav.push('InformationPage', { id: VIDEO_NEWS });
    else this.clickEmit.emit();
  }
}
