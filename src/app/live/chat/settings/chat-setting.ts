/*
 * Lets the user edit the chat settings in a sheet that keeps no draft of its own: each switch or
 * segment writes into the shared ChatSettingService, and the template reads the values back from
 * there. The sport in qiuFlag decides which kinds of data are offered. Confirming saves and then
 * closes, cancelling resets and then closes. Leaving the view resets to storage as well, so saving
 * has to come before closing.
 */
import { Component, computed, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { BASKETBALL, type RaceType } from '@app/core/sports/sport';
import { Sheet } from '@app/ui/sheet/sheet';
import { Segment } from '@app/ui/strips/segment';
import { Switch } from '@app/ui/switch/switch';

import { ChatSettingService } from './chat-setting-service';

/** Changes show at once in the room behind the popup, and last only when they are confirmed. */
@Component({
  selector: 'chat-setting',
  imports: [Sheet, Segment, Switch],
  template: `
    <k-sheet heading="聊球设置" (dismiss)="cancle()">
      @let setting = store.setting;
      <div class="k-options">
        <div class="k-cell">
          显示即时数据<k-switch label="显示即时数据" [on]="setting.showData" (onChange)="store.change({ showData: $event })" />
        </div>
        @if (setting.showData) {
          <div class="k-cell kinds">
            即时数据种类
            <k-seg [items]="kinds()" [current]="kind() - 1" (currentChange)="chooseKind($event + 1)" />
          </div>
        }
        <div class="k-cell">
          仅显示文字赛况
          <k-switch label="仅显示文字赛况" [on]="setting.onlyShowText" (onChange)="store.change({ onlyShowText: $event })" />
        </div>
        <div class="k-cell">
          显示礼物气泡<k-switch label="显示礼物气泡" [on]="setting.showGiftTip" (onChange)="store.change({ showGiftTip: $event })" />
        </div>
      </div>
      <button class="k-btn" sheetFoot (click)="comfirm()">确认</button>
    </k-sheet>
  `,
  styles: `
    .k-options {
      margin: 0;
    }
    .kinds {
      white-space: nowrap;
    }
    k-seg {
      flex: 1;
    }
  `,
})
export class ChatSettingComponent {
  protected readonly store = inject(ChatSettingService);
  readonly #alertService = inject(AlertService);

  readonly qiuFlag = input<RaceType>(1);
  readonly modalId = input<string>();

  protected readonly kinds = computed(() => (this.qiuFlag() === BASKETBALL ? ['让分', '总分'] : ['胜平负', '让球', '进球数']));
  /**
   * Kinds count from 1 but the segment from 0, so the template subtracts 1 and adds it again on a
   * choice: kind 2 is index 1, the second label.
   */
  protected readonly kind = computed(() => (this.qiuFlag() === BASKETBALL ? this.store.setting.lqDataType : this.store.setting.dataType));

  /** However the popup goes, only what was saved stays. */
  ionViewWillLeave(): void {
    this.store.reset();
  }

  /**
   * Each sport has its own field, so a choice for basketball leaves the one for football as it
   * was.
   */
  protected chooseKind(kind: number): void {
    this.store.change(this.qiuFlag() === BASKETBALL ? { lqDataType: kind } : { dataType: kind });
  }

  protected comfirm(): void {
    // Has to precede the save, which writes the whole setting; set later, the flag would be lost
    // in the reset on leaving.
    this.store.change({ changed: true });
    this.store.saveDefaultSetting();
    this.#close(true);
  }

  protected cancle(): void {
    this.store.reset();
    this.#close(false);
  }

  #close(change: boolean): void {
    void this.#alertService.closeDialog(this.modalId(), { change });
  }
}
