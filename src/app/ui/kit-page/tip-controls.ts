/*
 * Gives its template a fixed waiting state, with 54 left and sending barred, and a send function
 * that succeeds at once.
 */
import { Component } from '@angular/core';

import { CodeButton } from '../fields/code-button';
import { TextField } from '../fields/text-field';
import { Icon } from '../icon/icon';

@Component({ selector: 'tip-controls', imports: [CodeButton, Icon, TextField], templateUrl: './tip-controls.html' })
export class TipControls {
  protected readonly wait = { canSend: false, leftTime: 54 };
  protected readonly send = (): Promise<void> => Promise.resolve();
}
