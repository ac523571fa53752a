/*
 * Feeds the header's tab strip, its search placeholder and its message tip. The tabs and the
 * selected one come from the page, and a choice goes back to it as an output. Two things run on
 * timers: the tip appears and disappears again while the page is shown, and the proposed search
 * word is fetched shortly after each counted refresh.
 */
import { Component, computed, effect, inject, input, output, signal } from '@angular/core';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import { RootService } from '@app/core/root/root-service';
import { whileShown } from '@app/core/screens/shown-page';
import { RfcDirective } from '@app/core/statistics/rfc';
import { MsgService } from '@app/messages';
import { AutoScrollDirective } from '@app/ui/gestures/auto-scroll';
import { Icon } from '@app/ui/icon/icon';
import { Tabs } from '@app/ui/strips/tabs';

import { HomeService } from '../../home-service';
import type { HomeTabEntry } from '../../records';

/**
 * Both in milliseconds. The second counts from the end of the first, so a tip lasts from 1 to 6
 * seconds after the page is shown.
 */
const TIP_AFTER = 1000;
const TIP_FOR = 5000;
/** After the page's own requests. */
const WORDS_AFTER = 500;

const WORLD_CUP = -4;
/** Tabs with a click key of their own. */
const CLICKS: Readonly<Record<number, string | undefined>> = { [WORLD_CUP]: 'fxsjbtab', [-2]: 'fxhytab', [-3]: 'fxyjstab' };

/** Search, messages and the tabs of the home tab. */
@Component({
  selector: 'discovery-header',
  imports: [AutoScrollDirective, Icon, NavPushDirective, RfcDirective, Tabs],
  templateUrl: './discovery-header.html',
  styleUrl: './discovery-header.css',
})
export class DiscoveryHeader {
  readonly #home = inject(HomeService);
  readonly #messages = inject(MsgService);
  protected readonly root = inject(RootService);

  readonly tabs = input.required<readonly HomeTabEntry[]>();
  readonly selected = input<HomeTabEntry>();
  /** Counts the page's refreshes: with each the proposed word is asked for again. */
  readonly refreshes = input.required<number>();
  readonly shown = input(false);
  readonly choose = output<HomeTabEntry>();

  protected readonly searchPlaceholder = signal('查找赛事或专家解读');
  protected readonly homeMsgTip = signal(false);
  /**
   * A tab listed in CLICKS reports its own key and nothing more. Any other reports 'fxtab' with
   * its description and its place counted from 1: the third tab sends index 3, whatever its own
   * index is.
   */
  protected readonly strip = computed(() =>
    this.tabs().map((entry, place) => {
      const { index, description } = entry;
      const click = CLICKS[index];
      const color = index === WORLD_CUP ? 'var(--k-gold-text)' : undefined;
      return { entry, label: description, color, ...(click ? { click } : { click: 'fxtab', report: { index: place + 1, description } }) };
    }),
  );
  /**
   * Compared by index and not by object, so the mark survives a new list with new entries. It is
   * -1 when the selected tab is not among them.
   */
  protected readonly place = computed(() => this.tabs().findIndex(({ index }) => index === this.selected()?.index));

  constructor() {
    whileShown(this.shown, () => {
      const timers = [
        setTimeout(() => this.#checkHomeMsgTip(), TIP_AFTER),
        setTimeout(() => this.homeMsgTip.set(false), TIP_AFTER + TIP_FOR),
      ];
      // Cancels both timers, so a tip that is still due does not appear after the page was left.
      return () => timers.forEach(clearTimeout);
    });
    effect(onCleanup => {
      // A count of 0 means that no refresh has happened yet, so nothing is asked.
      if (!this.refreshes()) return;
      const timer = setTimeout(() => void this.#getSearchPreText(), WORDS_AFTER);
      // A further refresh within the delay drops the waiting timer, so several in quick succession
      // lead to one request.
      onCleanup(() => clearTimeout(timer));
    });
  }

  /**
   * Closing by hand also tells the message service; when the time runs out, the tip is only
   * hidden.
   */
  protected closeMsgTip(): void {
    this.homeMsgTip.set(false);
    this.#messages.closeHomeTip();
  }

  #checkHomeMsgTip(): void {
    this.homeMsgTip.set(this.#messages.checkHomeTip() && this.root.existMsg);
  }

  async #getSearchPreText(): Promise<void> {
    const answer = await this.#home.queryHomeHotSearch().catch(() => undefined);
    // After a failure or without words the placeholder stays as it was.
    if (answer?.isSuccess && answer.inputWords) this.searchPlaceholder.set(answer.inputWords);
  }
}
