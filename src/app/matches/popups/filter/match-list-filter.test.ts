/*
 * Works the filter popup through its buttons, with both services mocked, and checks what reaches
 * `closeDialog` or stands on the page. Each test sets the server's answer before `open`, because
 * the component loads its options as soon as it is rendered.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';

import type { MatchFilterAnswer, MatchListFilter } from '../../data/match-records';
import { MatchScoreService } from '../../data/match-score-service';
import { MatchListFilterComponent } from './match-list-filter';

const filter: MatchListFilter = { game: 0, date: '2026-12-19', leagueIdList: [1], asiaList: [], bigsmallList: [], simple: 0 };
/**
 * Ids count from 1 in the order of the names, so the league that `filter` holds is the first one.
 * The line lists are absent, which the component has to take as empty.
 */
const answer = (...names: string[]): MatchFilterAnswer => ({
  code: '1',
  leagueList: names.map((name, place) => ({ id: place + 1, name, matchCount: 3, groupName: 'A' })),
});

describe('MatchListFilterComponent', () => {
  const alert = { closeDialog: vi.fn(), msg: vi.fn() };
  const service = { getMatchListFilterByDate: vi.fn() };

  async function open() {
    alert.closeDialog.mockReset().mockResolvedValue(undefined);
    alert.msg.mockReset();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alert },
        { provide: MatchScoreService, useValue: service },
      ],
    });
    const fixture = TestBed.createComponent(MatchListFilterComponent);
    fixture.componentRef.setInput('filterParams', filter);
    fixture.componentRef.setInput('raceType', 1);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    // Looks for the start of a button's text and waits until the tap has been rendered. A text
    // without a button throws and so fails the test.
    const tap = async (text: string): Promise<void> => {
      [...page.querySelectorAll('button')].find(button => button.textContent.trim().startsWith(text))!.click();
      await fixture.whenStable();
    };
    return { page, tap };
  }

  // League 1 is marked from the filter. Inverting leaves 2 and 3, the tap on '澳超' takes 2 away,
  // and 3 remains.
  it('answers the choice as it is marked', async () => {
    service.getMatchListFilterByDate.mockReset().mockResolvedValue(answer('阿甲', '澳超', '爱超'));
    const { tap } = await open();
    await tap('反选');
    await tap('澳超');
    await tap('确定');
    expect(alert.closeDialog).toHaveBeenCalledExactlyOnceWith(undefined, { ...filter, leagueIdList: [3] });
  });

  // Confirming without loaded options has no marks to translate, so the lists of the incoming
  // filter, here league 1, must come back unchanged.
  it('leaves the filter as it was when the leagues do not come', async () => {
    service.getMatchListFilterByDate.mockReset().mockRejectedValue({ errorCode: 'network_error', errorMsg: '网络异常' });
    const { page, tap } = await open();
    await vi.waitFor(() => expect(page.textContent).toContain('暂无筛选'));
    expect(alert.msg).toHaveBeenCalledWith('网络异常');
    await tap('确定');
    expect(alert.closeDialog).toHaveBeenCalledWith(undefined, filter);
  });

  it('drops an answer that a later choice has overtaken', async () => {
    let answerLate: (late: MatchFilterAnswer) => void = () => undefined;
    service.getMatchListFilterByDate.mockReset().mockResolvedValue(answer('全部的'));
    const { page, tap } = await open();
    // Holds back only the next request, the one for '精简'. The request after it gets the resolved
    // answer again.
    service.getMatchListFilterByDate.mockReturnValueOnce(new Promise(resolve => (answerLate = resolve)));
    await tap('精简');
    await tap('全部');
    // Arrives when the choice is already back at '全部'. The tap that follows lets the page settle
    // before its text is read, so a wrongly accepted answer would show.
    answerLate(answer('精简的'));
    await tap('全部');
    expect(page.querySelector('.k-chips')?.textContent).toContain('全部的');
  });
});
