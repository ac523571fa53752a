/*
 * Shows one help text as questions whose answers open and close. The text comes in through the
 * `help` input; `questions` derives the visible entries from it, and `open` remembers what is
 * unfolded.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';

import { AppConfig } from '@app/core/config/app-config';
import { promotionDefaults } from '@app/core/config/promotion';
import { Icon } from '@app/ui/icon/icon';
import { PageBar } from '@app/ui/page-bar/page-bar';

import type { HelpText } from './question';

/** Questions that unfold their answers. */
@Component({
  selector: 'help-page',
  imports: [Icon, IonContent, IonHeader, PageBar],
  templateUrl: './help-page.html',
  styleUrl: './help-page.css',
})
export class HelpPage {
  readonly #config = inject(AppConfig);
  readonly #controller = inject(NavController);

  readonly help = input.required<HelpText>();
  protected readonly questions = computed(() => {
    const { tel } = promotionDefaults();
    // `replace` with a string fills only the first "{tel}" of an answer. After that 'a\nb' becomes
    // the two lines 'a' and 'b'.
    return this.help()
      .questions.filter(({ isBasketball }) => !isBasketball || this.#config.showBk)
      .map(({ title, answer }) => ({ title, lines: answer.replace('{tel}', tel).split('\n') }));
  });
  /** Titles of the open ones. */
  protected readonly open = signal<ReadonlySet<string>>(new Set());

  protected flip(title: string): void {
    // A new Set each time, because the signal compares by identity and would not notice a change
    // inside the old one. Two questions with the same title would open together.
    this.open.update(titles => (titles.has(title) ? new Set([...titles].filter(one => one !== title)) : new Set([...titles, title])));
  }

  protected openDocument(page: string): void {
    void this.#controller.navigateForward(page);
  }
}
