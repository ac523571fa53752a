/*
 * Looks through an article's matches for the first with a wind mark, shows that mark and tells the
 * parent whether there is one. An effect starts the search for each new record; a match and its
 * mark are stored together in one signal, from which the inputs of the inner component are
 * computed. A refresh asked for by that component replaces the mark and keeps the match. Failed
 * requests count as no mark, so the search goes on and still ends with an answer.
 */
import { Component, computed, DestroyRef, effect, inject, input, output, signal, untracked } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { RootService } from '@app/core/root/root-service';
import { BASKETBALL } from '@app/core/sports/sport';
import { MatchDetailService } from '@app/matches';
import {
  acceptedMark,
  WIND_MARK_HOST,
  type WindMarkAnswer,
  WindMarkComponent,
  type WindMarkInfo,
  type WindMarkMatch,
  WindMarkService,
} from '@app/models';
import { Icon } from '@app/ui/icon/icon';

import type { JieduInfo } from '../jiedu-info';
import { racesOf } from './match-races';

/**
 * Match and mark are set as a pair, so the card never shows one without the other.
 */
interface Found {
  match: WindMarkMatch;
  mark: WindMarkInfo;
}

/** What the experts think of one of an article's matches, and the way to their other wind marks. */
@Component({
  selector: 'wind-mark-card',
  imports: [Icon, NavPushDirective, WindMarkComponent],
  template: `
    @if (showVip && marked(); as found) {
      <section class="k-card">
        <button navPush="WindMarkListPage" [navPushParam]="{ qiuFlag: jiedu().qiuFlag }">
          <k-icon name="compass" />
          <span>
            <b>专家风向标 <k-icon name="chevron-forward" /></b>
            <em>{{ found.mark.tjExpertCount }}</em>位专家给出了本场方向，用风向标看冷热分布，红单更有把握哦！
          </span>
        </button>
        <wind-mark-component
          [matchList]="matches()"
          [windMark]="marks()"
          [qiuFlag]="jiedu().qiuFlag ?? 1"
          [from]="host"
          [shown]="shown()"
          (refreshWindmark)="refresh(found)"
        />
      </section>
    }
  `,
  styles: `
    section > button {
      padding: 0;
      border: 0;
      background: none;
      font: inherit;
      display: flex;
      align-items: center;
      gap: var(--k-3);
      width: 100%;
      text-align: left;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    section > button > k-icon {
      flex: none;
      --k-ico: 32px;
      color: var(--k-gold);
    }
    button b {
      display: flex;
      align-items: center;
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    em {
      font-style: normal;
      font-weight: var(--k-strong);
      color: var(--k-red);
    }
  `,
})
export class WindMarkCard {
  readonly #windMarks = inject(WindMarkService);
  readonly #matches = inject(MatchDetailService);
  readonly #root = inject(RootService);
  readonly #destroyRef = inject(DestroyRef);
  protected readonly showVip = inject(AppConfig).showVip;
  protected readonly host = WIND_MARK_HOST.interpretation;

  readonly jiedu = input.required<JieduInfo>();
  readonly shown = input(false);
  /** Whether there is a wind mark, once that is known. */
  readonly found = output<boolean>();
  protected readonly marked = signal<Found | undefined>(undefined);
  /**
   * A list of one match, or an empty one before anything is found.
   */
  protected readonly matches = computed(() => [this.marked()?.match].filter(match => match !== undefined));
  /**
   * Keyed by the match's own id, under which the mark belongs to the entry in matches.
   */
  protected readonly marks = computed(() => {
    const found = this.marked();
    return found ? { [found.match.qtMatchId]: found.mark } : {};
  });

  constructor() {
    effect(() => {
      const jiedu = this.jiedu();
      // The search reads marked before its first await. Tracked, that read would make the effect
      // run again whenever a mark is set.
      untracked(() => void this.#search(jiedu));
    });
  }

  protected async refresh({ match }: Found): Promise<void> {
    const mark = await this.#query(match.qtMatchId, this.jiedu().qiuFlag ?? 1);
    // Without a new mark the old one stays on the screen.
    if (mark) this.marked.set({ match, mark });
  }

  /** One match after the other, until one has a mark. That one is read again: another user may see more of it. */
  async #search(jiedu: JieduInfo): Promise<void> {
    const { qiuFlag = 1 } = jiedu;
    const known = this.marked();
    if (known) await this.refresh(known);
    for (const { fxId } of racesOf(jiedu)) {
      // Checked before each request: a mark that is known, or was found in the last round, ends
      // the loop, and so does a card destroyed while a request was under way.
      if (this.marked() || this.#destroyRef.destroyed) break;
      const mark = fxId === undefined ? undefined : await this.#query(fxId, qiuFlag);
      // The match is awaited before the signal is set, so the card appears with both at once. A
      // match without an fxId is passed over without a request.
      if (fxId !== undefined && mark) this.marked.set({ mark, match: await this.#match(fxId, qiuFlag) });
    }
    // Emitting from a destroyed component throws in Angular, hence the check. The parent gets
    // false as well as true, since it waits for either.
    if (!this.#destroyRef.destroyed) this.found.emit(!!this.marked());
  }

  /**
   * Gives the mark only if it was accepted and the answer has data; otherwise undefined, which
   * callers take as none.
   */
  async #query(fxId: number | string, qiuFlag: number): Promise<WindMarkInfo | undefined> {
    try {
      const answer = await this.#windMarks.queryWindMarkByFixId(fxId, qiuFlag);
      const mark = acceptedMark(answer, fxId, qiuFlag);
      if (mark) this.#root.saveVipInfo(answer.vipInfo);
      return answer.hasData ? mark : undefined;
    } catch (error) {
      // The rejection is read as an answer, so the vipInfo it may carry is saved as well.
      this.#root.saveVipInfo((error as WindMarkAnswer).vipInfo);
      return undefined;
    }
  }

  /** The mark itself names the teams where the match can't be read. */
  async #match(qtMatchId: number, qiuFlag: number): Promise<WindMarkMatch> {
    // A failed request becomes undefined here, and the match then consists of its id alone.
    const answer = await this.#matches.queryMatchById<WindMarkMatch>(qtMatchId, qiuFlag === BASKETBALL ? 2 : 1).catch(() => undefined);
    return answer?.match?.[0] ?? { qtMatchId };
  }
}
