/*
 * Shows the help of one model, chosen by the type that the page receives. Both lookups follow that
 * input, so another type changes the name, subtitle and sections together.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { HelpSections } from '../../introduce/help-sections';
import { VIP_MODELS } from '../catalog/vip-model-types';
import { VIP_HELP } from './vip-help';

/** What a members' model is and how to read its figures. */
@Component({
  selector: 'page-vip-special-introduce',
  imports: [HelpSections, IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="帮助" /></ion-header>
    <ion-content><help-sections [name]="name()" [about]="help()?.subtitle" [sections]="help()?.sections" /></ion-content>
  `,
})
export class VipSpecialIntroducePage {
  readonly type = input<string>();
  /**
   * A missing or unknown type gives undefined; the optional chaining in the template then passes
   * on no subtitle and no sections.
   */
  protected readonly help = computed(() => VIP_HELP[this.type() ?? '']);
  protected readonly name = computed(() => VIP_MODELS[this.type() ?? '']?.name);
}
