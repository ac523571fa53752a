/*
 * Catches clicks within the host, finds the link around the clicked element and chooses between a
 * page of the app, the browser and the link's default action. The choice rests on the configured
 * domain and on a list of rules, which starts as the built-in ones and may be replaced once the
 * configuration arrives.
 */
import { Directive, inject } from '@angular/core';

import { AutoConfigService, type LinkRule } from '@app/core/browser/auto-config-service';
import { DEPLOYMENT } from '@app/core/config/deployment';
import { NavService } from '@app/core/navigation/nav-service';
import { RootService } from '@app/core/root/root-service';

const BUILT_IN: LinkRule[] = [
  { reg: '/#/public/expertHome/(\\d*)', router: 'ExpertHomePage', match: [1], param: ['expertId'] },
  { reg: '/#/tjInterpretation/(\\d*)', router: 'JieduDetailPage', match: [1], param: ['id'] },
];

/** On text from the server: its links open pages of the app or the browser, never in place of the app. */
@Directive({ selector: '[skip]', host: { '(click)': 'onSkip($event)' } })
export class SkipLinkDirective {
  readonly #deployment = inject(DEPLOYMENT);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  #rules = BUILT_IN;

  constructor() {
    // Clicks before the answer use the built-in rules, and they stay in force if the request fails
    // or the answer is no array.
    inject(AutoConfigService)
      .getRegularConfig()
      .then(rules => (this.#rules = Array.isArray(rules) ? rules.filter(isSound) : BUILT_IN))
      .catch(() => undefined);
  }

  protected onSkip(event: Event): void {
    const url = (event.target as Element).closest('a')?.href;
    if (!url) return;
    const { webDomain } = this.#deployment;
    const isOwn = !!webDomain && url.toLowerCase().includes(webDomain.toLowerCase());
    // Links containing the own domain skip the rules and go to the browser.
    const page = isOwn ? undefined : this.#pageOf(url);
    if (page) this.#nav.openPage(page.key, page.params).catch((error: unknown) => console.error(error));
    else if (isOwn || !/localhost/i.test(url)) this.#root.openBrowser(url);
    else return;
    event.preventDefault();
    // What the text stands in may open something of its own.
    event.stopPropagation();
  }

  #pageOf(url: string): { key: string; params: Record<string, string | undefined> } | undefined {
    // The first rule that fits wins. For a path ending in expertHome/123, group 1 is "123" and
    // becomes expertId. A name without a matching group number gets undefined.
    for (const { reg, router, match = [], param = [] } of this.#rules) {
      const found = new RegExp(reg).exec(url);
      if (found && param.length >= match.length && found.length >= match.length)
        return { key: router, params: Object.fromEntries(param.map((name, i) => [name, found[match[i] ?? -1]])) };
    }
    return undefined;
  }
}

/** One broken rule must not take the others along. */
function isSound({ reg }: LinkRule): boolean {
  // The constructor throws on a malformed pattern, which would otherwise happen in the middle of a
  // click.
  try {
    return !!new RegExp(reg);
  } catch {
    return false;
  }
}
