import { Component, computed, effect, inject, input, output, signal, untracked } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { pollWhile } from '@app/core/screens/poll-while';
import { untilShown } from '@app/core/screens/until-shown';
import { UserCenterService } from '@app/core/user-center/user-center-service';

import type { ModelPrediction, Verdict } from '../catalog/model-records';
import { ModelVerdict } from '../catalog/model-verdict';
import { SpecialService } from '../catalog/special-service';
import { SpecialCardDetailComponent } from './special-card-detail';
import { type GoalAverages, type WinRates, winRates } from './team-figures';

const RADAR = 8;
const POISSON = 9;
const AGAIN_MS = 15_000;
/** What the figures of a model are called. The others show theirs in cards of their own. */
const HEADINGS: Partial<Record<number, string>> = {
  1: '基础数据',
  2: '基础数据',
  3: '基础数据',
  4: '基础数据',
  7: '差异数据',
  8: '让球胜率',
  9: '进失球数据',
};

/** What the model says of the match. Tells the page to close when the user has not paid for it. */
@Component({
  selector: 'special-detail-result',
  imports: [ModelVerdict, SpecialCardDetailComponent],
  template: `
    @if (verdict(); as verdict) {
      <section class="k-card">
        <model-verdict [dataType]="dataType()" [result]="verdict.result" [status]="status()" />
        <p class="note">声明：观点通过数据采集和模型运算得出，仅供娱乐参考。</p>
      </section>
      @if (heading(); as heading) {
        <section class="k-card">
          <h2 class="k-sec">{{ heading }}</h2>
          <special-card-detail [item]="matchModel()" [wwldData]="wwldData()" [bsfbData]="bsfbData()" />
        </section>
      }
    }
  `,
  styles: `
    .note {
      padding-top: var(--k-2);
      border-top: 1px solid var(--k-line);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class SpecialDetailResultComponent {
  readonly #special = inject(SpecialService);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #users = inject(UserCenterService);

  readonly dataType = input.required<number>();
  readonly matchModel = input.required<ModelPrediction>();
  /** The page is on screen. */
  readonly shown = input(false);
  /** The match is. */
  readonly isOver = input(false);
  readonly locked = output();
  /** The verdict, once it may be seen. An empty one when nobody knows: what was paid for stays open then. */
  readonly unlocked = output<Verdict>();

  readonly #matchId = computed(() => this.matchModel().matchId);
  /** Whether it came so. */
  protected readonly status = computed(() => this.verdict()?.status || this.matchModel().status);
  protected readonly heading = computed(() => HEADINGS[this.dataType()]);
  protected readonly verdict = signal<Verdict | undefined>(undefined);
  protected readonly wwldData = signal<WinRates | undefined>(undefined);
  protected readonly bsfbData = signal<GoalAverages | undefined>(undefined);

  constructor() {
    effect(() => {
      this.#matchId();
      untracked(() => this.#load());
    });
    forEachUser(() => this.#load());
    // It got lost, or isn't judged yet.
    pollWhile(
      computed(() => this.shown() && (!this.verdict() || (this.isOver() && !this.status()))),
      AGAIN_MS,
      () => this.#loadVerdict(),
    );
  }

  #load(): void {
    const id = this.#matchId();
    const type = this.dataType();
    void this.#loadVerdict();
    if (type === POISSON)
      void this.#loadFigures(
        () => this.#special.getMatchPredictionKeyPoint([id]),
        ({ list }) => this.bsfbData.set(of(list, id)),
      );
    if (type === RADAR) {
      void this.#loadFigures(
        () => this.#special.getTeamNearWinRateByIds([id]),
        ({ data }) => {
          const counts = of(data, id);
          if (counts) this.wwldData.set(winRates(counts));
        },
      );
    }
  }

  async #loadVerdict(): Promise<void> {
    const id = this.#matchId();
    // Only an answer that says so closes the page, not a lost network.
    const answer = await this.#special.getPredictionByMatchIds([id], this.dataType()).catch(() => undefined);
    if (!answer?.success) {
      this.unlocked.emit(this.verdict() ?? {});
      return;
    }
    const verdict = answer.data?.[id];
    if (!verdict?.unlock) {
      // It may be his, and only his login has lapsed.
      const isKnown = await this.#users.checkLogin().then(
        () => !this.#login.isLogging,
        () => false,
      );
      if (isKnown) this.locked.emit();
      return;
    }
    this.verdict.set(verdict);
    this.unlocked.emit(verdict);
  }

  async #loadFigures<T extends object>(ask: () => Promise<T>, take: (answer: T) => void): Promise<void> {
    const load = async (): Promise<void> => {
      const found = sportsData(await ask());
      if (found) take(found);
    };
    try {
      await load();
    } catch (error) {
      void tellFailure(this.#alert, error, undefined, '网络异常');
      await untilShown(load);
    }
  }
}

const of = <T extends { matchId: number }>(rows: T[] | undefined, id: number): T | undefined =>
  rows?.find(({ matchId }) => String(matchId) === String(id));
