import { Component, input, output } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';
import { TextField } from '@app/ui/fields/text-field';
import { Icon } from '@app/ui/icon/icon';

import { PayPlatform, PLATFORMS } from '../payments/payment-types';
import { cardEnd, cardKind, type ChargeForm } from './charge-form';

/** The payment channels of a top-up; the bank card's row also shows the card or asks for its number. */
@Component({
  selector: 'charge-channels',
  imports: [Icon, RfcDirective, TextField],
  templateUrl: './charge-channels.html',
  styleUrl: './charge-channels.css',
})
export class ChargeChannels {
  readonly form = input.required<ChargeForm>();
  readonly choose = output<number>();
  readonly manage = output();

  protected readonly channels = PLATFORMS;
  protected readonly bankCard = PayPlatform.bankCard;
  protected readonly end = cardEnd;
  protected readonly kind = cardKind;
}
