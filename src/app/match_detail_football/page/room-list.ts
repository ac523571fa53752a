/*
 * Offers the live rooms of a match in a sheet and hands back the one that was tapped. openRoomList
 * opens the component as a modal with the rooms and the current id as its inputs, then waits. A
 * tap closes the dialog with the room, a dismissal without one, and that value is what the
 * caller's promise resolves to.
 */
import { Component, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import type { LiveRoom } from '@app/live';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

@Component({
  selector: 'room-list',
  imports: [Sheet, Icon],
  template: `
    <k-sheet heading="选择直播间" (dismiss)="close()">
      <div class="k-options">
        @for (room of rooms(); track room.roomId) {
          <button class="k-cell" [class.is-on]="room.roomId === current()" (click)="close(room)">
            {{ room.anchorName }}直播间
            @if (room.roomId === current()) {
              <k-icon name="checkmark" />
            }
          </button>
        }
      </div>
    </k-sheet>
  `,
  styles: `
    .k-cell {
      justify-content: space-between;
      width: 100%;
    }
    .is-on {
      font-weight: var(--k-strong);
      color: var(--k-brand);
    }
  `,
})
export class RoomList {
  readonly #alert = inject(AlertService);
  /**
   * The template tracks rooms by roomId, so the ids should be unique within the list.
   */
  readonly rooms = input.required<readonly LiveRoom[]>();
  readonly current = input<LiveRoom['roomId']>();
  readonly modalId = input<string>();

  protected close(room?: LiveRoom): void {
    void this.#alert.closeDialog(this.modalId(), room);
  }
}

/** Lets the user choose one of a match's live rooms. */
export async function openRoomList(
  alert: AlertService,
  rooms: readonly LiveRoom[],
  current: LiveRoom | undefined,
): Promise<LiveRoom | undefined> {
  const room = await alert.createModal<LiveRoom>(RoomList, { rooms, current: current?.roomId });
  // Anything without a roomId counts as no choice, so callers need to check only for undefined.
  return room?.roomId ? room : undefined;
}
