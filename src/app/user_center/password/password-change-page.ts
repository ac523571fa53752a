import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { UserCenterService } from '@app/core/user-center/user-center-service';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { PasswordSetStepComponent } from './password-set-step';
import { PasswordVerifyStepComponent } from './password-verify-step';

/** Sets or changes the login password, after a code sent to the user's phone. */
@Component({
  selector: 'password-change-page',
  imports: [IonContent, IonHeader, PageBar, PasswordSetStepComponent, PasswordVerifyStepComponent],
  template: `
    <ion-header class="k-head"><page-bar /></ion-header>
    <ion-content class="is-plain">
      @if (step() === 1) {
        <password-verify-step (nextStep)="step.set($event)" />
      } @else {
        <password-set-step />
      }
    </ion-content>
  `,
})
export class PasswordChangePage implements OnInit {
  readonly #service = inject(UserCenterService);

  /** Another page has just checked a code, which is kept for this one. */
  readonly passwordCheckCode = input<string>();
  protected readonly step = signal(1);

  ngOnInit(): void {
    if (this.passwordCheckCode()) this.step.set(2);
    else this.#service.clearPasswordVerifyCodeCache();
  }
}
