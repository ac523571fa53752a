import type { HomeAdItem, HomeModule, HomeModuleConfig } from './records';

/** The kinds of blocks that pages look for by themselves. */
export const ModuleStyle = {
  tips: 4,
  experts: 5,
  quickMessages: 7,
  quickEntries: 8,
  matches: 11,
  interpretations: 13,
  raceTabs: 20,
  redHot: 65,
  quickEntryTitle: 71,
  models: 73,
} as const;

const SHOWN_EXPERTS = 7;

/** By what experts are ranked, as headings say it. */
const RANKINGS: Readonly<Record<number, [word: string, sentence: string] | undefined>> = {
  1: ['命中', '近期命中率最高的专家'],
  2: ['回报', '近期回报率最高的专家'],
  3: ['带红', '近期带红人数最高的专家'],
  4: ['专家实力', '近1个月实力强的专家'],
};

export const rankingOf = (sortType = 2): { word: string; sentence: string } => {
  const [word, sentence] = RANKINGS[sortType] ?? ['回报', '近期回报率最高的专家'];
  return { word, sentence };
};

export const styleOf = ({ clientModuleResult }: HomeModule): number => clientModuleResult.moduleStyle;

/** The blocks as they are drawn: seven experts at most, and no way to the data models where those are switched off. */
export function shapeModules(modules: readonly HomeModule[], showModelData: boolean): HomeModule[] {
  return modules.map(module => {
    const style = styleOf(module);
    if (style === ModuleStyle.experts || style === ModuleStyle.redHot) {
      const experts = module.experts?.filter(({ id }) => id !== 0).slice(0, SHOWN_EXPERTS);
      return { ...module, sortType: module.sortType || 2, experts };
    }
    if (style !== ModuleStyle.models || showModelData) return module;
    return { ...module, clientModuleAdResultList: module.clientModuleAdResultList?.filter(({ firstTitle }) => firstTitle !== '模型推荐') };
  });
}

/** What a page draws apart from its list of blocks. */
export interface PagePieces {
  quickMessages?: HomeAdItem[];
  quickEntries?: HomeAdItem[];
  quickEntryTitle?: HomeAdItem;
  matches?: HomeModule;
}

/** Of several blocks of a kind the last one counts. */
export function pagePieces(modules: readonly HomeModule[]): PagePieces {
  const last = (style: number): HomeModule | undefined => modules.filter(module => styleOf(module) === style).at(-1);
  return {
    quickMessages: last(ModuleStyle.quickMessages)?.clientModuleAdResultList,
    quickEntries: last(ModuleStyle.quickEntries)?.clientModuleAdResultList,
    quickEntryTitle: last(ModuleStyle.quickEntryTitle)?.clientModuleAdResultList?.[0],
    matches: last(ModuleStyle.matches),
  };
}

/** The tabs that choose the sport of the tips (1) or of the interpretations (2). */
export const raceTabsOf = (modules: readonly HomeModule[] | undefined, of: 1 | 2): HomeModuleConfig | undefined =>
  modules?.filter(module => styleOf(module) === ModuleStyle.raceTabs && module.clientModuleResult.raceType === of).at(-1)
    ?.clientModuleResult;

/** The same blocks with one of them changed. */
export const withModule = (
  modules: readonly HomeModule[] | undefined,
  id: number,
  change: (module: HomeModule) => HomeModule,
): readonly HomeModule[] | undefined => modules?.map(module => (module.clientModuleResult.id === id ? change(module) : module));

/** The tab that a block stands on now. */
export function withChosenTab(module: HomeModule, defaultSort: number): HomeModule {
  const { clientModuleResult } = module;
  return { ...module, clientModuleResult: { ...clientModuleResult, tjPlanSortTab: { ...clientModuleResult.tjPlanSortTab, defaultSort } } };
}

/**
 * The blocks that hang under a block with tabs, replaced by those of another tab. An answer without blocks changes nothing:
 * the tabs, which the blocks themselves draw, would be gone with them.
 */
export function replaceChildren(
  modules: readonly HomeModule[],
  parentId: number,
  tab: number,
  children: readonly HomeModule[] | undefined,
): readonly HomeModule[] {
  const parent = modules.findIndex(({ clientModuleResult }) => clientModuleResult.id === parentId);
  if (parent < 0 || !children?.length) return modules;
  const isChild = ({ clientModuleResult }: HomeModule): boolean => clientModuleResult.parentModuleId === parentId;
  const first = modules.findIndex(isChild);
  const start = first < 0 ? parent + 1 : first;
  const length = first < 0 ? 0 : modules.slice(first).findIndex(module => !isChild(module));
  const end = length < 0 ? modules.length : start + length;
  // The answer needn't say where they belong; the next choice has to find them.
  const placed = children.map(child => ({ ...child, clientModuleResult: { ...child.clientModuleResult, parentModuleId: parentId } }));
  return [...modules.slice(0, start), ...placed, ...modules.slice(end)].map(module =>
    module.clientModuleResult.id === parentId ? withChosenTab(module, tab) : module,
  );
}
