/*
 * Shows a player's main and other positions, both as text and on a small pitch, with his strong
 * and weak points. All of this derives from a single input, whose codes are compared with those on
 * the pitch to colour the spots. The one state held here is whether the sheet that explains the
 * codes is open.
 */
import { Component, computed, input, signal } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import { type FtPlayerAbilityInfo, otherPositions, PITCH, positionName, tagNames } from './abilities';

/** Where a player stands on the pitch, and his strong and weak points. */
@Component({
  selector: 'player-position',
  imports: [Icon, Sheet],
  template: `
    @let data = playerData();
    <section class="k-card">
      <p><b>主要位置</b><i>：</i>{{ positionName(data.position1) }}</p>
      <p>
        次要位置：{{ otherNames() }}
        <button class="k-icon-btn" aria-label="位置说明" (click)="showTip.set(true)"><k-icon name="information-circle-outline" /></button>
      </p>
      <p><b class="good">优势</b>： {{ tagNames(data.advantages) }}</p>
      <p><b class="weak">劣势</b>： {{ tagNames(data.defects) }}</p>
      <div class="pitch">
        @for (row of pitch; track $index) {
          <div>
            @for (code of row; track code) {
              <span [class.zhu]="code === data.position1" [class.ci]="others().includes(code)">{{ code }}</span>
            }
          </div>
        }
      </div>
    </section>
    @if (showTip()) {
      <k-sheet heading="位置说明" (dismiss)="showTip.set(false)">
        <ul>
          @for (code of codes; track code) {
            <li>
              <b>{{ code }}</b>{{ positionName(code) }}
            </li>
          }
        </ul>
      </k-sheet>
    }
  `,
  styles: `
    p {
      position: relative;
      padding-right: var(--k-hit);
      line-height: 28px;
      color: var(--k-text-2);
    }
    p > i {
      font-style: normal;
      color: var(--k-text-3);
    }
    .k-icon-btn {
      position: absolute;
      top: -8px;
      right: -12px;
      color: var(--k-text-3);
    }
    b {
      font-weight: var(--k-strong);
    }
    .good {
      color: var(--k-red);
    }
    .weak {
      color: var(--k-blue);
    }
    .pitch {
      display: grid;
      gap: var(--k-1);
      margin-top: var(--k-2);
      padding: var(--k-3) 0;
      border-radius: var(--k-r-m);
      background: var(--k-green-tint);
    }
    .pitch > div {
      display: flex;
      justify-content: space-evenly;
    }
    .pitch span {
      min-width: 44px;
      border-radius: var(--k-r-s);
      background: var(--k-surface);
      font-size: var(--k-fs-note);
      line-height: 28px;
      text-align: center;
      color: var(--k-text-3);
    }
    .pitch .ci {
      background: var(--k-amber-tint);
      font-weight: var(--k-strong);
      color: var(--k-amber);
    }
    .pitch .zhu {
      background: var(--k-green);
      font-weight: var(--k-strong);
      color: var(--k-on-brand);
    }
    ul {
      display: grid;
      grid-template-columns: 1fr 1fr;
      margin: 0;
      padding: 0 0 var(--k-3);
      list-style: none;
      line-height: 32px;
    }
    li > b {
      display: inline-block;
      width: 40px;
    }
  `,
})
export class PlayerPosition {
  /**
   * An empty object will do, and PlayerProfile passes one until the abilities arrive: the main
   * position is then blank, the other lines read '-' and no spot is coloured.
   */
  readonly playerData = input.required<FtPlayerAbilityInfo>();
  protected readonly showTip = signal(false);
  /**
   * Drawn from top to bottom in the order given. The template tracks spots by their code, so a
   * code may stand only once in a row.
   */
  protected readonly pitch = PITCH;
  /**
   * The sheet lists these and tracks them by code, so a code may stand only once on the whole
   * pitch. One added there also needs an entry in POSITION_NAMES, or the sheet shows it without a
   * name.
   */
  protected readonly codes = PITCH.flat();
  /**
   * Held as a field because a template reaches only the members of its own component.
   */
  protected readonly positionName = positionName;
  protected readonly tagNames = tagNames;
  /**
   * Computed so that the JSON is parsed once for each input, though the template asks for it at
   * every spot. A code that is both the main and another position gets both classes; the .zhu
   * rules stand after .ci in the styles, so the main colour wins.
   */
  protected readonly others = computed(() => otherPositions(this.playerData()));
  /**
   * The codes AM and DM read 攻击型中场、防守型中场, and an empty list reads '-'. A code without a name
   * leaves an empty place between the marks.
   */
  protected readonly otherNames = computed(() => this.others().map(positionName).join('、') || '-');
}
