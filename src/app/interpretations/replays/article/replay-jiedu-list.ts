/*
 * Shows in a modal what private interpretations an expert sells, opened by `openReplayJieduList`.
 * Two queries run side by side, one for the expert and one for his list, and either may fail
 * without stopping the other. The list is loaded again when a row emits `paySuccess` and when
 * `forEachUser` calls. PaidSheet does the layout and sends taps back here.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import type { ExpertInfo } from '@app/core/experts/expert-info';
import { ExpertService } from '@app/core/experts/expert-service';
import { forEachUser } from '@app/core/login/for-each-user';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ProtocolAgreement } from '@app/service_center';

import type { ZxJieduItem } from '../../jiedu-info';
import { PaidSheet } from '../../private/paid-sheet';
import { ReplayJieduComponent } from '../../private/replay-jiedu';

/** The private interpretations that an expert sells. */
@Component({
  selector: 'replay-jiedu-list',
  imports: [PaidSheet, ReplayJieduComponent],
  template: `
    <paid-sheet
      [expert]="author()"
      [heading]="list().length + '篇付费解读'"
      [isEmpty]="!list().length"
      [loading]="loading()"
      [agreement]="agreement"
      (visit)="visitExpert()"
      (more)="visitExpert()"
      (dismiss)="close()"
    >
      @for (item of list(); track item.id) {
        <replay-jiedu-component [item]="item" (paySuccess)="load()" />
      }
    </paid-sheet>
  `,
})
export class ReplayJieduListComponent implements OnInit {
  readonly #experts = inject(ExpertService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly expertId = input.required<number>();
  readonly modalId = input('');

  protected readonly expert = signal<ExpertInfo | undefined>(undefined);
  protected readonly author = computed(() => {
    const expert = this.expert();
    // Undefined until the expert has loaded, so PaidSheet leaves out his button while the heading
    // and rows show already.
    return expert && { name: expert.nickName, icon: expert.icon, about: expert.describe };
  });
  protected readonly list = signal<readonly ZxJieduItem[]>([]);
  protected readonly loading = signal(true);
  protected readonly agreement = new ProtocolAgreement();

  constructor() {
    forEachUser(() => void this.load());
  }

  ngOnInit(): void {
    const expert = this.#experts.queryExpertHomeInfoFor650(this.expertId());
    expert.then(
      info => this.expert.set(info),
      (error: unknown) => void tellFailure(this.#alert, error),
    );
    void this.load();
  }

  protected async load(): Promise<void> {
    try {
      // Replaces the whole list. The rows are tracked by `id`, so a row whose text is still listed
      // keeps its component and gets the new item as input; a renewal under way in PaidTextRow
      // then sees the new `looked`.
      this.list.set(await this.#experts.queryExpertReplayJieduList(this.expertId(), 1, 10));
    } catch (error) {
      // After a purchase nobody asked for it.
      if (!this.list().length) void tellFailure(this.#alert, error);
    } finally {
      // Never goes back to true: later loads swap the list without a loading mark.
      this.loading.set(false);
    }
  }

  protected async visitExpert(): Promise<void> {
    // Closes the modal before the push, so that the new page doesn't open beneath it.
    await this.close();
    // Works without the expert's data too: the id the modal was opened with takes its place.
    void this.#nav.push('ExpertHomePage', { expertId: this.expert()?.memberId ?? this.expertId() });
  }

  protected async close(): Promise<void> {
    await this.#alert.closeDialog(this.modalId());
  }
}

export async function openReplayJieduList(alertService: AlertService, expertId: number): Promise<void> {
  await alertService.createModal(ReplayJieduListComponent, { expertId });
}
