import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { Icon } from '@app/ui/icon/icon';

import { companyOf } from './company';
import { PolicyPage } from './policy-page';
import { protocol } from './texts/protocol';

@Component({
  selector: 'protocol-page',
  imports: [IonContent, IonHeader, Icon],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class ProtocolPage extends PolicyPage {
  readonly #companies = inject(DEPLOYMENT).companies;
  protected readonly barTitle = '服务协议';

  protected text(app: string): string {
    const { name, short } = companyOf(app, this.#companies);
    return protocol(app, name, short);
  }
}
