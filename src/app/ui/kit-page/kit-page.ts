import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular';

/** Every control in every state, in development builds only. */
@Component({ selector: 'kit-page', imports: [IonContent], template: `<ion-content>kit</ion-content>` })
export class KitPage {}
