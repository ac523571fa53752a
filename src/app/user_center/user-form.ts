/*
 * Lays out a form page: an optional heading and lead on top, then whatever the parent projects
 * into it. The styles are not encapsulated because they must reach projected elements, which
 * belong to the parent's template; the `user-form >` prefix keeps them to direct children. It also
 * ties the page to the current user and goes back to the user centre when that user is gone.
 */
import { Component, inject, input, ViewEncapsulation } from '@angular/core';

import { forEachUser } from '@app/core/login/for-each-user';
import { NavService } from '@app/core/navigation/nav-service';

/** Fields below what they are for, then a `k-btn`. Notes: `left` under a field, `help` at the end. */
@Component({
  selector: 'user-form',
  template: `
    <header>
      @if (heading()) {
        <h1>{{ heading() }}</h1>
      }
      @if (lead()) {
        <p>{{ lead() }}</p>
      }
    </header>
    <ng-content />
  `,
  styles: `
    user-form {
      display: block;
      padding: var(--k-5) var(--k-4) var(--k-8);
    }
    user-form > header {
      margin-bottom: var(--k-5);
    }
    user-form > header > h1 {
      margin: 0;
      font-size: var(--k-fs-large);
      font-weight: var(--k-strong);
    }
    user-form > header > p {
      margin: 0;
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    user-form > header > h1 + p {
      margin-top: var(--k-1);
    }
    user-form > .k-btn {
      margin-top: var(--k-4);
    }
    user-form > .left,
    user-form > .help {
      margin: 0;
      font-size: var(--k-fs-note);
      text-align: right;
      color: var(--k-text-3);
    }
    user-form > .help {
      margin-top: var(--k-5);
      text-align: center;
    }
    user-form > .help > a {
      color: var(--k-brand);
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class UserForm {
  readonly heading = input<string>();
  readonly lead = input<string>();

  constructor() {
    // Taken here because `inject` works during construction but not later, when the `forget`
    // callback runs.
    const nav = inject(NavService);
    // What stands in it is its user's: it is left with him.
    forEachUser(() => undefined, { forget: () => nav.popToRoot('UserCenterPage') });
  }
}
