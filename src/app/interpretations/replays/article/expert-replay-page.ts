/*
 * Loads a replay by its `id` and shows it with its author, the interpretation it looks back on and
 * further reading. `#load` fetches the article, then starts side queries that need its answer: the
 * monthly offer, the number on sale and the private interpretations. When one of those fails, the
 * article stands. The news has a query of its own that starts a little later. Results land in
 * signals for the template; `refresh` runs both loads again, while coming back to the page only
 * asks for the offer.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { ExpertPushService } from '@app/core/experts/expert-push-service';
import { ExpertService } from '@app/core/experts/expert-service';
import { accepted } from '@app/core/http/answers';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { SnsService } from '@app/messages';
import { ArticleText } from '@app/ui/article/article-text';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { GameTypePipe } from '@app/ui/pipes/game-type-pipe';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { openShareSheet } from '@app/ui/share-sheet/common-share';

import { ExpertRecord } from '../../detail/expert-record';
import { InterpretationListComponent } from '../../interpretation-list/interpretation-list';
import type { JieduListItem } from '../../interpretation-list/jiedu-list-item';
import type { ExpertScore, ZxJieduItem } from '../../jiedu-info';
import { asJiedu } from '../../jiedu-types';
import { ReplayJieduComponent } from '../../private/replay-jiedu';
import { PushOffer } from '../../push-offer';
import { TjInterpretationService } from '../../tj-interpretation-service';
import { VideoButton } from '../../videos/video-button';
import type { ReplayAuthor, ReplayedInterpretation, ReplayInfo } from '../replay-info';
import { ReplayListComponent } from '../replay-list';
import { ReplayOpinion } from '../replay-opinion';
import { ReplayService } from '../replay-service';
import type { SnsMsgInfo } from '../sns-msg-info';
import { openReplayJieduList } from './replay-jiedu-list';

/**
 * The `typeId` of a replay for which `hasCard` holds.
 */
const OF_AN_INTERPRETATION = 6009;
const SHARED_REPLAY = 2;
const BESIDE_AN_ARTICLE = 3;
const GENERAL_FEED = 4;
/**
 * Stands in where a score comes without a grade.
 */
const LOWEST_GRADE = 10;
/**
 * The race types that are known by an issue number, see `issue`.
 */
const LOTTERY = [3, 4];
const SHORT = 1200;
/** The article comes first. */
const UNTIL_NEWS = 500;

/** An expert's look back on a match, or on his own interpretation of it. */
@Component({
  selector: 'page-expert-replay',
  imports: [
    ArticleText,
    DateFormatPipe,
    EmptyBlock,
    ExpertRecord,
    GameTypePipe,
    Icon,
    InterpretationListComponent,
    IonContent,
    IonHeader,
    IonRefresher,
    NavPushDirective,
    PageBar,
    PushOffer,
    RefreshListDirective,
    ReplayJieduComponent,
    ReplayListComponent,
    StrengthIconComponent,
    UserIconComponent,
    VideoButton,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './expert-replay-page.html',
  styleUrl: './expert-replay-page.css',
})
export class ExpertReplayPage implements OnInit {
  readonly #replays = inject(ReplayService);
  readonly #interpretations = inject(TjInterpretationService);
  readonly #experts = inject(ExpertService);
  readonly #pushes = inject(ExpertPushService);
  readonly #sns = inject(SnsService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #config = inject(AppConfig);

  readonly id = input.required<string>();

  protected readonly replay = signal<ReplayInfo | undefined>(undefined);
  protected readonly author = signal<ReplayAuthor | undefined>(undefined);
  protected readonly loading = signal(true);
  protected readonly failed = signal(false);
  /**
   * One object for the life of the page: each load that brings an article hands it over anew
   * through `on`.
   */
  protected readonly opinion = new ReplayOpinion();
  protected readonly interpretation = signal<ReplayedInterpretation | undefined>(undefined);
  protected readonly jieduList = signal<readonly JieduListItem[]>([]);
  /**
   * Filled by `loadPrivateOnes`, apart from the article. A failed query leaves the last list in
   * place.
   */
  protected readonly privateOnes = signal<readonly ZxJieduItem[]>([]);
  /** How many of the author's private interpretations are on sale. */
  protected readonly onSale = signal(0);
  protected readonly grade = signal<number | undefined>(undefined);
  /** He can be ordered by the month, and the user hasn't yet. */
  protected readonly offersPush = signal(false);
  protected readonly news = signal<readonly SnsMsgInfo[] | undefined>(undefined);

  protected readonly hasCard = computed(() => this.replay()?.typeId === OF_AN_INTERPRETATION);
  /**
   * Race type 3 with issue 24001 gives '24001期'. Before the interpretation is there the type falls
   * back to 0, which isn't in LOTTERY, so the text is empty.
   */
  protected readonly issue = computed(() => {
    const { raceType = 0, issueNo } = this.interpretation() ?? {};
    return LOTTERY.includes(raceType) ? `${issueNo}期` : '';
  });
  protected readonly from = BESIDE_AN_ARTICLE;
  protected readonly feed = GENERAL_FEED;

  ngOnInit(): void {
    // Not started in the constructor: the required `id` has no value there yet, and reading it
    // would throw.
    void this.#load();
    setTimeout(() => void this.#loadNews(), UNTIL_NEWS);
  }

  /** Back from the order, maybe. */
  ionViewWillEnter(): void {
    // Without an author there is nobody to ask about yet; `#load` asks once it knows him.
    const author = this.author();
    if (author) void this.#findOffer(author);
  }

  async refresh(): Promise<void> {
    // Both catch their own failures, so neither cuts the other short, and the refresh ends with
    // the slower one.
    await Promise.all([this.#load(), this.#loadNews()]);
  }

  async #load(): Promise<void> {
    this.loading.set(true);
    // A new try clears the old failure, but the article already shown stays until the answer
    // replaces it.
    this.failed.set(false);
    try {
      const { expertReplayDetail, memberInfo, jieduList, interpretation } = accepted(
        await this.#replays.queryExpertReplayDetail(this.id()),
      );
      this.replay.set(expertReplayDetail);
      this.author.set(memberInfo);
      this.interpretation.set(interpretation);
      // An answer without a list empties the old one, so nothing of an earlier load is left.
      this.jieduList.set(jieduList ?? []);
      if (expertReplayDetail) this.opinion.on(expertReplayDetail, memberInfo);
      // The side queries aren't awaited: `loading` ends with the article, and each deals with its
      // own failure, so none of them can set `failed`.
      if (memberInfo && jieduList) void this.#findOffer(memberInfo);
      if (memberInfo && interpretation) void this.#countOnSale(memberInfo);
      // Has to follow the `set` of `interpretation` above, as it takes the id from that signal.
      // Without an interpretation it returns at once.
      void this.loadPrivateOnes();
    } catch (error) {
      this.failed.set(true);
      void tellFailure(this.#alert, error, SHORT);
    } finally {
      this.loading.set(false);
    }
  }

  async #loadNews(): Promise<void> {
    try {
      const { dataObject } = accepted(await this.#sns.queryInformationRecommendList<SnsMsgInfo>(this.id()));
      this.news.set(asJiedu(dataObject?.recommendList));
    } catch (error) {
      // The user is told, but `failed` stays untouched: it speaks of the article only. News from
      // an earlier load remains.
      void tellFailure(this.#alert, error, SHORT);
    }
  }

  protected async loadPrivateOnes(): Promise<void> {
    const { id } = this.interpretation() ?? {};
    if (id === undefined) return;
    // A rejected query becomes undefined and is then treated like a refused one: no message, no
    // change. Only a success without a list empties what is shown.
    const answer = await this.#interpretations.queryZxJd(id).catch(() => undefined);
    if (answer?.isSuccess) this.privateOnes.set(answer.list ?? []);
  }

  async #countOnSale({ vmoxMemberId }: ReplayAuthor): Promise<void> {
    const answer = await this.#interpretations.queryZxJdCount(vmoxMemberId).catch(() => undefined);
    // A success without a count sets 0; a failure keeps the last number.
    if (answer?.isSuccess) this.onSale.set(answer.count ?? 0);
  }

  async #findOffer({ vmoxMemberId }: ReplayAuthor): Promise<void> {
    try {
      // The two answers are needed together, so if either query fails the offer stays as it was.
      const [expert, order] = await Promise.all([
        this.#experts.queryExpertHomeInfoFor650(vmoxMemberId),
        // Asked without a login it would open the login popup.
        this.#login.isLogin() ? this.#pushes.checkExpire(vmoxMemberId) : undefined,
      ]);
      // An expert with `baoyue` and a `buyCount` of 0 gives true, a `buyCount` of 1 gives false.
      // Without a login there is no order to look at, which counts as 0, so the offer shows.
      this.offersPush.set(!!expert.baoyue && !((order?.orderInfo?.buyCount ?? 0) > 0));
    } catch (error) {
      // Goes to the console without a message to the user, and `offersPush` keeps its last value.
      console.error('monthly push', error);
    }
  }

  protected showGrade(score: ExpertScore): void {
    // `??` keeps a grade of 0 and replaces only a missing one.
    this.grade.set(score.expertDuanType ?? LOWEST_GRADE);
  }

  protected visitAuthor(): void {
    // Where the channel has `closedExperts` set, the tap does nothing.
    if (!this.#config.channel('closedExperts')) this.#goExpertHome();
  }

  protected readonly showOnSale = oneAtATime(async () => {
    const { vmoxMemberId } = this.author() ?? {};
    // Before the author is known a tap opens nothing.
    if (vmoxMemberId !== undefined) await openReplayJieduList(this.#alert, vmoxMemberId);
  });

  protected readonly share = oneAtATime(async () => {
    // Undefined until the article has loaded; the sheet opens all the same, as the target is given
    // by `id`.
    const targetTitle = this.replay()?.title;
    await openShareSheet(this.#alert, {
      pageFrom: SHARED_REPLAY,
      targetTitle,
      targetId: this.id(),
      pagePath: '/#/expertReplayDetail/',
    });
  });

  #goExpertHome(): void {
    void this.#nav.push('ExpertHomePage', { expertId: this.author()?.vmoxMemberId });
  }
}
