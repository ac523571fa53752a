/*
 * Lets the user pick leagues of one sport and hands the picks to whoever opened the dialog.
 * `qiuFlag` narrows the regions, the chosen region decides which leagues are listed, and the picks
 * are kept apart from both. `openLeaguePicker` opens the dialog, and `close` ends it through
 * `AlertService` with or without a list.
 */
import { Component, computed, inject, input, signal } from '@angular/core';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { AlertService } from '@app/core/overlays/alert-service';
import { TeamLogo } from '@app/ui/pictures/team-logo';
import { Sheet } from '@app/ui/sheet/sheet';
import { Tabs } from '@app/ui/strips/tabs';

import { type ApplyLeague, leagueNames, REGIONS } from './apply-leagues';

/**
 * The message in `togglePick` spells this number out, so the two have to change together.
 */
const MOST = 3;

/** The leagues that an applicant is good at: up to three of one sport. A dialog, so that the phone's back button keeps the form. */
@Component({
  selector: 'page-apply-league',
  imports: [Sheet, Tabs, TeamLogo],
  template: `
    <k-sheet heading="选择擅长的联赛" (dismiss)="close()">
      <k-tabs class="is-bar" [tabs]="regionNames()" [(current)]="region" />
      <div class="leagues">
        @for (league of leagues(); track league.leagueId) {
          <button
            class="k-chip"
            [class.is-on]="picked().includes(league)"
            [attr.aria-pressed]="picked().includes(league)"
            (click)="togglePick(league)"
          >
            <team-logo [src]="league.logo && host + league.logo" [size]="32" />{{ league.name }}
          </button>
        }
      </div>
      <div sheetFoot class="foot">
        <p>已选：{{ names() }}</p>
        <button class="k-btn is-plain" (click)="picked.set([])">清空</button>
        <button class="k-btn" (click)="confirmPick()">确定</button>
      </div>
    </k-sheet>
  `,
  styles: `
    k-tabs {
      position: sticky;
      z-index: 1;
      top: 0;
    }
    .leagues {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      align-content: start;
      gap: var(--k-2);
      min-height: 56vh;
      padding: var(--k-3) 0;
    }
    .k-chip {
      flex-direction: column;
      height: 80px;
    }
    .foot {
      display: grid;
      flex: 1;
      grid-template-columns: 1fr 2fr;
      gap: var(--k-2);
      padding: var(--k-2) 0;
    }
    p {
      grid-column: 1 / -1;
    }
  `,
})
export class LeaguePicker {
  readonly #alert = inject(AlertService);
  /**
   * Put in front of a league's `logo` in the template; without an image host the logo's own path
   * is used as it is.
   */
  protected readonly host = inject(DEPLOYMENT).imageHost ?? '';

  /** 1 football, 2 basketball. */
  readonly qiuFlag = input.required<number>();
  /**
   * Tells `closeDialog` which dialog to close.
   */
  readonly modalId = input('');

  readonly #regions = computed(() => REGIONS.filter(({ qiuFlag }) => qiuFlag === this.qiuFlag()));
  protected readonly regionNames = computed(() => this.#regions().map(({ name }) => name));
  /**
   * An index into the regions of this sport, not an id. An index without a region gives an empty
   * list of leagues.
   */
  protected readonly region = signal(0);
  protected readonly leagues = computed(() => this.#regions()[this.region()]?.leagues ?? []);
  /**
   * Not reset when the region changes, so picks from several regions count together towards the
   * limit.
   */
  protected readonly picked = signal<ApplyLeague[]>([]);
  protected readonly names = computed(() => leagueNames(this.picked()));

  protected togglePick(league: ApplyLeague): void {
    // The order of the checks matters. A picked league is taken off first, which therefore works
    // at the limit too: with three picked, a tap on one of them leaves two, while a tap on a
    // fourth only brings the message. Last comes a different object with a `leagueId` already
    // picked, which the comparison by object does not notice.
    const picked = this.picked();
    if (picked.includes(league)) this.picked.set(picked.filter(one => one !== league));
    else if (picked.length === MOST) void this.#alert.msg('最多选择3个联赛', 'short');
    else if (picked.some(({ leagueId }) => leagueId === league.leagueId)) void this.#alert.msg('该联赛已选中', 'short');
    else this.picked.set([...picked, league]);
  }

  protected confirmPick(): void {
    // An empty choice keeps the dialog open, so a list that is handed over has one to three
    // leagues.
    if (this.picked().length > 0) this.close(this.picked());
    else void this.#alert.msg('请选择擅长的联赛', 'short');
  }

  protected close(leagues?: ApplyLeague[]): void {
    void this.#alert.closeDialog(this.modalId(), leagues);
  }
}

/** Answers nothing when it was closed without a choice. */
export function openLeaguePicker(alertService: AlertService, qiuFlag: number): Promise<ApplyLeague[] | undefined> {
  return alertService.createModal(LeaguePicker, { qiuFlag });
}
