/*
 * Gives the shared document template its title and text for the expert service agreement that
 * BottomProtocolComponent links to for types 1 and 4.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { DocumentPage } from './document-page';
import { formalExpertProtocol } from './texts/formal-expert-protocol';

@Component({
  selector: 'formal-expert-protocol-page',
  imports: [IonContent, IonHeader, PageBar],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class FormalExpertProtocolPage extends DocumentPage {
  /**
   * Set after the base class's own fields, which works because DocumentPage computes the title
   * lazily.
   */
  protected readonly barTitle = '专家解读及推荐服务协议';
  protected readonly text = formalExpertProtocol;
}
