/*
 * Checks which notes the popup saves, what it says about them and when it closes. `open` fills the
 * component with a followed match and the given text, and the tests then tap its buttons as a user
 * would. The service accepts everything unless a test says otherwise after `open`.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';

import { MatchScoreService } from '../../data/match-score-service';
import { MatchFollowNoteComponent } from './match-follow-note';

describe('MatchFollowNoteComponent', () => {
  const alert = { closeDialog: vi.fn(), hideLoading: vi.fn(), loading: vi.fn(), msg: vi.fn() };
  const service = { userFollowMatchNote: vi.fn() };

  async function open(features = '') {
    // The resets give each row its own call counts. The operations have to answer promises, since
    // the component waits for `loading`.
    for (const operation of Object.values(alert)) operation.mockReset().mockResolvedValue(undefined);
    service.userFollowMatchNote.mockReset().mockResolvedValue({ isSuccess: true });
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alert },
        { provide: MatchScoreService, useValue: service },
      ],
    });
    const fixture = TestBed.createComponent(MatchFollowNoteComponent);
    const inputs = { followId: 7, homeName: '国安', awayName: '申花', raceType: 1, selHomeAway: 1, features };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const tap = async (text: string): Promise<void> => {
      [...page.querySelectorAll('button')].find(button => button.textContent.includes(text))!.click();
      await fixture.whenStable();
    };
    return { page, tap };
  }

  // The limit is a weight of 100, where a Chinese character counts 2 and a letter 1: 50 characters
  // just fit, and 51 make 102. Blanks are not trimmed and count as text.
  it.each([
    ['nothing', '', '请输入备注内容'],
    ['50 Chinese characters', '注'.repeat(50), '提交成功'],
    ['51 Chinese characters', '注'.repeat(51), '最多输入50个字'],
    ['100 letters', 'a'.repeat(100), '提交成功'],
    ['101 letters', 'a'.repeat(101), '最多输入50个字'],
    ['25 emoji', '⚽️'.repeat(25), '提交成功'],
    ['blanks', '  ', '提交成功'],
  ])('saves what fits: %s', async (_, text, message) => {
    const { tap } = await open(text);
    await tap('保存');
    expect(alert.msg).toHaveBeenCalledExactlyOnceWith(message, 'short');
    // Side 1 comes from `selHomeAway`. A text that is turned down must not close the popup, so no
    // call is expected for it.
    const saved = message === '提交成功' ? [[undefined, { homeAway: 1, features: text }]] : [];
    expect(alert.closeDialog.mock.calls).toEqual(saved);
  });

  it('stays open with the text when the server refuses its words', async () => {
    const { page, tap } = await open('加微信');
    // The code 'data' selects the message about the words; the server's own 'no' is not shown.
    service.userFollowMatchNote.mockResolvedValue({ isSuccess: false, errorCode: 'data', msg: 'no' });
    await tap('保存');
    expect(alert.msg).toHaveBeenCalledWith('内容含有敏感词，请修改！', 'short');
    expect(alert.closeDialog).not.toHaveBeenCalled();
    expect(page.querySelector('textarea')?.value).toBe('加微信');
  });

  it('deletes the text and the supported side', async () => {
    const { tap } = await open('主场');
    await tap('删除备注');
    // The arguments are the follow id, no side, no text, and 1 for deleting.
    expect(service.userFollowMatchNote).toHaveBeenCalledWith(7, 0, '', 1);
    expect(alert.closeDialog).toHaveBeenCalledWith(undefined, { homeAway: 0, features: '' });
  });
});
