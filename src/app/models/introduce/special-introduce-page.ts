import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { MODEL_TYPES } from '../catalog/model-types';
import { MODEL_HELP } from './model-help';

/** What a model does and how to read its data. */
@Component({
  selector: 'page-special-introduce',
  imports: [IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="帮助" /></ion-header>
    <ion-content>
      @if (help(); as help) {
        <section class="k-card">
          <h2>{{ model()?.name }}</h2>
          <p>{{ model()?.about }}</p>
        </section>
        <section class="k-card">
          <h3 class="k-sec">什么是{{ model()?.name }}？</h3>
          @for (text of help.about; track $index) {
            <p>{{ text }}</p>
          }
        </section>
        <section class="k-card">
          <h3 class="k-sec">帮助示例</h3>
          @for (formula of help.formulas; track $index) {
            <p class="formula">{{ formula }}</p>
          }
          @if (help.caption) {
            <p>{{ help.caption }}</p>
          }
          <img alt="" [src]="'assets/img/ai_data/help/' + help.picture" />
          @for (text of help.reading; track $index) {
            <p>{{ text }}</p>
          }
        </section>
      }
    </ion-content>
  `,
  styleUrl: './special-introduce-page.css',
})
export class SpecialIntroducePage {
  readonly type = input<string>();
  protected readonly model = computed(() => MODEL_TYPES[this.type() ?? '']);
  protected readonly help = computed(() => MODEL_HELP[this.type() ?? '']);
}
