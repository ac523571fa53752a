/*
 * Shows a button for each menu and opens one shared sheet for the menu that was pressed. The
 * parent supplies the options and owns the choice, which is a place in each list and travels back
 * through the two-way picked. Which sheet is open is known only here.
 */
import { Component, computed, input, model, signal } from '@angular/core';

import { OptionSheet } from '@app/ui/sheet/option-sheet';
import { Icon } from '@app/ui/icon/icon';

/** Which past matches count as a sample: a menu for each question. */
@Component({
  selector: 'sample-menus',
  imports: [Icon, OptionSheet],
  template: `
    <div>
      @for (menu of menus(); track menu) {
        <button class="k-pick" [class.is-on]="picking() === menu" (click)="picking.set(menu)">
          {{ choices()[menu][picked()[menu]]?.label ?? '初始' }}<k-icon name="chevron-down" />
        </button>
      }
    </div>
    @if (picking(); as menu) {
      <option-sheet
        heading="筛选样本"
        [options]="choices()[menu]"
        [current]="picked()[menu]"
        (choose)="pick(menu, $event)"
        (dismiss)="picking.set(undefined)"
      />
    }
  `,
  styles: `
    div {
      display: flex;
      justify-content: space-between;
    }
    .k-pick {
      margin: 0;
    }
    :host {
      display: contents;
    }
    /* In reach however long or short the list is. */
    :host(.is-fixed) {
      --below: calc(var(--k-2) + var(--ion-safe-area-bottom, 0px));
      display: block;
      height: calc(var(--k-hit) + var(--below));
    }
    :host(.is-fixed) > div {
      position: fixed;
      inset: auto 0 0;
      z-index: 1;
      padding: var(--k-2) var(--k-gutter) var(--below);
      border-top: 1px solid var(--k-line);
      background: var(--k-surface);
    }
  `,
})
export class SampleMenus<Menu extends string> {
  /**
   * Has the same keys as picked, since each button looks up its place there. A list may still be
   * empty: the button then falls back to 初始.
   */
  readonly choices = input.required<Record<Menu, readonly { label: string }[]>>();
  /** The place of each menu's choice. */
  readonly picked = model.required<Record<Menu, number>>();
  /**
   * The buttons stand in the order of the keys in choices.
   */
  protected readonly menus = computed(() => Object.keys(this.choices()) as Menu[]);
  protected readonly picking = signal<Menu | undefined>(undefined);

  /**
   * Closes the sheet even when the old choice is pressed again, but then leaves picked alone, so
   * the parent hears nothing. A real change makes a new object, because a signal wouldn't notice a
   * change inside the old one.
   */
  protected pick(menu: Menu, place: number): void {
    this.picking.set(undefined);
    if (place !== this.picked()[menu]) this.picked.update(picked => ({ ...picked, [menu]: place }));
  }
}
