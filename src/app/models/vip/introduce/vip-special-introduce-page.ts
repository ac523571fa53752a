import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { VIP_MODELS } from '../catalog/vip-model-types';
import { VIP_HELP } from './vip-help';

/** What a members' model is and how to read its figures. */
@Component({
  selector: 'page-vip-special-introduce',
  imports: [IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="帮助" /></ion-header>
    <ion-content>
      @if (help(); as help) {
        <section class="k-card">
          <h2>{{ name() }}</h2>
          <p>{{ help.subtitle }}</p>
        </section>
        @for (section of help.sections; track $index) {
          <section class="k-card">
            <h3 class="k-sec">{{ section.title }}</h3>
            @for (text of section.texts; track $index) {
              <p>{{ text }}</p>
            }
            @if (section.formula) {
              <p class="formula">{{ section.formula }}</p>
            }
            @if (section.picture) {
              <img alt="" [src]="'assets/img/ai_data/help/' + section.picture" />
            }
            @if (section.reading) {
              <p>{{ section.reading }}</p>
            }
          </section>
        }
      }
    </ion-content>
  `,
  styleUrl: '../../introduce/special-introduce-page.css',
})
export class VipSpecialIntroducePage {
  readonly type = input<string>();
  protected readonly help = computed(() => VIP_HELP[this.type() ?? '']);
  protected readonly name = computed(() => VIP_MODELS[this.type() ?? '']?.name);
}
