/*
 * Shows one comment with its answers and lets the user like, delete or report each of them.
 * `refresh` loads the whole thread into signals. A like changes only the entry concerned, with no
 * new load. A removal ends in `#leaveOrRefresh`, which leaves the page if the opened comment is
 * gone and loads the thread again if it was an answer. `like` and `act` first make sure of a
 * login.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { accepted } from '@app/core/http/answers';
import { withTypes } from '@app/core/http/typed-fields';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { SnsService } from '@app/messages';
import { ArticleText } from '@app/ui/article/article-text';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { ImgViewerDirective } from '@app/ui/photo-viewer/img-viewer';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { REPLY_FIELDS, type SnsReplyInfo } from './sns-reply-info';
import { openSnsReport, REPORT_WORDS, ReportType } from './sns-report';

const PLUS_ONE = 700;
/**
 * The `userStatus` in the theme's answer that makes the user a moderator.
 */
const MODERATOR = 2;

/** One comment of the community with all its answers. */
@Component({
  selector: 'page-comment-detail',
  imports: [
    ArticleText,
    EmptyBlock,
    Icon,
    ImgViewerDirective,
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    NgTemplateOutlet,
    PageBar,
    RefreshListDirective,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './comment-detail-page.html',
  styleUrl: './comment-detail-page.css',
})
export class CommentDetailPage implements OnInit {
  readonly #sns = inject(SnsService);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #leave = this.#nav.wayBack();

  readonly id = input.required<string>();

  protected readonly loading = signal(true);
  protected readonly comment = signal<SnsReplyInfo | undefined>(undefined);
  protected readonly answers = signal<readonly SnsReplyInfo[]>([]);
  protected readonly count = signal(0);
  /**
   * A count of 3 gives '3条回复'; 0, also before the first load, gives the plain title.
   */
  protected readonly title = computed(() => (this.count() > 0 ? `${this.count()}条回复` : '回复详情页'));
  /** Of the comment that a like has just reached. */
  protected readonly liked = signal<number | undefined>(undefined);

  ngOnInit(): void {
    void this.refresh();
  }

  async refresh(): Promise<void> {
    try {
      const answer = accepted(await this.#sns.queryReplyDetail<SnsReplyInfo>(this.id()));
      const thread = withTypes(answer.snsMsgReplyVoResponse, REPLY_FIELDS);
      this.comment.set(thread?.reply);
      // An answer without replies empties the list and, below, sets the count to 0, so both belong
      // to the same load.
      this.answers.set(thread?.subReply ?? []);
      this.count.set(thread?.subReplyCount ?? 0);
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      // With no comment loaded there is nothing to show, so the page goes back. A failed later
      // refresh keeps the thread on screen.
      if (!this.comment()) await this.#leave();
    } finally {
      this.loading.set(false);
    }
  }

  protected readonly like = oneAtATime(async ({ id, hasLike }: SnsReplyInfo) => {
    if (this.#login.checkAndToLogin()) return;
    const answer = await this.#sns.likeMsg(id, !hasLike).catch(() => undefined);
    // A like that fails changes nothing on screen and gives no message.
    if (!answer?.isSuccess) return;
    // The count comes from the server's answer, so likes by others are in it too. Entries with
    // another `id` are returned as they are. It runs over the comment and the answers, as the
    // liked one may be either.
    const change = (one: SnsReplyInfo): SnsReplyInfo => (one.id === id ? { ...one, hasLike: !hasLike, likeCount: answer.likeCount } : one);
    this.comment.update(comment => comment && change(comment));
    this.answers.update(answers => answers.map(change));
    this.liked.set(id);
    // Clears only its own mark. If A is liked and B 300 ms later, A's timer finds B's id at 700 ms
    // and leaves it to B's timer.
    setTimeout(() => this.liked.update(liked => (liked === id ? undefined : liked)), PLUS_ONE);
  });

  /** The author may take his comment back, others may report it, moderators do more. */
  protected readonly act = oneAtATime(async (comment: SnsReplyInfo) => {
    if (this.#login.checkAndToLogin()) return;
    // Compared as text, so a number 7 and a string '7' are the same member.
    if (String(comment.memberId) === String(this.#root.userInfo?.zenqoId)) {
      // 0 is the place of '删除' in the list; cancelling or closing the choice removes nothing.
      if ((await this.#alert.chooseAction(['删除', '取消'])) === 0) await this.#remove(comment);
      return;
    }
    // Noted before the query: if the user has left the page by the time it answers, no choice pops
    // up over another one.
    const isHere = this.#nav.onThisPage();
    const isModerator = await this.#isModerator();
    if (!isHere()) return;
    const types = isModerator ? Object.values(ReportType) : [ReportType.report];
    // The answer is a place in the labels. '取消' stands one past the last type, and closing without
    // a choice is given that same place, so both lead to undefined. With only the report on offer,
    // 0 picks it and 1 picks nothing.
    const type = types[(await this.#alert.chooseAction([...types.map(one => REPORT_WORDS[one]), '取消'])) ?? types.length];
    // Only a removal that went through changes the thread; everything else ends here.
    if (!type || !(await openSnsReport(this.#alert, comment, type)) || type !== ReportType.remove) return;
    await this.#leaveOrRefresh(comment);
  });

  /** Asked for when it matters; the server decides in any case. */
  async #isModerator(): Promise<boolean> {
    const theme = await this.#sns.queryThemeInfo({ msgId: Number(this.id()) }).catch(() => undefined);
    // A failed query gives NaN, which isn't 2: the user then gets the report only.
    return Number(theme?.userStatus) === MODERATOR;
  }

  async #remove(comment: SnsReplyInfo): Promise<void> {
    try {
      accepted(await this.#sns.deleteSubmit(comment.id));
      void this.#alert.msg('删除成功', 'short');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      // Without this the page would leave or reload as though the comment were gone.
      return;
    }
    await this.#leaveOrRefresh(comment);
  }

  async #leaveOrRefresh({ id }: SnsReplyInfo): Promise<void> {
    // Once the opened comment is removed its thread has nothing to stand under. For an answer a
    // new load brings the list and the count up to date.
    if (id === this.comment()?.id) await this.#leave();
    else await this.refresh();
  }

  protected visit(memberId: number): void {
    // The page gets the id with a 'v' behind it: 12 becomes '12v'.
    void this.#nav.push('ExpertHomePage', { expertId: `${memberId}v` });
  }
}
