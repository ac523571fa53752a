/*
 * Keeps the user's list of monthly experts and its count current. A user's turn or a new
 * `modelItem` starts a load, which waits until the component is shown. The loads share a run
 * number, and clearing or destroying raises it too, so an outdated answer writes nothing.
 */
import { Component, DestroyRef, effect, inject, input, signal, untracked } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { untilShown } from '@app/core/screens/until-shown';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import { HomeService } from '../home-service';
import type { HomeModule } from '../records';
import type { MonthExpertRow } from './month-experts';

const MANY = 4;

/** The experts whose monthly pushes the user has ordered, with what they pushed last. Nothing for all others. */
@Component({
  selector: 'month-expert-list',
  imports: [DateFormatPipe, Icon, NavPushDirective, StrengthIconComponent, UserIconComponent],
  templateUrl: './month-expert-list.html',
  styleUrl: './month-expert-list.css',
})
export class MonthExpertListComponent {
  readonly #home = inject(HomeService);

  /** A new one comes with each load of the page, and asks anew. */
  readonly modelItem = input.required<HomeModule>();

  protected readonly list = signal<readonly MonthExpertRow[]>([]);
  protected readonly count = signal(0);
  protected readonly many = MANY;
  #run = 0;

  constructor() {
    forEachUser(() => void this.#load(), { forget: () => this.#clear() });
    inject(DestroyRef).onDestroy(() => this.#run++);
    effect(() => {
      // Read only to make the effect depend on it; the value itself isn't used.
      this.modelItem();
      untracked(() => void this.#load());
    });
  }

  async #load(): Promise<void> {
    const run = ++this.#run;
    // He has paid for them.
    await untilShown(async () => {
      // A newer load may have started during the wait, and then this request is spared.
      if (run !== this.#run) return;
      const answer = await this.#home.getExpertMohthList<MonthExpertRow>();
      // An unsuccessful answer leaves the list and count as they were.
      if (run !== this.#run || !answer.isSuccess) return;
      this.list.set(answer.rssResult ?? []);
      this.count.set(answer.count ?? 0);
    });
  }

  #clear(): void {
    // Raised so that an answer still under way for the former user can't fill the emptied list.
    this.#run++;
    this.list.set([]);
    this.count.set(0);
  }
}
