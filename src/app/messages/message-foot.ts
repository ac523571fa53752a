import { Component } from '@angular/core';

import { Icon } from '@app/ui/icon/icon';

/** The last line of a message that leads somewhere. */
@Component({
  selector: 'message-foot',
  imports: [Icon],
  template: `<ng-content /><k-icon name="chevron-forward" />`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      margin-top: var(--k-3);
      padding-top: var(--k-2);
      border-top: 1px solid var(--k-line);
      font-size: var(--k-fs-note);
      color: var(--k-brand);
    }
  `,
})
export class MessageFoot {}
