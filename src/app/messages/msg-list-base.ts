import { computed, Directive, inject, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

import { messageRows } from './message-rows';
import { MsgService } from './msg-service';
import type { MsgRow } from './msg-types';

const NO_ROWS: ReadonlySet<number> = new Set();

/** A list of the messages of one kind. */
@Directive()
export abstract class MsgListBase {
  readonly #config = inject(AppConfig);
  protected readonly alert = inject(AlertService);
  protected readonly service = inject(MsgService);

  protected abstract readonly commSubType: number;
  /** What tells the unread from the read on all pages: each answer moves the stored time. */
  #lastRead?: number;
  /** Being deleted, or deleted. */
  readonly #gone = signal(NO_ROWS);

  readonly list: PagedList<MsgRow, void, { resHeader?: string }> = new PagedList(
    async (page, _, isNewest) => {
      const kind = this.commSubType;
      // Once some are deleted, what comes next may begin on the first page again.
      if (!this.list.loadingNext()) this.#lastRead = this.service.lastRead(kind);
      const answer = await this.service.queryMsg(kind, page);
      const rows = messageRows(answer, kind, this.#lastRead, this.#config);
      // Another tab may have been chosen meanwhile: what nobody saw stays new.
      if (isNewest()) this.service.setLastRead(kind, answer.lastTime);
      return { rows, hasNext: answer.pageData?.hasNext, resHeader: answer.resHeader };
    },
    { idOf: ({ id }: MsgRow) => id },
  );
  protected readonly rows = computed(() => this.list.rows().filter(({ id }) => !this.#gone().has(id)));

  protected readonly showDelete = signal(false);
  protected readonly selected = signal(NO_ROWS);

  /** Loads the list anew. */
  async getData(): Promise<void> {
    this.showDelete.set(false);
    await this.list.first().catch((error: unknown) => tellFailure(this.alert, error, 'short'));
  }

  protected selectItem(event: Event, id: number): void {
    event.stopPropagation();
    this.selected.update(ids => (ids.has(id) ? without(ids, [id]) : new Set([...ids, id])));
  }

  protected async comfirmDelete(ids: readonly number[] = [...this.selected()]): Promise<void> {
    if (!ids.length) return void this.alert.msg('请选择需要删除的选项！', 800);
    if (!(await this.alert.ask('确认删除消息吗?'))) return;
    this.showDelete.set(false);
    this.#gone.update(gone => new Set([...gone, ...ids]));
    try {
      await this.service.batchDisableMsg(ids);
      this.selected.set(NO_ROWS);
      this.list.arrange(rows => rows.filter(({ id }) => !ids.includes(id)));
      this.list.shortened(ids.length);
    } catch (error) {
      this.#gone.update(gone => without(gone, ids));
      void tellFailure(this.alert, error, 'short');
    }
  }
}

const without = (ids: ReadonlySet<number>, gone: readonly number[]): ReadonlySet<number> =>
  new Set([...ids].filter(id => !gone.includes(id)));
