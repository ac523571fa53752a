import { Component, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { Icon } from '@app/ui/icon/icon';

/** What the screens around logging in share: the lit pitch with a way back, and the sheet with the form. */
@Component({
  selector: 'login-frame',
  imports: [Icon, IonContent],
  template: `
    <ion-content class="is-plain">
      <div class="k-login page">
        <button class="k-icon-btn back" type="button" aria-label="返回" (click)="back.emit()"><k-icon name="chevron-back" /></button>
        <div class="k-night is-live k-kickoff">
          <div class="k-pitch"><k-icon name="football" /></div>
        </div>
        <div class="k-login-body"><ng-content /></div>
      </div>
    </ion-content>
  `,
  styleUrl: './login-frame.css',
})
export class LoginFrame {
  readonly back = output();
}
