import { booleanAttribute, Component, input, output, signal } from '@angular/core';

import { type ScrollContent, ScrollTabAreaDirective } from '../../gestures/scroll-tab-area';
import { PageBar } from '../../page-bar/page-bar';
import { PlayerPhoto } from '../../pictures/player-photo';
import { TeamLogo } from '../../pictures/team-logo';
import { type Tab, Tabs } from '../../strips/tabs';

/**
 * The header of a league, a team or a player, inside `ion-header`. It folds away above the tabs while the page's content is
 * dragged up, and the name appears in the bar. What it holds is the line under the name; another title for the bar takes
 * the attribute `barTitle`, a button at its right end `barEnd`.
 */
@Component({
  selector: 'folding-head',
  imports: [PageBar, PlayerPhoto, ScrollTabAreaDirective, Tabs, TeamLogo],
  template: `
    <page-bar>
      <ng-content select="[barTitle]" ngProjectAs="[barTitle]">
        <div class="k-bar-title">
          <span class="k-cut" [style.opacity]="hidden()">{{ name() }}</span>
        </div>
      </ng-content>
      <ng-content select="[barEnd]" />
    </page-bar>
    <div class="folding">
      <div scroll-tab-area [content]="content()" (tabChangeProcessEve)="hidden.set($event)">
        <div class="hideArea head">
          @if (isPlayer()) {
            <span class="k-face"><player-photo [src]="picture()" /></span>
          } @else {
            <team-logo [src]="picture()" [size]="44" />
          }
          <div>
            <h1 class="k-cut">{{ name() }}&nbsp;</h1>
            <p class="k-cut"><ng-content />&nbsp;</p>
          </div>
        </div>
        <k-tabs class="fixationArea is-bar" [tabs]="tabs()" [current]="current()" (currentChange)="currentChange.emit($event)" />
      </div>
    </div>
  `,
  styles: `
    .k-bar-title > span {
      max-width: 100%;
    }
    /* What slides up ends below the bar. */
    .folding {
      overflow: hidden;
    }
    .head {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: var(--k-1) var(--k-gutter) var(--k-2);
    }
    .head > div {
      min-width: 0;
    }
    .k-face {
      flex: none;
      width: 48px;
      height: 48px;
    }
    h1 {
      font-size: var(--k-fs-title);
      font-weight: var(--k-strong);
    }
    p {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
  `,
})
export class FoldingHead {
  readonly name = input<string>();
  readonly picture = input<string | null>();
  readonly isPlayer = input(false, { transform: booleanAttribute });
  /** What is dragged to fold it. */
  readonly content = input.required<ScrollContent>();
  readonly tabs = input.required<readonly (string | Tab)[]>();
  readonly current = input.required<number>();
  readonly currentChange = output<number>();
  /** The share that is folded away, 0 to 1. */
  readonly hidden = signal(0);
}
