/*
 * Shows a message's time, to the minute, as a centred line.
 */
import { Component, input } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';

/** Over a message: when it came. */
@Component({
  selector: 'message-time',
  imports: [DateFormatPipe],
  template: `{{ time() | dateFormat: 'yyyy-MM-dd HH:mm' }}`,
  styles: `
    :host {
      display: block;
      padding: var(--k-4) 0 var(--k-2);
      font-size: var(--k-fs-meta);
      text-align: center;
      color: var(--k-text-3);
    }
  `,
})
export class MessageTime {
  /**
   * Parents must bind it, but may bind undefined, as expert replies can lack a reply time.
   */
  readonly time = input.required<number | string | undefined>();
}
