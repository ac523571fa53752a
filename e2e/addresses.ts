import type { Page } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';
import type { RouteEntry } from '../src/app/core/navigation/pages.ts';
import { onTop } from './app.ts';

/** The address of a page, with ids that exist for whatever it may show. */
export function addressOf(key: string, { routerLink = '', isTab, routerParams = {} }: RouteEntry, { world }: RunningStandIn): string {
  const { sports, tips, articles, experts } = world;
  const sport = /bk/i.test(key) || /^(LeagueTabs|TeamsTabs)/.test(key) ? 2 : 1;
  const match = sports.listOf(sports.today, sport).find(one => sports.isOn(one) && !one.league.tier);
  if (!match) throw new Error('No match in play');
  const ids: Record<string, unknown> = {
    matchId: match.matchId,
    leagueId: match.league.id,
    teamId: match.home.id,
    playerId: sports.squad(match.home)[0]?.id,
    expertId: experts.all[0]?.id,
    planId: tips.recent(1)[0]?.planNo,
    qiuFlag: sport,
    type: 1,
  };
  const id = /plan/i.test(key)
    ? ids['planId']
    : /team/i.test(key)
      ? ids['teamId']
      : /player/i.test(key)
        ? ids['playerId']
        : articles.recent(1)[0]?.id;
  const given = Object.fromEntries(Object.entries(routerParams).filter(([, value]) => value !== undefined && value !== ''));
  const params: Record<string, unknown> = { id, tab: 1, ...ids, ...given };
  const path = routerLink.replace(/^\/?/, isTab ? '/tabs/' : '/').replace(/\{(\w+)\}/g, (_, name: string) => String(params[name] ?? 1));
  const rest = Object.entries(params).filter(
    ([name]) => !isTab && !routerLink.includes(`{${name}}`) && (name in routerParams || name in ids || name === 'id'),
  );
  return path + rest.map(([name, value]) => `;${name}=${encodeURIComponent(String(value))}`).join('');
}

/**
 * Goes to an address, without what the page before may still ask the user. False when no other page came on top; one that goes
 * back at once, for want of an answer, did come.
 */
export function open(page: Page, address: string): Promise<boolean> {
  return onTop(page).evaluate(async (top, hash) => {
    document.querySelectorAll<HTMLElement & { dismiss?: () => void }>('ion-modal, ion-alert').forEach(dialog => dialog.dismiss?.());
    if (decodeURIComponent(location.hash) === '#' + decodeURIComponent(hash)) return true;
    const isLeft = (): boolean => [...document.querySelectorAll('ion-router-outlet > .ion-page:not(.ion-page-hidden)')].at(-1) !== top;
    return new Promise<boolean>(resolve => {
      // One that goes back at once is there for a moment only.
      new MutationObserver((_, watch) => {
        if (!isLeft()) return;
        watch.disconnect();
        resolve(true);
      }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['class'] });
      setTimeout(() => resolve(isLeft()), 20_000);
      location.hash = hash;
    });
  }, address);
}
