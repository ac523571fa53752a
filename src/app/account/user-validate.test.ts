/*
 * Checks the rules against tables of input and expected outcome. A helper folds both kinds of
 * answer into one string, ok or the error code, so that passwords and personal data can be judged
 * in the same way.
 */
import { memValidate, pwdValidate } from './user-validate';

/**
 * An empty code is a failure like the others, so success needs a word of its own to be told from
 * it.
 */
const outcome = (answer: { result: string; code?: string }): string | undefined => (answer.result === 'success' ? 'ok' : answer.code);

describe('pwdValidate', () => {
  // The same phone number is the account in all rows. 789ABC is a run because capitals follow 9 in
  // the ordered signs, while 789abc passes, as the capitals lie between 9 and a.
  it.each([
    ['', 'NotEmpty'],
    ['13800000001', 'AccountSamePwd'],
    ['a1b2c', 'LengthErr'],
    ['a1b2c3d4e5f6g7h8', 'LengthErr'],
    ['kickof', 'NotBase'],
    ['802461', 'NotBase'],
    ['kick 0ff', 'NotBase'],
    ['1qaz2wsx', 'Exsited'],
    ['789ABC', 'NotOrderStr'],
    ['CBA987', 'NotOrderStr'],
    ['789abc', 'ok'],
    ['kickoff26', 'ok'],
  ])('judges %s: %s', (password, expected) => expect(outcome(pwdValidate(password, '13800000001'))).toBe(expected));
});

describe('memValidate', () => {
  // Taking the methods out of the object works because accountCheck calls accountLength through
  // memValidate and not through this.
  const { accountLength, accountCheck, accountNumber, checkChinese, isIDCard, isMobile, isTel, isContact, isMail, passwdStrength } =
    memValidate;

  // The answers are worked out while the table is built, before a test runs; the first column is
  // there to name the row.
  it.each([
    ['two Chinese characters weigh 4', accountLength('张三', 4, 20), 'ok'],
    ['one weighs too little', accountLength('张', 4, 20), 'RANGE'],
    ['seven digits are no code', accountLength('1234567', 6, 6), 'RANGE'],
    ['an account may hold _', accountCheck('qiu_mi', 4, 14), 'ok'],
    ['but no blank', accountCheck('qiu mi', 4, 14), ''],
    ['and must not be too long', accountCheck('一二三四五六七八', 4, 14), 'RANGE'],
    ['a phone number is no nickname', accountNumber('13800000001'), ''],
    ['four digits in a row are fine', accountNumber('1234a5678'), 'ok'],
    ['name', checkChinese('张三'), 'ok'],
    ['name with a separator', checkChinese('买买提·艾合提'), 'ok'],
    ['no name', checkChinese(''), 'EMPTY'],
    ['one character', checkChinese('张'), 'NOCHINESE'],
    ['eleven characters', checkChinese('一二三四五六七八九十一'), 'NOCHINESE'],
    ['separator first', checkChinese('·张三'), 'INVALIDCHAR'],
    ['two separators', checkChinese('张三·李四·王五'), 'INVALIDCHAR'],
    ['short second part', checkChinese('张三·李'), 'FORMATERR'],
    ['Latin letter', checkChinese('张三a'), 'NOCHINESE'],
    ['id with X', isIDCard('44030019900101001X'), 'ok'],
    ['X in the middle', isIDCard('4403001990010X0011'), 'NODIGIT'],
    ['16 digits', isIDCard('4403001990010100'), 'IDCARDLEN'],
    ['mobile', isMobile('13800000001'), 'ok'],
    ['mobile with a digit too many', isMobile('138000000012'), 'NOMOBILE'],
    ['not a mobile', isMobile('23800000001'), 'NOMOBILE'],
    ['landline', isTel('+86-0755-12345678-1234'), 'ok'],
    ['landline without area', isTel('12345678'), 'NOTEL'],
    ['contact with a long extension', isContact('0755-12345678-12345678'), 'NOCONCAT'],
    ['mail', isMail('fan.club@mail.example.com'), 'ok'],
    ['mail without a domain', isMail('fan@com'), 'NOMAIL'],
  ])('%s', (_, answer, expected) => expect(outcome(answer)).toBe(expected));

  // map also passes the index and the array, which passwdStrength ignores.
  it('counts the kinds of signs in a password', () => expect(['', 'abc', 'aB1!'].map(passwdStrength)).toEqual([0, 1, 4]));
});
