/*
 * Shows a player's team, the end of his contract and a grid of facts, purely from its inputs: it
 * holds no state and reports nothing back. The upper card sets the team name and date against the
 * logo, the lower one lays the facts out three to a row in the order given.
 */
import { Component, input } from '@angular/core';

import { TeamLogo } from '../../pictures/team-logo';

/** Whom a player plays for, and what is known of him. */
@Component({
  selector: 'player-facts',
  imports: [TeamLogo],
  template: `
    <section class="k-card">
      <div>
        <p>所属球队：{{ teamName() }}</p>
        <p class="quiet">合同截止日期：{{ contractUntil() }}</p>
      </div>
      <team-logo [src]="teamLogo()" [size]="40" />
    </section>
    <dl class="k-card">
      @for (fact of facts(); track $index) {
        <div>
          <dd>{{ fact.value }}</dd>
          <dt>{{ fact.name }}&nbsp;</dt>
        </div>
      }
    </dl>
  `,
  styles: `
    section {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    .quiet {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    dl {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--k-3) 0;
      text-align: center;
    }
    dd {
      min-height: calc(var(--k-lh) * 1em);
      margin: 0;
      font-weight: var(--k-strong);
    }
    dt {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class PlayerFacts {
  readonly teamName = input<string>();
  readonly teamLogo = input<string | null>();
  readonly contractUntil = input<string>();
  /**
   * Tracked by place, so two facts may share a name. A missing value leaves its cell empty, and
   * the minimum height there keeps the name below in line with its neighbours.
   */
  readonly facts = input.required<readonly { name?: string; value?: unknown }[]>();
}
