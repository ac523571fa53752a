/*
 * Turns the `type` input into the help on one model. The name and the short description come from
 * MODEL_TYPES, the longer texts from MODEL_HELP, and HelpSections draws both.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { MODEL_TYPES } from '../catalog/model-types';
import { HelpSections } from './help-sections';
import { MODEL_HELP } from './model-help';

/** What a model does and how to read its data. */
@Component({
  selector: 'page-special-introduce',
  imports: [HelpSections, IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="帮助" /></ion-header>
    <ion-content><help-sections [name]="model()?.name" [about]="model()?.about" [sections]="sections()" /></ion-content>
  `,
})
export class SpecialIntroducePage {
  readonly type = input<string>();
  protected readonly model = computed(() => MODEL_TYPES[this.type() ?? '']);
  protected readonly sections = computed(() => {
    const help = MODEL_HELP[this.type() ?? ''];
    // Without sections HelpSections draws nothing, not even the card with the name; type '5' is
    // such a case.
    if (!help) return undefined;
    // `example` keeps formulas, picture and reading. Type 2 has no caption, so its example starts
    // with the formulas.
    const { about, caption, ...example } = help;
    return [
      { title: `什么是${this.model()?.name ?? ''}？`, texts: about },
      { title: '帮助示例', texts: caption ? [caption] : [], ...example },
    ];
  });
}
