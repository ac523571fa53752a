/*
 * Turns the list of club figures into three groups of compared counters and draws them under
 * headings. standingGroups finds the two clubs and pairs their values by the label tables, whose
 * keys are both the fields that are read and the order of the rows. The component only renders the
 * groups it is given; if the attack group is empty it shows a block with a retry, which it passes
 * on to its parent.
 */
import { Component, input, output } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { StatCompareItem } from '@app/core/sports/stat-compare-item';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { VersusRow } from '@app/ui/match/analysis/versus-row';

/**
 * Rows appear in the order of these keys, so moving a line here moves it on the page.
 */
const ATTACK = {
  assists: '助攻',
  dribble: '过人',
  dribbleSucc: '过人成功',
  freekicks: '任意球',
  freekickGoals: '任意球得分',
  hitWoodwork: '击中门框',
  fastbreaks: '快攻',
  fastbreakShots: '快攻射门',
  fastbreakGoals: '快攻进球',
  possLosts: '丢失球权',
  clearances: '解围',
  blockedShots: '有效阻挡',
  interceptions: '拦截',
  tackles: '抢断',
};
const PASS = {
  passes: '传球',
  passesAccuracy: '传球成功',
  keyPasses: '关键传球',
  crosses: '传中球',
  crossesAccuracy: '传中球成功',
  longBalls: '长传',
  longBallsAccuracy: '成功长传',
};
const CONFRONT = {
  duels: '1对1拼抢',
  duelsWon: '1对1拼抢成功',
  fouls: '犯规',
  wasFouled: '被侵犯',
  goalsAgainst: '失球',
  offsides: '越位',
  yellow2redCards: '两黄变红',
};

/**
 * Derived from the tables, so a counter added there is at once a known field of a club's figures.
 */
type Counter = keyof typeof ATTACK | keyof typeof PASS | keyof typeof CONFRONT;

/** What a club has done in this match: numbers, or texts of numbers. */
export type TeamLeagueMatchStanding = Partial<Record<Counter, number | string>> & { teamId?: Id };

export interface StandingGroups {
  attack: StatCompareItem[];
  pass: StatCompareItem[];
  confront: StatCompareItem[];
}

/**
 * Empty arrays, not undefined, let the template loop without checks and bring up the empty block.
 */
export const NO_STANDING: StandingGroups = { attack: [], pass: [], confront: [] };

/** Compares the two clubs; nothing unless both are known. */
export function standingGroups(list: readonly TeamLeagueMatchStanding[], homeTeamId: Id | undefined): StandingGroups | undefined {
  // Ids come as numbers or texts; compared as texts, '1' and 1 are the same club.
  const isHome = ({ teamId }: TeamLeagueMatchStanding): boolean => String(teamId) === String(homeTeamId);
  const home = list.find(isHome);
  // The last entry that isn't the home club. For home id 1 and the teams 2 and '1' that is team 2,
  // wherever it stands in the list.
  const away = list.filter(team => !isHome(team)).at(-1);
  if (!home || !away) return undefined;
  // Makes an item for each label even when neither club has the counter, so the row is there with
  // nothing to compare.
  const compare = (labels: Partial<Record<Counter, string>>): StatCompareItem[] =>
    (Object.entries(labels) as [Counter, string][]).map(([field, label]) => new StatCompareItem(home[field], away[field], label));
  // The attack group is therefore never empty once both clubs are found, and the empty block stays
  // away.
  return { attack: compare(ATTACK), pass: compare(PASS), confront: compare(CONFRONT) };
}

/** 统计: what both clubs have done in this match. */
@Component({
  selector: 'team-standing',
  imports: [EmptyBlock, VersusRow],
  template: `
    @for (group of groups; track group.key) {
      @if (standingInfo()[group.key]; as items) {
        @if (items.length) {
          <h3 class="k-sec">{{ group.heading }}</h3>
          @for (item of items; track item.desc) {
            <versus-row [name]="item.desc" [left]="item.home" [right]="item.away" />
          }
        }
      }
    }
    @if (!standingInfo().attack.length) {
      <k-empty-block empty="暂无统计数据" [failed]="failed()" (retry)="retry.emit()" />
    }
  `,
  styles: `
    .k-sec + versus-row {
      margin-top: var(--k-1);
    }
    versus-row + .k-sec {
      margin-top: var(--k-4);
    }
  `,
  host: { class: 'k-card' },
})
export class TeamStanding {
  readonly standingInfo = input.required<StandingGroups>();
  /**
   * Reaches the page only through the empty block, so figures already shown stay as they are after
   * a failure.
   */
  readonly failed = input(false);
  readonly retry = output();
  /**
   * `as const` keeps the keys as literal types, which the template needs to index standingInfo by
   * them.
   */
  protected readonly groups = [
    { key: 'attack', heading: '进攻和防守' },
    { key: 'pass', heading: '传球' },
    { key: 'confront', heading: '对抗和犯规' },
  ] as const;
}
