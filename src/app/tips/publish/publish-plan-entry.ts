/*
 * Makes its host element a way into the publishing page. A click passes the login, the expert's
 * sport and, for the formal kind, his level, before it opens the page with a sport and a tab. Each
 * check can end the click; a refusal may lead on to the application page instead.
 */
import { Directive, inject, input } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';

import type { PlanInfo } from '../data/plan-info';

/** The pick of a tip that was sold in advance. */
const PICK = 3;
const LAB_LEVEL = 1;
const SPORTS: Record<number, string> = { 1: 'zqtj', 2: 'lqtj' };
const TABS: Record<number, string> = {
  4075: '2c1',
  4065: '2c1',
  4171: 'dg',
  4071: 'dg',
  4078: 'yp',
  4079: 'dxq',
  4061: 'sf',
  4062: 'rfsf',
  4064: 'dxf',
  4063: 'sfc',
};

/** Leads experts to where they publish tips, and tells all others why not. */
@Directive({ selector: '[publishPlanEntry]', host: { '(click)': 'enter($event)' } })
export class PublishPlanEntryDirective {
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly expertType = input<'lab' | 'formal'>('formal');
  /** 1 and 2 a new tip, 3 the pick of `plan`. */
  readonly type = input(1);
  readonly plan = input<PlanInfo>();

  protected async enter(event: Event): Promise<void> {
    // Keeps the click from also reaching a clickable element around the host.
    event.stopPropagation();
    if (this.#login.checkAndToLogin()) return;
    // Missing user info counts as 0, which has no entry in SPORTS and so ends in the refusal
    // below.
    const { qiuFlag = 0, userLevel = 0 } = this.#root.userInfo ?? {};
    const sport = SPORTS[qiuFlag];
    if (!sport) return this.#refuse('您还不是专家,专家才能发布推荐');
    if (this.expertType() === 'formal') {
      if (userLevel < LAB_LEVEL) return this.#refuse('您还不是专家,实验室用户才能在实验室发布推荐!');
      // Exactly this level is asked first, and a no ends here; higher levels go on without a
      // question.
      if (userLevel === LAB_LEVEL) {
        if (!(await this.#alert.ask('您是实验室用户，发布的推荐将显示在专家实验室!', '发布推荐'))) return;
      }
    }
    const plan = this.type() === PICK ? this.plan() : undefined;
    // A new tip, or a play without an entry, opens on '2c1'. A pick for play 4078 opens on 'yp'
    // and also carries its planNo and publishType 2.
    const tab = (plan && TABS[plan.gameId]) ?? '2c1';
    await this.#nav.push('PublishPlanPage', { sport, tab, ...(plan && { planNo: plan.planNo, publishType: 2 }) });
  }

  async #refuse(reason: string): Promise<void> {
    // Where applying is not offered, the click ends without a word.
    if (!this.#root.showApplyExpert) return;
    if (await this.#alert.ask(reason, '红人申请')) await this.#nav.push('ExpertApplyPage');
  }
}
