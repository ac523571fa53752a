/*
 * Shows the service agreement, with the company that runs the app filled in. The app's name comes
 * from DocumentPage, the company from the deployment by that name, and closing from PolicyPage.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { companyOf } from './company';
import { PolicyPage } from './policy-page';
import { protocol } from './texts/protocol';

@Component({
  selector: 'protocol-page',
  imports: [IonContent, IonHeader, PageBar],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class ProtocolPage extends PolicyPage {
  readonly #companies = inject(DEPLOYMENT).companies;
  protected readonly barTitle = '服务协议';

  protected text(app: string): string {
    // For an app with its own entry both are the same; for the default, `short` lacks the ending
    // such as 有限公司.
    const { name, short } = companyOf(app, this.#companies);
    return protocol(app, name, short);
  }
}
