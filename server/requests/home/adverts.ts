import type { HomeAdItem, HomeModule } from '../../../src/app/home/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { Sport } from '../../world/leagues.ts';
import { moduleId } from './module-ids.ts';

type Target = Pick<HomeAdItem, 'redirectType' | 'inner' | 'toId' | 'responseRecommend'>;

/** Leads to a page of the app by its key. */
export const keyed = (key: string, params?: object): Target => {
  const target = JSON.stringify({ page: key, params });
  return { redirectType: 46, toId: target, responseRecommend: target };
};
/** Leads to a page of the app by its number. */
export const numbered = (inner: number): Target => ({ redirectType: 1, inner });
/** Leads to what the value names. */
export const named = (redirectType: number, value: number): Target => ({ redirectType, toId: value, responseRecommend: value });

/** A block of pictures that say where they lead. */
export const pictures = (moduleStyle: number, sport: Sport, items: [name: string, target: Target][]): HomeModule => ({
  clientModuleResult: { id: moduleId(moduleStyle, sport, 6), moduleStyle },
  clientModuleAdResultList: items.map(([name, target], place) => ({
    id: place + 1,
    firstTitle: name,
    picUrl: pictureUrl('banner', name),
    ...target,
  })),
});

/** The round entries in a row, by the ionicon they show. */
export const entries = (items: [name: string, icon: string, target: Target][]): HomeAdItem[] =>
  items.map(([firstTitle, icon, target], place) => ({ id: place + 1, firstTitle, picUrl: pictureUrl('entry', icon), ...target }));
