import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { Icon } from '@app/ui/icon/icon';

import { DocumentPage } from './document-page';
import { goldProtocol } from './texts/gold-protocol';

@Component({
  selector: 'gold-protocol-page',
  imports: [IonContent, IonHeader, Icon],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class GoldProtocolPage extends DocumentPage {
  protected readonly barTitle = '金币服务协议';
  protected readonly text = goldProtocol;
}
