/*
 * Shows a floating advert that the page hands in or, without one, that is fetched for the given
 * place. Both ways store the advert and then run the same check, which weighs its audience, the
 * login state and the stored close mark and sets the hidden flag. The template draws only what the
 * computed signal lets through. A close hides the advert at once and, for some kinds, leaves a
 * mark that the next check finds.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AlertService } from '@app/core/overlays/alert-service';
import { SessionStorageService, StorageService } from '@app/core/storage/storage-service';

import { Icon } from '../icon/icon';
import { openContactPopup } from './contact-popup';
import { closeKey, type FloatAd, isFloatAdShown } from './float-ad-rules';

/** In the chat room the advert leads to the customer service in WeChat. */
const CHAT_ROOM = 50;

/** A small advert that floats in the corner of a screen until the user closes it. */
@Component({
  selector: 'float-ad-icon',
  imports: [Icon],
  template: `
    @if (visible(); as ad) {
      <div class="actIbtnWrap">
        <button class="app_shake" [attr.aria-label]="ad.title || '活动'" (click)="open(ad)">
          <img [src]="ad.picUrl" width="66" height="69" alt="" (error)="hidden.set(true)" />
        </button>
        @if (ad.isClose === 1) {
          <button class="close" aria-label="关闭" (click)="close(ad)"><k-icon name="close-circle" /></button>
        }
      </div>
    }
  `,
  styleUrl: './float-ad-icon.css',
})
export class FloatAdIconComponent {
  readonly #http = inject(AppHttp);
  readonly #login = inject(LoginCache);
  readonly #router = inject(PagerRouter);
  readonly #alert = inject(AlertService);
  readonly #storage = inject(StorageService);
  readonly #session = inject(SessionStorageService);

  readonly adLocal = input.required<number>();
  /** The advert, when the page already has it. */
  readonly adIcon = input<FloatAd>();
  /** Whether the page that holds the icon is on screen; each return brings back an advert whose close is not remembered. */
  readonly shown = input(true);

  readonly #ad = signal<FloatAd | undefined>(undefined);
  /**
   * Starts as true, so nothing is drawn before #check has decided. A picture that fails to load
   * sets it again.
   */
  readonly hidden = signal(true);
  readonly visible = computed(() => (this.hidden() ? undefined : this.#ad()));

  constructor() {
    // Depends on the two inputs alone. The check also reads the login state and #ad; tracked, a
    // change there would take or fetch the advert once more.
    effect(() => {
      const given = this.adIcon();
      const location = this.adLocal();
      untracked(() => (given ? this.#take(given) : void this.#load(location)));
    });
    // #ad is read untracked because #take already checks a new advert; this effect is for changes
    // of shown. An advert of kind 3 that was closed comes back when shown goes from false to true,
    // as its close left no mark.
    effect(() => {
      if (this.shown() && untracked(this.#ad)?.closeType === 3) untracked(() => this.#check());
    });
  }

  open(ad: FloatAd): void {
    if (this.adLocal() === CHAT_ROOM) void openContactPopup(this.#alert, ad.title ?? '');
    else this.#router.stateGo(ad.redirectType, ad.inner, ad.responseRecommend);
  }

  close(ad: FloatAd): void {
    // Kind 1 needs the date: closed on the 5th, it differs from today's text on the 6th and the
    // advert returns. For kind 4 any mark will do.
    if (ad.closeType === 1 || ad.closeType === 4) this.#storage.set(closeKey(ad), today());
    if (ad.closeType === 2) this.#session.set(closeKey(ad), '1');
    this.hidden.set(true);
  }

  /**
   * A failed request ends as undefined, like an answer without an advert: the icon stays as it
   * was.
   */
  async #load(adLocation: number): Promise<void> {
    const answer = await this.#http
      .get<{ ad?: FloatAd }>('/api/ad/float/img', { params: { adLocation }, silent: true })
      .catch(() => undefined);
    if (answer?.ad) this.#take(answer.ad);
  }

  #take(ad: FloatAd): void {
    this.#ad.set(ad);
    this.#check();
  }

  #check(): void {
    const ad = this.#ad();
    if (!ad) return;
    // Has to read the same store that close() writes to for this kind. Nothing stored becomes an
    // empty text, which counts as not closed.
    const closed = (ad.closeType === 2 ? this.#session : this.#storage).get(closeKey(ad)) || '';
    this.hidden.set(!isFloatAdShown(ad, this.#login.isLogin(), today(), closed));
  }
}

/**
 * Only compared for equality, never parsed, so the locale's way of writing dates doesn't matter.
 * The day changes at local midnight.
 */
const today = (): string => new Date().toLocaleDateString();
