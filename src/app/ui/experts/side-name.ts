import { Component, computed, input } from '@angular/core';

/** A team in a narrow row. When it is too long its name gives way, not the mark "(主)" or "(客)" behind it. */
@Component({
  selector: 'b[side-name]',
  template: `<span class="k-cut">{{ parts()[0] }}</span
    >{{ parts()[1] }}`,
  styles: `
    :host {
      display: flex;
      min-width: 0;
      white-space: nowrap;
    }
  `,
})
export class SideName {
  readonly text = input.required<string>({ alias: 'side-name' });
  protected readonly parts = computed(() => this.text().split(/(?=\([主客]\)$)/));
}
