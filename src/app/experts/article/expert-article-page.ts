/*
 * Shows an article with its author and lets the reader follow him. The article is loaded by `id`;
 * the author's id found in it then keys a second answer, whether the user follows him. The button
 * shows that second answer, and a successful tap writes the new state into it without asking the
 * server again.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { LatestAnswer } from '@app/core/lists/latest-answer';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ArticleText } from '@app/ui/article/article-text';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

/**
 * The answer is cast to this without a check, so the fields are optional and the template reads
 * them with `?.`.
 */
interface ArticleDetail {
  article?: { title?: string; author?: string; content?: string; zenqoMemberId?: number };
  icon?: string;
  expertDesc?: string;
}

/** An article that an expert wrote for everyone. */
@Component({
  selector: 'page-expert-article',
  imports: [ArticleText, EmptyBlock, IonContent, IonHeader, NavPushDirective, PageBar, UserIconComponent],
  template: `
    <ion-header class="k-head is-lined"><page-bar /></ion-header>
    <ion-content class="is-plain">
      @if (detail.value(); as found) {
        <article>
          <h1>{{ found.article?.title }}</h1>
          <div class="k-expert">
            <button
              class="k-face"
              [attr.aria-label]="found.article?.author"
              navPush="ExpertHomePage"
              [navPushParam]="{ expertId: author() }"
            >
              <user-icon [src]="found.icon" errorSrc="assets/img/user_img.png" />
            </button>
            <div>
              <b class="k-expert-name k-cut">{{ found.article?.author }}</b>
              <p class="k-cut">{{ found.expertDesc }}</p>
            </div>
            <button
              class="k-btn is-small"
              [class.is-plain]="follows()"
              [class.is-quiet]="!follows()"
              [attr.aria-pressed]="follows()"
              [disabled]="follow.busy()"
              (click)="follow()"
            >
              {{ follows() ? '已关注' : '关注' }}
            </button>
          </div>
          <article-text [html]="found.article?.content" />
        </article>
      } @else {
        <k-empty-block [answer]="detail" empty="文章不存在或已删除" />
      }
    </ion-content>
  `,
  styles: `
    article {
      padding: var(--k-4) var(--k-gutter) var(--k-8);
    }
    h1 {
      font-size: var(--k-fs-large);
      font-weight: var(--k-strong);
    }
    .k-expert {
      margin: var(--k-4) 0;
    }
    .k-expert > div {
      flex: 1;
      min-width: 0;
    }
    .k-face {
      padding: 0;
      border: 0;
      background: none;
    }
    p {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class ExpertArticlePage {
  readonly #users = inject(UserCenterService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);

  readonly id = input.required<string>();

  /**
   * Holds the article for the current `id`; the template draws either its value or the empty
   * block.
   */
  protected readonly detail = new LatestAnswer(
    () => this.id(),
    async id => {
      const answer = (await this.#users.queryExpertArticleDetail(id)) as ArticleDetail;
      // An answer without an article becomes undefined, so the page shows the empty block instead
      // of a frame without text.
      return answer.article && answer;
    },
  );
  /** His id in the other product of the house. */
  readonly #zenqoId = computed(() => this.detail.value()?.article?.zenqoMemberId);
  /**
   * The "v" marks the kind of id, and `ExpertHomePage` looks for it: 123 becomes "123v". Before
   * the article is there this is just "v", but the buttons that use it are not drawn until then.
   */
  protected readonly author = computed(() => `${this.#zenqoId() ?? ''}v`);
  /**
   * Someone who is not logged in follows nobody: the answer is false and no request is made.
   */
  readonly #followed = new LatestAnswer(this.#zenqoId, async id => this.#login.isLogin() && this.#users.isAttentionExpertNew(id));
  /**
   * Not yet known counts as not followed.
   */
  protected readonly follows = computed(() => !!this.#followed.value());

  constructor() {
    // Another user changes who is followed but not the article, so only the second answer is
    // renewed. A failure is logged and not shown.
    forEachUser(() => this.#followed.refresh().catch(console.error));
  }

  /**
   * The template disables the button through `busy()` while a request is under way, so two taps
   * cannot send opposite wishes.
   */
  protected readonly follow = oneAtATime(async () => {
    if (this.#login.checkAndToLogin()) return;
    // Fixed before the request, so that the state sent and the state shown afterwards are the same
    // even if `follows` changes in between.
    const attentionStatus = !this.follows();
    try {
      await this.#users.attentionExpert({ expertMemberId: this.author(), attentionStatus });
      // Set only once the server has accepted it; after a failure the button keeps its old state
      // and the user gets a message.
      this.#followed.set(attentionStatus);
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  });
}
