/*
 * Renders the filter popup with a stubbed alert service and checks it from outside, by the texts
 * of its chips and by what it closes with. The table of cases covers which choices are offered and
 * lit for an input; the last test covers the way from taps to the answer.
 */
import { TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';

import type { AnalysisFilter } from './analysis-filter-base';
import { MatchAnalyzeFilterConfirmComponent } from './match-analyze-filter-confirm';

const OPT: AnalysisFilter = { number: 10, host: null, league: null, isPart: 0, type: 1 };
/**
 * Shared by the tests, so `open` resets it; otherwise calls of an earlier test would count in the
 * next.
 */
const closeDialog = vi.fn();

async function open(inputs: Record<string, unknown>) {
  closeDialog.mockReset().mockResolvedValue(undefined);
  TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: { closeDialog } }] });
  const fixture = TestBed.createComponent(MatchAnalyzeFilterConfirmComponent);
  // Set before the first wait, so that the first drawing already has them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Joined in page order, so the expected strings check the order of the chips too.
  const texts = (selector: string): string => [...page.querySelectorAll(selector)].map(one => one.textContent.trim()).join(' ');
  // Takes the first button with exactly this text, so it suits texts that occur once: "全部" would
  // always hit the competition row. A text that is not there throws.
  const tap = async (text: string): Promise<void> => {
    [...page.querySelectorAll('button')].find(button => button.textContent.trim() === text)!.click();
    await fixture.whenStable();
  };
  return { texts, tap };
}

// After the inputs come all chips, then the lit ones. With type 2 the count of 10 has no chip, so
// nothing is lit in the last row and two texts remain instead of three. The last case leaves out
// `qiuFlag`, whose default of 1 keeps the conference row away.
it.each([
  ['the technical comparison', { opt: OPT }, '全部 本赛事 全部 相同主客 10场 15场 20场', '全部 全部 10场'],
  ['meetings and form', { opt: { ...OPT, type: 3, league: 2 } }, '全部 本赛事 非友谊赛 全部 相同主客 10场 15场 20场', '非友谊赛 全部 10场'],
  ['a count that is not offered', { opt: { ...OPT, type: 2 } }, '全部 本赛事 全部 相同主客 全部 15场 20场', '全部 全部'],
  [
    'basketball with conferences',
    { opt: { ...OPT, isPart: 1 }, qiuFlag: 2, needPart: 1 },
    '全部 本赛事 全部 相同主客 全部 同联盟 不同联盟 10场 15场 20场',
    '全部 全部 同联盟 10场',
  ],
  ['football with conferences', { opt: OPT, needPart: 1 }, '全部 本赛事 全部 相同主客 10场 15场 20场', '全部 全部 10场'],
])('offers what %s needs', async (_, inputs, choices, chosen) => {
  const { texts } = await open(inputs);
  expect(texts('.k-chip')).toBe(choices);
  expect(texts('.k-chip.is-on')).toBe(chosen);
});

it('answers the choice and leaves the record it was given', async () => {
  const opt = { ...OPT };
  const { tap } = await open({ opt });
  await tap('本赛事');
  await tap('20场');
  await tap('确认');
  expect(closeDialog).toHaveBeenCalledExactlyOnceWith('', { opt: { ...OPT, league: 1, number: 20 } });
  // The popup edits a copy; a write into the caller's object would show up here.
  expect(opt).toEqual(OPT);
});
