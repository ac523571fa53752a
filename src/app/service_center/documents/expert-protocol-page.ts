/*
 * Supplies a bar title and a text to DocumentPage, which puts the app's name into both and splits
 * the text into lines for the shared template.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { PageBar } from '@app/ui/page-bar/page-bar';

import { DocumentPage } from './document-page';
import { expertProtocol } from './texts/expert-protocol';

@Component({
  selector: 'expert-protocol-page',
  imports: [IonContent, IonHeader, PageBar],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class ExpertProtocolPage extends DocumentPage {
  protected readonly barTitle = '战绩红人付费推荐协议';
  /**
   * The function itself, not its result: DocumentPage calls it with the app's name.
   */
  protected readonly text = expertProtocol;
}
