/*
 * Fills the shared document page with the coin agreement, the one linked when buying coins. Name,
 * lines and way back come from DocumentPage.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { DocumentPage } from './document-page';
import { goldProtocol } from './texts/gold-protocol';

@Component({
  selector: 'gold-protocol-page',
  imports: [IonContent, IonHeader, PageBar],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class GoldProtocolPage extends DocumentPage {
  protected readonly barTitle = '金币服务协议';
  /**
   * Runs again whenever the chosen app name changes, as `lines` is computed from it.
   */
  protected readonly text = goldProtocol;
}
