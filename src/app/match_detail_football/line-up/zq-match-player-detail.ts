/*
 * Shows a card about one player, opened as a modal by the function at the end. On start it asks
 * for his figures in the match, stores them on the player object it was given and puts them into a
 * signal, from which the rows are computed. As the object outlives the card, a later card can fall
 * back on them.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { MatchDataService } from '@app/core/sports/match-data-service';
import type { Id } from '@app/core/sports/sport';
import { PlayerPhoto } from '@app/ui/pictures/player-photo';

import type { LineupPlayer } from './lineup';
import { type PlayerMatchStanding, standingRows } from './player-standing';

/** Who a player is and what he did in the match. */
@Component({
  selector: 'zq-match-player-detail',
  imports: [PlayerPhoto],
  templateUrl: './zq-match-player-detail.html',
  styleUrl: './zq-match-player-detail.css',
})
export class ZqMatchPlayerDetailComponent implements OnInit {
  readonly #data = inject(MatchDataService);
  readonly #alert = inject(AlertService);

  readonly player = input.required<LineupPlayer>();
  readonly matchId = input.required<Id>();
  readonly modalId = input<string>();

  /** Absent until the request is answered. */
  protected readonly standing = signal<PlayerMatchStanding | undefined>(undefined);
  protected readonly rows = computed(() => standingRows(this.standing() ?? {}));

  ngOnInit(): void {
    void this.getMatchLineupStanding();
  }

  async getMatchLineupStanding(): Promise<void> {
    // Read once, so that the answer is stored on the player it was asked for, even if the input
    // changes meanwhile.
    const player = this.player();
    try {
      const answer = await this.#data.getMatchLineupStanding<PlayerMatchStanding>(this.matchId(), player.id ?? '');
      // Kept with the line-up's player: an answer without data shows what an earlier one told.
      if (sportsOutcome(answer) === 'ok' && answer.matchLineupStandingVo) player.matchLineupStandingVo = answer.matchLineupStandingVo;
      // Without earlier data an empty object is set, which counts as answered and gives rows of 0.
      this.standing.set(player.matchLineupStandingVo ?? {});
    } catch (error) {
      console.warn('player of the match', error);
      // `standing` stays as it was, so on a new card it is still absent.
      void this.#alert.msg('查询球员信息失败');
    }
  }

  close(): void {
    void this.#alert.closeDialog(this.modalId());
  }
}

export async function openPlayerOfMatch(alert: AlertService, player: LineupPlayer, matchId: Id): Promise<void> {
  await alert.createModal(ZqMatchPlayerDetailComponent, { player, matchId });
}
