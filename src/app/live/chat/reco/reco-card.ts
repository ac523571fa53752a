/*
 * Loads the recommendation of the selected room's anchor and slides its card in once the chat room
 * is open. One effect follows the anchor and fills recoJiedu; a second waits for both that signal
 * and the open status before it shows the card. A change of anchor empties and hides the card
 * first, so an old recommendation never stands beside a new anchor.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';
import { MatchScoreService } from '@app/matches';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';

import type { LiveRoom } from '../../match-media';
import { RoomConnection, RoomStatus } from '../room/room-connection';
import { recoRow, type RecoRace } from './reco-race';

/** The interpretation that the room's anchor recommends. */
export interface RecoJiedu {
  /** 3 a video. */
  jdType?: number;
  vmoxMember?: { icon?: string };
  tjInterpretationSimple?: { id: Id; title?: string };
  raceList?: RecoRace[];
}

/**
 * toDetail compares jdType strictly with 3, which a "3" in text form would fail.
 */
const RECO_TYPES = fieldTypes({ numbers: ['jdType'] });
const SLIDE_IN = 500;

/** Leads to the interpretation that the anchor of the chosen live room recommends. */
@Component({
  selector: 'reco-card',
  imports: [DateFormatPipe, Icon, UserIconComponent],
  templateUrl: './reco-card.html',
  styleUrl: './reco-card.css',
})
export class RecoCard {
  readonly #matchScore = inject(MatchScoreService);
  readonly #nav = inject(NavService);
  readonly #room = inject(RoomConnection);

  readonly selectedLive = input.required<LiveRoom>();
  /**
   * Being a computed, it lets the effect run again only when the id changes, not for each new
   * object of the same room.
   */
  readonly #anchorId = computed(() => this.selectedLive().anchorId);

  protected readonly recoJiedu = signal<RecoJiedu | undefined>(undefined);
  protected readonly showecoJiedu = signal(false);
  protected readonly races = computed(() => (this.recoJiedu()?.raceList ?? []).map(race => ({ ...race, ...recoRow(race) })));

  constructor() {
    effect(onCleanup => {
      const anchorId = this.#anchorId();
      this.recoJiedu.set(undefined);
      this.showecoJiedu.set(false);
      // The animation has no anchor.
      if (anchorId === undefined || Number(anchorId) < 0) return;
      // An answer that arrives after the anchor has changed is dropped, or it would overwrite the
      // newer one.
      let isLeft = false;
      onCleanup(() => (isLeft = true));
      // The load runs untracked, so signals read before its first await don't become triggers of
      // this effect.
      void untracked(() => this.#load(anchorId)).then(jiedu => {
        if (!isLeft) this.recoJiedu.set(jiedu);
      });
    });
    // The room may open later than the card is known.
    effect(onCleanup => {
      // Closing the card changes neither signal read here, so it stays closed until the
      // recommendation or the status changes.
      if (!this.recoJiedu() || this.#room.status() !== RoomStatus.open) return;
      const slideIn = setTimeout(() => this.showecoJiedu.set(true), SLIDE_IN);
      // If the room closes or the anchor changes within the half second, the card does not appear.
      onCleanup(() => clearTimeout(slideIn));
    });
  }

  async #load(anchorId: Id): Promise<RecoJiedu | undefined> {
    try {
      return withTypes(accepted(await this.#matchScore.queryRecoJiedu<{ jiedu?: RecoJiedu }>(anchorId)).jiedu, RECO_TYPES);
    } catch (error) {
      console.warn('recommended interpretation', error);
      // A failed load counts as no recommendation: the card stays away and the user is told
      // nothing.
      return undefined;
    }
  }

  protected toDetail({ jdType, tjInterpretationSimple }: RecoJiedu): void {
    const id = tjInterpretationSimple?.id;
    const opened = jdType === 3 ? this.#nav.push('VideoJieduList', { id, pageType: 4 }) : this.#nav.push('JieduDetailPage', { id });
    void opened.catch(console.error);
  }

  protected closeJieduShow(): void {
    this.showecoJiedu.set(false);
  }
}
