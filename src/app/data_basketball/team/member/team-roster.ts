/*
 * Draws the squad of a team: its size and average age, the coach if there is one, then a table of
 * players for each position. All of it comes from the team input, and rosterGroups sorts the
 * players into positions. A press on a player is only reported through choose, so the parent
 * decides where it leads. With no groups to show, the empty block appears and is given the answer
 * the team came from.
 */
import { Component, computed, input, output } from '@angular/core';

import type { Loadable } from '@app/core/lists/latest-answer';
import type { Id } from '@app/core/sports/sport';
import { SquadCard } from '@app/ui/data/squad/squad-card';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { PlayerPhoto } from '@app/ui/pictures/player-photo';

import type { BkTeamPlayers } from '../records';
import { rosterGroups } from './roster';

/** Who plays for a team, by position. */
@Component({
  selector: 'team-roster',
  imports: [EmptyBlock, PlayerPhoto, SquadCard],
  template: `
    @let squad = team();
    <dl class="k-card">
      <div>
        <dd>{{ Number(squad?.playerNum) || '-' }}</dd>
        <dt>球员总数</dt>
      </div>
      <div>
        <dd>{{ Number(squad?.age) ? squad?.age : '-' }}</dd>
        <dt>平均年龄</dt>
      </div>
    </dl>
    @if (squad?.coach) {
      <section squad-card>
        <h2 class="k-sec">教练</h2>
        <div class="person">
          <span class="k-face"><player-photo [src]="squad?.coachLogo" /></span
          ><span class="name"
            ><b>{{ squad?.coach }}</b></span
          >
        </div>
      </section>
    }
    @for (group of groups(); track group.position) {
      <section squad-card>
        <div class="row is-head">
          <h2>{{ group.position }}</h2>
          @for (head of ['得分', '篮板', '助攻', '抢断', '盖帽']; track head) {
            <span>{{ head }}</span>
          }
        </div>
        @for (player of group.players; track player.playerId) {
          <button class="row" (click)="choose.emit(player.playerId)">
            <span class="person">
              <span class="k-face"><player-photo [src]="player.playerLogo" /></span>
              <span class="name">
                <b class="k-cut">{{ player.playerName }}</b>
                <small class="k-cut">
                  @if (player.countryLogo) {
                    <img alt="" [src]="player.countryLogo" />
                  }
                  {{ player.countryName }} #{{ player.shirtNum }}
                </small>
              </span>
            </span>
            <span>{{ player.score }}</span>
            <span>{{ player.rebound }}</span>
            <span>{{ player.helpAttack }}</span>
            <span>{{ player.rob }}</span>
            <span>{{ player.cover }}</span>
          </button>
        }
      </section>
    } @empty {
      <k-empty-block [answer]="answer()" />
    }
  `,
  styles: `
    dl {
      display: flex;
      justify-content: space-around;
      text-align: center;
    }
    dd {
      margin: 0;
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
    }
    dt,
    small {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
    small > img {
      height: 10px;
    }
    section {
      --figures: repeat(5, 36px);
    }
  `,
})
export class TeamRoster {
  /**
   * Has to be bound but may be undefined, as while the team is still loading; the two figures then
   * show a dash.
   */
  readonly team = input.required<BkTeamPlayers | undefined>();
  /** Where the team comes from. */
  readonly answer = input.required<Loadable>();
  /**
   * Carries the playerId of the pressed row.
   */
  readonly choose = output<Id>();
  /**
   * Offered to the template, which cannot see globals. The squad size is shown as the converted
   * number, but the age only tested with it and shown as sent, so an age of "25.0" keeps its
   * decimal; 0, missing or unreadable values give a dash.
   */
  protected readonly Number = Number;
  /**
   * A missing list counts as an empty one, which yields no groups and so leads the template to its
   * empty block. Positions without players yield no group either, so no table stands with only a
   * head.
   */
  protected readonly groups = computed(() => rosterGroups(this.team()?.playerList ?? []));
}
