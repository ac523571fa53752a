import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { Icon } from '@app/ui/icon/icon';
import { PageBar } from '@app/ui/page-bar/page-bar';

/** What the kinds of coupons are for. */
@Component({
  selector: 'coupon-rule-page',
  imports: [Icon, IonContent, IonHeader, PageBar],
  templateUrl: './coupon-rule-page.html',
  styleUrl: './coupon-rule-page.css',
})
export class CouponRulePage {}
