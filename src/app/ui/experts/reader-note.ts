/*
 * Sets the writer's picture with his badge beside his nickname, and the projected text of the note
 * below that name. The picture is a button of its own that leads to the writer's page; its click
 * is stopped there, so that a click handler on an element around it doesn't run as well.
 */
import { Component, input } from '@angular/core';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { UserIconComponent } from '../pictures/user-icon';

import { LevelIcon } from './level-icon';

/**
 * Only what the template reads; a larger note object fits too, as long as it has these fields.
 */
interface Reader {
  /**
   * Handed to the writer's page as `expertId`.
   */
  memberId: number;
  nickName: string;
  icon?: string;
  /**
   * Without it `LevelIcon` counts the level as 0 and draws no badge.
   */
  publisherLevel?: number;
}

/** One of the notes under an article: who wrote it, and inside it what he wrote. */
@Component({
  selector: 'reader-note',
  imports: [LevelIcon, NavPushDirective, UserIconComponent],
  template: `
    @let reader = note();
    <button
      class="k-face"
      [attr.aria-label]="reader.nickName"
      navPush="ExpertHomePage"
      [navPushParam]="{ expertId: reader.memberId }"
      (click)="$event.stopPropagation()"
    >
      <user-icon [src]="reader.icon" errorSrc="assets/img/user_img.png" /><level-icon [level]="reader.publisherLevel" />
    </button>
    <div class="words">
      <b class="k-cut">{{ reader.nickName }}</b>
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: 10px;
      padding: var(--k-3) 0;
    }
    :host(:not(:first-of-type)) {
      border-top: 1px solid var(--k-line);
    }
    .words {
      display: grid;
      gap: var(--k-1);
      overflow-wrap: anywhere;
    }
    .words > b {
      font-size: var(--k-fs-note);
      font-weight: var(--k-regular);
      color: var(--k-text-2);
    }
  `,
})
export class ReaderNote {
  readonly note = input.required<Reader>();
}
