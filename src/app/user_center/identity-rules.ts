import { memValidate } from '@app/account';

const passes = (verdict: { result: string }): boolean => verdict.result === 'success';

/** What is wrong with the name and number of an identity card; nothing when they may be right. */
export function identityComplaint(name: string, idCard: string): string | undefined {
  if (!passes(memValidate.checkChinese(name)) || !passes(memValidate.accountLength(name, 4, 20))) return '姓名为2-10个汉字';
  return passes(memValidate.isIDCard(idCard)) ? undefined : '身份证号错误';
}

export const isCode = (text: string): boolean => passes(memValidate.accountLength(text, 6, 6));
export const isMobile = (text: string): boolean => passes(memValidate.isMobile(text));
