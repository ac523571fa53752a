import { booleanAttribute, Component, computed, inject, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { openJieduContent } from '@app/ui/article/video-jiedu-item-content';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { LOOK_WAYS } from '../interpretation-list/interpretation-view';
import { asJiedu } from '../jiedu-types';

/** An opened interpretation without a page of its own. Times are milliseconds. */
export interface LookedJieduItem {
  id: number;
  title: string;
  vmoxMemberId: number;
  icon?: string;
  nickName: string;
  description?: string;
  lookedTime?: number;
  lookWay?: number;
  sellEndTime?: number;
}

const GIFT = 10;

@Component({
  selector: 'looked-item',
  imports: [DateFormatPipe, UserIconComponent],
  template: `
    @let one = item();
    <article class="k-tip" role="button" tabindex="0" (click)="open()" (keydown.enter)="open()">
      <p class="time">{{ one.lookedTime | dateFormat: 'MM-dd HH:mm' }}查看 {{ way() }}</p>
      <div class="k-expert" role="link" (click)="goExpertHome($event)">
        <span class="k-face"><user-icon [src]="one.icon" errorSrc="assets/img/user_img.png" /></span>
        <div>
          <b class="k-expert-name k-cut">{{ one.nickName }}</b>
          <p class="time k-cut">{{ one.description }}</p>
        </div>
      </div>
      <p class="title">{{ one.title }}</p>
      <div class="k-tip-foot">{{ one.sellEndTime | dateFormat: 'MM-dd HH:mm' }}</div>
    </article>
  `,
  styles: `
    :host {
      display: block;
    }
    .time {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .title {
      margin-top: var(--k-2);
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
    }
  `,
})
export class LookedItem {
  readonly #nav = inject(NavService);
  readonly #alert = inject(AlertService);

  readonly item = input.required<LookedJieduItem, LookedJieduItem>({ transform: asJiedu });
  readonly ofVideo = input(false, { transform: booleanAttribute });
  protected readonly way = computed(() => {
    const { lookWay = 0 } = this.item();
    return lookWay === GIFT ? '' : (LOOK_WAYS[lookWay] ?? '');
  });

  protected open(): void {
    void openJieduContent(this.#alert, this.item());
  }

  protected goExpertHome(tap: Event): void {
    tap.stopPropagation();
    void this.#nav.push(this.ofVideo() ? 'VideoExpertHome' : 'ExpertHomePage', { expertId: this.item().vmoxMemberId });
  }
}
