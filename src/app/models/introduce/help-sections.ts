import { Component, input } from '@angular/core';

export interface HelpSection {
  title: string;
  texts?: readonly string[];
  formulas?: readonly string[];
  /** A file of the help pictures. */
  picture?: string;
  /** Under the picture. */
  reading?: readonly string[];
}

/** The help on a model: its name, what it does, and sections with formulas and examples. */
@Component({
  selector: 'help-sections',
  template: `
    @if (sections(); as sections) {
      <section class="k-card">
        <h2>{{ name() }}</h2>
        <p>{{ about() }}</p>
      </section>
      @for (section of sections; track $index) {
        <section class="k-card">
          <h3 class="k-sec">{{ section.title }}</h3>
          @for (text of section.texts; track $index) {
            <p>{{ text }}</p>
          }
          @for (formula of section.formulas; track $index) {
            <p class="formula">{{ formula }}</p>
          }
          @if (section.picture) {
            <img alt="" [src]="'assets/img/ai_data/help/' + section.picture" />
          }
          @for (text of section.reading; track $index) {
            <p>{{ text }}</p>
          }
        </section>
      }
    }
  `,
  styleUrl: './help-sections.css',
})
export class HelpSections {
  readonly name = input<string>();
  readonly about = input<string>();
  readonly sections = input<readonly HelpSection[]>();
}
