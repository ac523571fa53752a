/*
 * Pins which years labelYears keeps for runs of consecutive years, and at which positions
 * yearTexts then writes them.
 */
import { labelYears, yearTexts } from './year-labels';

const range = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, i) => from + i);

describe('years under market values', () => {
  it.each([
    [2015, 2019, [2015, 2016, 2017, 2018, 2019]],
    [2008, 2019, [2008, 2010, 2012, 2014, 2016, 2018, 2019]],
    [2007, 2019, [2007, 2009, 2011, 2013, 2015, 2017, 2019]],
    [1995, 2019, [1995, 1998, 2001, 2004, 2007, 2010, 2013, 2016, 2019]],
  ])('%i to %i', (from, to, labels) => {
    expect(labelYears(range(from, to))).toEqual(labels);
  });

  it('spreads them evenly over the values', () => {
    const texts = yearTexts(range(2007, 2019));
    // Thirteen values share seven labels, so label n lands at n * 12 / 6 = 2n; the values between
    // keep empty texts.
    expect(texts.flatMap((text, place) => (text ? [place] : []))).toEqual([0, 2, 4, 6, 8, 10, 12]);
    expect(yearTexts([2024, 2024])).toEqual(['', '2024']);
  });
});
