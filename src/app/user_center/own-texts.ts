import { memValidate } from '@app/account';

/** What the record holds where the user has given nothing. */
export const NOT_SET = '未设置';

/** The identity card is on record. */
export const isVerified = (idCard: string | undefined): boolean => !!idCard && idCard !== NOT_SET && idCard !== '未绑定';

/** Names made from a phone or account number are none that the user chose. */
export const chosenName = (name = ''): string => (memValidate.accountNumber(name).result === 'success' ? name : '');

export const maskedPhone = (phone = ''): string => phone.replace(/^(\d{3})\d{4}/, '$1****');
