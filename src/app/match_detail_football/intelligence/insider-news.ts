/*
 * Shows a report on the match in full, or just its title on a button that asks to unlock it. Which
 * of the two is decided by the report's showInfo alone; the user's membership isn't looked at
 * here. A tap on the locked button does no more than emit `unlock`, and the parent takes it from
 * there.
 */
import { Component, computed, input, output } from '@angular/core';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { Icon } from '@app/ui/icon/icon';
import { TimeAgoPipe } from '@app/ui/pipes/time-ago-pipe';

import type { BrokeNewsItem } from './broke-news';

/** Velqo爆料: the report on the match, or that there is one for members. */
@Component({
  selector: 'insider-news',
  imports: [Icon, NavPushDirective, TimeAgoPipe],
  template: `
    @let item = news();
    @if (access() === 0 || access() === 1) {
      <section class="k-card vlbl_card">
        <button class="k-sec" navPush="BrokeNewsList">
          <span class="heading"><k-icon name="newspaper" />Velqo爆料</span>
          <span class="k-sec-note">更多<k-icon name="chevron-forward" /></span>
        </button>
        @if (access() === 1) {
          <button class="k-lock" (click)="unlock.emit()">
            <k-icon name="lock-closed-outline" />
            <b>{{ item.title }}</b>
            开通会员即可查看
          </button>
        } @else {
          <h3 class="title">{{ item.title }}</h3>
          <p class="time">
            <svg class="k-ico" aria-hidden="true"><use href="#time-outline" /></svg>{{ item.createTime | timeAgo }}发布
          </p>
          <p class="content">{{ item.content }}</p>
          @if (item.image) {
            <img alt="" loading="lazy" [src]="item.image" />
          }
        }
      </section>
    }
  `,
  styles: `
    .heading,
    .k-sec-note,
    .time {
      display: flex;
      align-items: center;
      gap: var(--k-1);
    }
    .heading > k-icon {
      color: var(--k-red);
    }
    .k-lock {
      margin-top: var(--k-2);
    }
    .title {
      margin-top: var(--k-2);
      font-weight: var(--k-strong);
    }
    .time {
      margin: var(--k-1) 0;
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    .time > .k-ico {
      font-size: 14px;
    }
    .content {
      white-space: pre-line;
      color: var(--k-text-2);
    }
    img {
      display: block;
      width: 100%;
      margin-top: var(--k-2);
      border-radius: var(--k-r-m);
    }
  `,
})
export class InsiderNews {
  /**
   * Required, so the parent has to have a report before it creates this component.
   */
  readonly news = input.required<BrokeNewsItem>();
  readonly unlock = output();
  /**
   * The template compares strictly with the numbers 0 and 1. With 0 the text and picture are
   * shown, with 1 the lock; undefined, another number or a text such as '0' shows no card at all.
   */
  protected readonly access = computed(() => this.news().showInfo);
}
