/*
 * Tests how the home page's blocks are reshaped: children of a block with tabs replaced, experts
 * and models trimmed, and the last block of a kind picked. Blocks are built from little more than
 * an id, a style and a parent, and the order of ids tells whether they stand in the right place.
 */
import { pagePieces, raceTabsOf, replaceChildren, shapeModules } from './modules';
import type { HomeModule } from './records';

const module = (id: number, moduleStyle: number, parentModuleId?: number, rest: Partial<HomeModule> = {}): HomeModule => ({
  clientModuleResult: { id, moduleStyle, parentModuleId },
  ...rest,
});
const expert = (id: number) => ({ id, memberId: id, nickName: `${id}` });
const ids = (modules: readonly HomeModule[]) => modules.map(({ clientModuleResult }) => clientModuleResult.id);

describe('replaceChildren', () => {
  const tabs = module(1, 20);
  // These name no parent. replaceChildren has to write it in, or the second choice would find no
  // children and put 8 and 9 there twice.
  const fresh = [module(8, 5), module(9, 13)];

  it.each([
    ['between other blocks', [module(0, 7), tabs, module(2, 5, 1), module(3, 13, 1), module(4, 67)], [0, 1, 8, 9, 4]],
    ['at the end of the page', [tabs, module(2, 5, 1)], [1, 8, 9]],
    ['where there were none', [tabs, module(4, 67)], [1, 8, 9, 4]],
    ['of a block that is gone', [module(4, 67)], [4]],
  ])('puts the blocks of another tab %s', (_, page, expected) => {
    // Chosen twice, they stand there once.
    const changed = replaceChildren(replaceChildren(page, 1, 1, fresh), 1, 2, fresh);
    expect(ids(changed)).toEqual(expected);
    // The second call chose tab 2, so that one has to stand. The page without block 1 has nothing
    // to check.
    if (page.includes(tabs))
      expect(changed.find(one => one.clientModuleResult.id === 1)?.clientModuleResult.tjPlanSortTab?.defaultSort).toBe(2);
    // The block is shared by several cases, so the change must be made on a copy.
    expect(tabs.clientModuleResult.tjPlanSortTab).toBeUndefined();
  });

  it('keeps everything when the other tab has no blocks', () => {
    const page = [tabs, module(2, 5, 1)];
    // The very same array comes back, not an equal one.
    expect(replaceChildren(page, 1, 2, [])).toBe(page);
  });
});

it('draws seven experts, ranked by their returns unless the server says otherwise, and no way to models that are off', () => {
  // Entries with id 0 are dropped before the cut to seven: ten less two leaves eight, and expert 8
  // falls off. The sortType of 0 below counts as not set and becomes 2.
  const people = [0, 1, 2, 0, 3, 4, 5, 6, 7, 8].map(expert);
  const ads = ['a', '模型推荐', 'b'].map((firstTitle, id) => ({ id, firstTitle }));
  const page = [module(1, 5, undefined, { experts: people, sortType: 0 }), module(2, 73, undefined, { clientModuleAdResultList: ads })];
  const [experts, models] = shapeModules(page, false);
  expect([experts?.sortType, experts?.experts?.map(({ id }) => id)]).toEqual([2, [1, 2, 3, 4, 5, 6, 7]]);
  expect(models?.clientModuleAdResultList?.map(({ firstTitle }) => firstTitle)).toEqual(['a', 'b']);
  expect(shapeModules(page, true)[1]?.clientModuleAdResultList).toHaveLength(3);
});

it('takes the last of several blocks of a kind', () => {
  const entry = (id: number) => ({ clientModuleAdResultList: [{ id }] });
  const page = [module(1, 8, undefined, entry(1)), module(2, 8, undefined, entry(2))];
  expect(pagePieces(page).quickEntries).toEqual([{ id: 2 }]);
  const tips = { clientModuleResult: { id: 3, moduleStyle: 20, raceType: 1 } };
  // Tabs for sport choice 1 must not be found when 2 is asked for.
  expect([raceTabsOf([tips], 1)?.id, raceTabsOf([tips], 2)]).toEqual([3, undefined]);
});
