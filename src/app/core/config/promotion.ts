import { signal } from '@angular/core';

/** The customer-service contact. The deployment record gives its defaults, the constant configuration completes it at start. */
export interface Promotion {
  tel: string;
  telStr: string;
  email: string;
  wxNumber: string;
  name: string;
  qrCode: string;
  time: string;
  /** While not 0, contact screens show their other block in place of the WeChat contact. */
  noWx: number;
  vd?: unknown;
  [field: string]: unknown;
}

const promotion = signal<Promotion>({
  tel: '',
  telStr: '',
  email: '',
  wxNumber: '',
  name: '',
  qrCode: '',
  time: '09:00~12:00 13:30~18:00',
  noWx: 1,
});

export const promotionDefaults = promotion.asReadonly();

/** What the servers leave out stays as it is known. */
export function completePromotion(fields: Partial<Promotion>): Promotion {
  const given = Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined && value !== null));
  promotion.update(known => ({ ...known, ...given }));
  return promotion();
}
