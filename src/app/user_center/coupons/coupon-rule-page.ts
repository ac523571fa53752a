import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { NavPopDirective } from '@app/core/navigation/nav-links';
import { Icon } from '@app/ui/icon/icon';

/** What the kinds of coupons are for. */
@Component({
  selector: 'coupon-rule-page',
  imports: [IonHeader, IonContent, Icon, NavPopDirective],
  templateUrl: './coupon-rule-page.html',
  styleUrl: './coupon-rule-page.css',
})
export class CouponRulePage {}
