/*
 * Lets the reader pick the handicap of the home side from a row of chips or type another. The
 * sheet keeps no choice of its own: it marks the line in current, emits choose with a new one, and
 * leaves closing to its parent.
 */
import { Component, inject, input, linkedSignal, output, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { Sheet } from '@app/ui/sheet/sheet';

/**
 * Each size gives a negative and a positive line, so the chips run -1.5, 1.5, -2.5, 2.5 and on to
 * 7.5.
 */
const LINES = [1.5, 2.5, 3.5, 4.5, 5.5, 6.5, 7.5].flatMap(line => [-line, line]);

/**
 * Only positive lines need a sign added: 1.5 becomes +1.5, while -1.5 and 0 stay as they are.
 */
export const signedLine = (line: number): string => (line > 0 ? `+${line}` : String(line));

/** A line that the home side gets: one of those offered, or any other typed in. */
@Component({
  selector: 'line-sheet',
  imports: [Sheet],
  template: `
    <k-sheet [heading]="heading()" (dismiss)="dismiss.emit()">
      <div class="k-chips">
        @for (line of LINES; track line) {
          <button class="k-chip" [class.is-on]="line === marked()" [attr.aria-pressed]="line === marked()" (click)="choose.emit(line)">
            主{{ signedLine(line) }}
          </button>
        }
        <button class="k-chip" [class.is-on]="edit()" [attr.aria-pressed]="edit()" (click)="showEdit()">自定义</button>
      </div>
      @if (edit()) {
        <form (submit)="confirmEdit($event, field)">
          <label class="k-field"><input #field class="k-input" placeholder="请输入让分，如-9.5" aria-label="让分" /></label>
          <button class="k-btn is-small">确定</button>
        </form>
      }
    </k-sheet>
  `,
  styles: `
    form {
      display: flex;
      align-items: center;
      gap: var(--k-2);
      padding: var(--k-3) 0;
    }
    .k-field {
      flex: 1;
      margin: 0;
    }
  `,
})
export class LineSheet {
  readonly #alertService = inject(AlertService);
  readonly heading = input.required<string>();
  readonly current = input.required<number>();
  readonly choose = output<number>();
  readonly dismiss = output();

  protected readonly LINES = LINES;
  protected readonly signedLine = signedLine;
  protected readonly edit = signal(false);
  /**
   * Follows current but can be cleared locally; showEdit does so, as a typed line belongs to no
   * chip, and the next change of current marks one again.
   */
  protected readonly marked = linkedSignal<number | undefined>(() => this.current());

  protected showEdit(): void {
    this.edit.update(edit => !edit);
    this.marked.set(undefined);
  }

  protected confirmEdit(event: Event, field: HTMLInputElement): void {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault();
    // parseFloat reads a leading number and ignores what follows, so "-9.5分" gives -9.5; empty or
    // other text gives NaN and ends in the alert.
    const line = parseFloat(field.value);
    if (Number.isFinite(line)) {
      this.choose.emit(line);
      return;
    }
    field.value = '';
    void this.#alertService.msg('请输入数字');
  }
}
