import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { accepted } from '@app/core/http/answers';
import { errorText } from '@app/core/http/api-error';
import { NavPopDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { textWeight } from '@app/core/texts/text-weight';
import { Icon } from '@app/ui/icon/icon';

import { PlanService } from '../data/plan-service';
import { countLine, refusal } from './note-length';

const TOAST_MS = 1500;

/** Writes a note on a tip or, as its expert, answers one. */
@Component({
  selector: 'page-plan-detail-feedback',
  imports: [IonHeader, IonContent, NavPopDirective, Icon],
  template: `
    <ion-header class="k-head is-lined">
      <div class="k-bar">
        <button class="k-icon-btn" aria-label="返回" navPop><k-icon name="chevron-back" /></button>
        <h1 class="k-bar-title">{{ isReply() ? '回复' : '评论' }}</h1>
        <div class="k-bar-end"><button class="k-text-btn" [disabled]="submit.busy()" (click)="submit()">提交</button></div>
      </div>
    </ion-header>
    <ion-content class="is-plain">
      <div class="form">
        <textarea
          #box
          class="k-area"
          name="content"
          rows="8"
          placeholder="说说你想说的..."
          [value]="text()"
          (input)="text.set(box.value)"
        ></textarea>
        <p>{{ count() }}</p>
      </div>
    </ion-content>
  `,
  styles: `
    .form {
      padding: var(--k-3) var(--k-gutter);
    }
    p {
      margin-top: var(--k-2);
      text-align: right;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
  `,
})
export class PlanDetailFeedbackPage {
  readonly #plans = inject(PlanService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  /** The tip's number, or the id of the note to answer. */
  readonly id = input('');
  /** The expert's member id, or "reply". */
  readonly type = input('');

  protected readonly text = signal('');
  protected readonly isReply = computed(() => this.type().includes('reply'));
  protected readonly count = computed(() => countLine(textWeight(this.text())));

  protected readonly submit = oneAtATime(async () => {
    const text = this.text();
    const refused = refusal(textWeight(text));
    if (refused) {
      void this.#alert.msg(refused, TOAST_MS);
      return;
    }
    try {
      accepted(
        await (this.isReply() ? this.#plans.replyPlanNote(this.id(), text) : this.#plans.createPlanNote(this.id(), text, this.type())),
      );
    } catch (error) {
      void this.#alert.msg(errorText(error), TOAST_MS);
      return;
    }
    void this.#alert.msg('提交成功', TOAST_MS);
    this.text.set('');
    await this.#nav.pop();
  });
}
