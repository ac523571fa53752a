import { Component, input, output } from '@angular/core';

import { RfcDirective } from '@app/core/statistics/rfc';
import { TextField } from '@app/ui/fields/text-field';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';

import { PayPlatform } from '../payments/payment-types';
import { cardEnd, cardKind, type ChargeForm } from './charge-form';

interface ChannelText {
  icon: IconName;
  name: string;
  /** In the statistics. */
  type: string;
  note?: string;
}

const CHANNELS: Record<number, ChannelText> = {
  [PayPlatform.alipay]: { icon: 'logo-alipay', name: '支付宝', type: '支付宝', note: '有支付宝就能支付，安全便捷' },
  [PayPlatform.wechat]: { icon: 'logo-wechat', name: '微信支付', type: '微信', note: '安全快捷，微信用户首选' },
  [PayPlatform.bankCard]: { icon: 'card-outline', name: '银行卡支付', type: '银行卡' },
};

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

  protected readonly channels = CHANNELS;
  protected readonly bankCard = PayPlatform.bankCard;
  protected readonly end = cardEnd;
  protected readonly kind = cardKind;
}
