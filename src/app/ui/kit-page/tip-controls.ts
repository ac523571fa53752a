import { Component } from '@angular/core';

import { Icon } from '../icon/icon';

@Component({ selector: 'tip-controls', imports: [Icon], templateUrl: './tip-controls.html' })
export class TipControls {}
