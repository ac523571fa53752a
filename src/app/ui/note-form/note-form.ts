/*
 * Holds the text of a note, shows its length against the limit and hands it to the `send` function
 * that the page supplies. On a tap the length is checked first, then the note is sent, and only an
 * accepted answer leads to the success message, the emptied box and the way back. A refusal or a
 * failure returns early with a message and leaves the text as it is.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { countLine, refusal } from '@app/core/texts/note-length';
import { textWeight } from '@app/core/texts/text-weight';

import { PageBar } from '../page-bar/page-bar';

/** The whole screen of a page on which a reader writes a note. Once it is sent the page closes; else the text stays. */
@Component({
  selector: 'note-form',
  imports: [IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined">
      <page-bar [heading]="heading()">
        <button class="k-text-btn" [disabled]="submit.busy()" (click)="submit()">提交</button>
      </page-bar>
    </ion-header>
    <ion-content class="is-plain">
      <div class="form">
        <textarea
          #box
          class="k-area"
          name="content"
          rows="8"
          [placeholder]="placeholder()"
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
  host: { class: 'ion-page' },
})
export class NoteForm {
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly heading = input.required<string>();
  readonly placeholder = input.required<string>();
  /** Chinese characters. */
  readonly most = input.required<number>();
  /**
   * An input that holds a function, hence the two calls in `this.send()(text)`: the first reads
   * the input, the second sends.
   */
  readonly send = input.required<(text: string) => Promise<ApiAnswer>>();

  protected readonly text = signal('');
  protected readonly count = computed(() => countLine(textWeight(this.text()), this.most()));

  protected readonly submit = oneAtATime(async () => {
    const text = this.text();
    // Uses the same weight and limit as the count line, so the reader sees the measure by which
    // the note is judged.
    const refused = refusal(textWeight(text), this.most());
    if (refused) {
      void this.#alert.msg(refused, 'short');
      return;
    }
    // Taken before the wait for the server, during which the reader may move elsewhere, and called
    // only after success.
    const leave = this.#nav.wayBack();
    try {
      // `accepted` stands inside the try so that what it throws is told like a failed request.
      accepted(await this.send()(text));
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      return;
    }
    void this.#alert.msg('提交成功', 'short');
    this.text.set('');
    await leave();
  });
}
