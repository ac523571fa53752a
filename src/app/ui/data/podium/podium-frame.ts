import { Component, computed, input, output, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import type { Loadable } from '@app/core/lists/latest-answer';

import { Icon } from '../../icon/icon';
import { EmptyBlock } from '../../lists/empty-block';
import { PageBar } from '../../page-bar/page-bar';
import { PlayerPhoto } from '../../pictures/player-photo';
import { TeamLogo } from '../../pictures/team-logo';
import { OptionSheet, type SheetOption } from '../../sheet/option-sheet';

export interface PodiumPlayer {
  id: number | string | undefined;
  name?: string;
  photo?: string;
  teamName?: string;
  /** Without one the rows show none. */
  teamLogo?: string;
  value: string;
  /** Under the value, such as the number of matches. */
  detail: string;
}

/** Places on the podium. */
export const PODIUM = 3;

/** A page of players by one statistic, for both sports: three on the podium, the others below; kind and season to choose. */
@Component({
  selector: 'podium-frame',
  imports: [EmptyBlock, Icon, IonContent, IonHeader, OptionSheet, PageBar, PlayerPhoto, TeamLogo],
  templateUrl: './podium-frame.html',
  styleUrl: './podium-frame.css',
  host: { class: 'ion-page' },
})
export class PodiumFrame {
  readonly types = input.required<readonly SheetOption[]>();
  readonly typePlace = input.required<number>();
  readonly seasons = input.required<readonly SheetOption[]>();
  readonly seasonPlace = input.required<number>();
  readonly players = input.required<readonly PodiumPlayer[]>();
  /** Where the players come from; nothing when the address doesn't tell. */
  readonly answer = input<Loadable>();
  /** Each only for another place than the current one. */
  readonly chooseType = output<number>();
  readonly chooseSeason = output<number>();
  readonly choose = output<number | string>();

  protected readonly open = signal<'types' | 'seasons' | undefined>(undefined);
  protected readonly title = computed(() => this.types()[this.typePlace()]?.label ?? '');
  /** The second, the first, the third; a place may be empty. */
  protected readonly podium = computed(() => [2, 1, 3].map(no => ({ no, player: this.players()[no - 1] })));
  protected readonly others = computed(() => this.players().slice(PODIUM));

  protected takeType(place: number): void {
    if (place === this.typePlace()) return;
    this.open.set(undefined);
    this.chooseType.emit(place);
  }

  protected takeSeason(place: number): void {
    if (place === this.seasonPlace()) return;
    this.open.set(undefined);
    this.chooseSeason.emit(place);
  }

  protected tap({ id }: PodiumPlayer): void {
    if (id) this.choose.emit(id);
  }
}
