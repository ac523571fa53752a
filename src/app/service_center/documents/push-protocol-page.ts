/*
 * Joins the text for subscribing to an expert with the shared document page, which does the
 * naming, the splitting into lines and the navigation.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { DocumentPage } from './document-page';
import { pushProtocol } from './texts/push-protocol';

@Component({
  selector: 'push-protocol-page',
  imports: [IonContent, IonHeader, PageBar],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class PushProtocolPage extends DocumentPage {
  protected readonly barTitle = '专家包月私推服务协议';
  /**
   * Must accept the app's name and return text in the marks that readDocument knows.
   */
  protected readonly text = pushProtocol;
}
