/*
 * Judges passwords and personal data by their form and, apart from a strength count, returns a
 * tagged result: success, or failure with a code from which the caller can pick its message.
 * pwdValidate stops at the first broken rule, so the order of its lines decides which code is
 * seen. memValidate is a table of rules, of which accountCheck builds on accountLength. Nothing is
 * remembered between calls.
 */
import { textWeight } from '@app/core/texts/text-weight';

export type PwdValErr = 'NotEmpty' | 'AccountSamePwd' | 'LengthErr' | 'NotBase' | 'Exsited' | 'NotOrderStr' | 'NotRepeat' | 'NotSame';
/**
 * The empty code is a refusal too, so callers must test result and not whether code is filled.
 */
export type MemberValidateErr =
  | ''
  | 'EMPTY'
  | 'RANGE'
  | 'INVALIDCHAR'
  | 'NOCHINESE'
  | 'FORMATERR'
  | 'NODIGIT'
  | 'IDCARDLEN'
  | 'NOMOBILE'
  | 'NOTEL'
  | 'NOCONCAT'
  | 'PASSWD'
  | 'NOSEC'
  | 'NOMAIL';

export type Validation<Code> = { result: 'success' } | { result: 'failure'; code: Code };
type MemberValidation = Validation<MemberValidateErr>;

/**
 * The literal type kept by as const lets this one object fit a Validation of whatever code type.
 */
const SUCCESS = { result: 'success' } as const;
const failure = <Code>(code: Code): Validation<Code> => ({ result: 'failure', code });
const check = (passed: boolean, code: MemberValidateErr): MemberValidation => (passed ? SUCCESS : failure(code));

const ORDERED = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz';
const ORDERED_BACKWARDS = 'zyxwvutsrqponmlkjihgfedcbaZYXWVUTSRQPONMLKJIHGFEDCBA9876543210';
/**
 * Compared as a whole and by case: 1qaz2wsx is refused, 1Qaz2wsx is not.
 */
const WEAK_PASSWORDS = [
  ...['qwerty', 'asdfgh', 'zxcvbn', 'qazwsx', '112233', '123321', 'aabbcc', 'abccba'],
  ...['abc123', '123abc', 'a12345', 'a123456', '1q2w3e', '1qaz2wsx', 'q1w2e3r4', 'password'],
  ...['password1', 'iloveyou', 'iloveyou1', 'welcome1', 'letmein1', '5201314', 'windows7', 'linux123'],
];

/** The password rule of registration, recovery and password change. `account` is what the password must not equal. */
export function pwdValidate(password: string, account: string): Validation<PwdValErr> {
  if (!password) return failure('NotEmpty');
  // Stands before the check for letters and digits, since a phone number has no letter and would
  // otherwise be reported as NotBase.
  if (password === account) return failure('AccountSamePwd');
  if (password.length < 6 || password.length > 15) return failure('LengthErr');
  if (!/^(?=.*\d)(?=.*[A-Za-z])[A-Za-z\d]+$/.test(password)) return failure('NotBase');
  if (WEAK_PASSWORDS.includes(password)) return failure('Exsited');
  // The password is refused when it is a piece of either sequence. As it holds a digit and a
  // letter by now, just runs across 9 and A are left, such as 789ABC or CBA987.
  if (ORDERED.includes(password) || ORDERED_BACKWARDS.includes(password)) return failure('NotOrderStr');
  return SUCCESS;
}

/**
 * Looks at the first character alone; FULL_NAME judges the rest.
 */
const NAME = /^[\u4e00-\ufa29]/;
const FULL_NAME = /^[\u4e00-\ufa29]{2,10}([·●.-][\u4e00-\ufa29]{2,9})?$/;
/**
 * An optional prefix such as +86-, an area code starting with 0, seven or eight digits, then an
 * optional extension of at least three. The next pattern caps the extension at seven.
 */
const TEL = /^([0+]\d{2,3}-)?0\d{2,3}-\d{7,8}(-\d{3,})?$/;
const TEL_WITH_SHORT_EXTENSION = /^([0+]\d{2,3}-)?0\d{2,3}-\d{7,8}(-\d{3,7})?$/;
const MAIL = /^[A-Za-z\d]([\w.-]*[A-Za-z\d])?@([A-Za-z\d][\w-]*[A-Za-z\d]\.)+[A-Za-z]{2,9}$/;

/** Rules for what users type about themselves. They only judge: each screen has its own message. */
export const memValidate = {
  accountLength(input: string, minLen: number, maxLen: number): MemberValidation {
    const weight = textWeight(input);
    return check(weight >= minLen && weight <= maxLen, 'RANGE');
  },
  accountCheck(input: string, minLen: number, maxLen: number): MemberValidation {
    // An empty input fails here too, as the pattern wants at least one sign.
    return /^[\w\u4e00-\u9fa5]+$/.test(input) ? memValidate.accountLength(input, minLen, maxLen) : failure('');
  },
  /** Refuses what looks like a phone or contact number. */
  accountNumber: (input: string): MemberValidation => check(!/\d{5}/.test(input), ''),
  checkSpechar: (input: string): MemberValidation => check(/^[A-Za-z\d\u4e00-\u9fa5]{2,14}$/.test(input), 'INVALIDCHAR'),
  isPasswd: (password: string, minLen: number, maxLen: number): MemberValidation =>
    check(/^[A-Za-z\d]*$/.test(password) && password.length >= minLen && password.length <= maxLen, 'PASSWD'),
  checkPasswdSec: (account: string, password: string): MemberValidation => check(account !== password, 'NOSEC'),
  /** A personal name, with at most one separator. */
  checkChinese(name: string): MemberValidation {
    if (!name) return failure('EMPTY');
    // The separators are tried one by one, so 张三·李四.王五 gets through the loop: split at either
    // sign, both parts have a fitting start and length. FULL_NAME then refuses it, as it allows
    // one separator.
    for (const separator of ['·', '●', '.', '-']) {
      const [first = '', second, more] = name.split(separator);
      if (second === undefined) continue;
      if (more !== undefined || !NAME.test(first) || !NAME.test(second)) return failure('INVALIDCHAR');
      if (first.length < 2 || first.length > 10 || second.length < 2 || second.length > 9) return failure('FORMATERR');
    }
    if (!NAME.test(name)) return failure('INVALIDCHAR');
    return check(FULL_NAME.test(name), 'NOCHINESE');
  },
  isIDCard(number: string): MemberValidation {
    if (!number) return failure('EMPTY');
    // X may stand at the end alone and counts towards the length: 17 digits and X make 18.
    if (!/^\d+[xX]?$/.test(number)) return failure('NODIGIT');
    return check(number.length === 15 || number.length === 18, 'IDCARDLEN');
  },
  isMobile: (number: string): MemberValidation => check(/^1\d{10}$/.test(number), 'NOMOBILE'),
  isTel: (number: string): MemberValidation => check(TEL.test(number), 'NOTEL'),
  isContact: (number: string): MemberValidation => check(/^1\d{10}$/.test(number) || TEL_WITH_SHORT_EXTENSION.test(number), 'NOCONCAT'),
  isMail: (address: string): MemberValidation => check(MAIL.test(address), 'NOMAIL'),
  /** How many of digits, capitals, small letters and other signs occur: 0 to 4. */
  passwdStrength: (password: string): number => [/\d/, /[A-Z]/, /[a-z]/, /[^A-Za-z\d]/].filter(kind => kind.test(password)).length,
};
