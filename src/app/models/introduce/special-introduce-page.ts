import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { NavPopDirective } from '@app/core/navigation/nav-links';
import { Icon } from '@app/ui/icon/icon';

import { MODEL_TYPES } from '../catalog/model-types';
import { MODEL_HELP } from './model-help';

/** What a model does and how to read its data. */
@Component({
  selector: 'page-special-introduce',
  imports: [IonHeader, IonContent, NavPopDirective, Icon],
  template: `
    <ion-header class="k-head is-lined">
      <div class="k-bar">
        <button class="k-icon-btn" aria-label="返回" navPop><k-icon name="chevron-back" /></button>
        <h1 class="k-bar-title">帮助</h1>
      </div>
    </ion-header>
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
  styles: `
    h2 {
      font-size: var(--k-fs-large);
      font-weight: var(--k-strong);
    }

    p {
      padding-top: var(--k-2);
      color: var(--k-text-2);
    }

    .formula {
      margin-top: var(--k-2);
      padding: var(--k-3);
      border-radius: var(--k-r-m);
      background: var(--k-well);
      color: var(--k-text);
    }

    img {
      display: block;
      width: 100%;
      margin-top: var(--k-3);
      border: 1px solid var(--k-line);
      border-radius: var(--k-r-m);
    }
  `,
})
export class SpecialIntroducePage {
  readonly type = input<string>();
  protected readonly model = computed(() => MODEL_TYPES[this.type() ?? '']);
  protected readonly help = computed(() => MODEL_HELP[this.type() ?? '']);
}
