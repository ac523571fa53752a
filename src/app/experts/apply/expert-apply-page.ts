/*
 * Drives an expert application through one signal, `tab`, which decides the view and the title,
 * while `status` holds what the server last said. `#init` asks for the status: a result leads to
 * the progress view, the code `no_apply_expert` to the start view, and another failure to a
 * message and the way back. When the user changes, `tab`, `status` and `applicant` are emptied
 * together.
 */
import { Component, computed, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import type { ApiError } from '@app/core/http/api-error';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { ApplyForm } from './apply-form';
import { ApplyProgress } from './apply-progress';
import { ApplyStart } from './apply-start';
import type { ExpertApplyStatus } from './apply-types';

type View = 'ApplyStart' | 'ApplyPage' | 'ApplySuccess' | 'ApplyProgress';

/**
 * `ApplyStart` has no entry, so `title` is undefined there and also while `tab` is still
 * undefined.
 */
const TITLES: Partial<Record<View, string>> = {
  ApplyPage: '红人申请',
  ApplySuccess: '红人申请',
  ApplyProgress: '申请状态',
};

/** A member applies as an expert and sees how far it has come: one page with a view for each step. */
@Component({
  selector: 'page-expert-apply',
  imports: [ApplyForm, ApplyProgress, ApplyStart, Icon, IonContent, IonHeader, NavPopDirective, PageBar],
  templateUrl: './expert-apply-page.html',
  styles: `
    .done {
      display: grid;
      justify-items: center;
      gap: var(--k-3);
      padding: 72px var(--k-6) 0;
      text-align: center;
    }
    .done ::ng-deep .k-ico {
      font-size: 64px;
      color: var(--k-green);
    }
    .done > .k-btn:first-of-type {
      margin-top: var(--k-6);
    }
  `,
})
export class ExpertApplyPage implements OnInit {
  readonly #users = inject(UserCenterService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  /**
   * Field initializers run from top to bottom, so this has to stay below `#nav`.
   */
  readonly #leave = this.#nav.wayBack();

  /** None until the member's state is known. */
  protected readonly tab = signal<View | undefined>(undefined);
  protected readonly title = computed(() => TITLES[this.tab() ?? 'ApplyStart']);
  protected readonly status = signal<ExpertApplyStatus | undefined>(undefined);

  /** Each has a form of his own: nobody sends the ID card of the user before him. */
  protected readonly applicant = signal({});

  constructor() {
    // Asks only while no view is chosen. `forget` empties `tab`, and with it left standing the
    // next user would keep the view of the one before.
    forEachUser(() => this.tab() ?? this.#init(), {
      forget: () => {
        this.tab.set(undefined);
        this.status.set(undefined);
        // A new object counts as a change to the signal, even though it is as empty as the last
        // one.
        this.applicant.set({});
      },
    });
  }

  ngOnInit(): void {
    void this.#init();
  }

  protected refreshProgress(): void {
    // Drops the old result but keeps an object in its place; without a status there is nothing to
    // empty.
    this.status.update(status => status && { ...status, expertApplyResult: {} });
    void this.#init();
    // `#init` has run only to its first `await` here, so a view chosen by its answer still comes
    // later and wins.
    this.tab.set('ApplyProgress');
  }

  async #init(): Promise<void> {
    const waiting = this.#alert.loading();
    try {
      const status = await this.#users.queryApplyStatus<ExpertApplyStatus>();
      // Shaped like an `ApiError`, so an answer without a result takes the same way out as a
      // failed request.
      if (!status.expertApplyResult) throw { errorCode: 'no_result' };
      this.status.set(status);
      this.#root.saveApplyProgress(status.applyProgress);
      this.tab.set('ApplyProgress');
    } catch (error) {
      if ((error as Partial<ApiError> | undefined)?.errorCode === 'no_apply_expert') this.tab.set('ApplyStart');
      else {
        void this.#alert.msg('网络异常请稍后再试', 'short');
        void this.#leave();
      }
    }
    // The answer can be quicker than the overlay: hiding it before `loading()` has settled could
    // leave it on screen.
    await waiting;
    this.#alert.hideLoading();
  }
}
