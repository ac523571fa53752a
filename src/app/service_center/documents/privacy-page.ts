/*
 * Shows the privacy policy, either as a page or as a dialog opened by openPrivacy. PolicyPage
 * decides by `modalId` whether going back closes the dialog or pops the page.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { companyOf } from './company';
import { PolicyPage } from './policy-page';
import { privacy } from './texts/privacy';

@Component({
  selector: 'privacy-page',
  imports: [IonContent, IonHeader, PageBar],
  templateUrl: './document-page.html',
  styleUrl: './document-page.css',
})
export class PrivacyPage extends PolicyPage {
  readonly #companies = inject(DEPLOYMENT).companies;
  protected readonly barTitle = '隐私政策';

  protected text(app: string): string {
    // The policy takes the company's full name; the short form is left unused here.
    return privacy(app, companyOf(app, this.#companies).name);
  }
}
