import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { Icon } from '@app/ui/icon/icon';

import { DocumentPage } from './document-page';
import { pushProtocol } from './texts/push-protocol';

@Component({
  selector: 'push-protocol-page',
  imports: [IonContent, IonHeader, Icon],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class PushProtocolPage extends DocumentPage {
  protected readonly barTitle = '专家包月私推服务协议';
  protected readonly text = pushProtocol;
}
