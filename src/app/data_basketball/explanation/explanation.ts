/*
 * Shows a fixed glossary of basketball figures with their formulas as a numbered list; nothing is
 * loaded. The same component serves as a page and as a dialog, and whether modalId was given
 * decides how close leaves it.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { PageBar } from '@app/ui/page-bar/page-bar';

/**
 * The order here is the order on screen, as the template numbers the entries from $index + 1. The
 * term is also the track key, so two entries must not share one. A \n in a text breaks the line
 * only because dd is styled with white-space: pre-line.
 */
const TERMS: readonly [term: string, text: string][] = [
  ['胜率', '胜场数 / 已赛场数'],
  [
    '胜场差',
    '分区第一名的胜负场数之差，减去该队的胜负场数之差，再除以2；第一名自身为0。\n如：第一名30胜10负，该队25胜15负。\n第一名：30 - 10 = 20；该队：25 - 15 = 10。\n该队的胜场差：(20 - 10) / 2 = 5',
  ],
  ['场均得分和失分', '场均得分 = 总得分 / 已赛场数\n场均失分 = 总失分 / 已赛场数'],
  ['有效命中率EFG%', '把一记命中的三分球算作1.5记命中的投篮。\n(投篮命中数 + 0.5 × 三分命中数) / 投篮出手数'],
  ['失误率TOV%', '每100次球权中失误所占的比例。\n失误数 / (投篮出手数 + 0.44 × 罚球数 + 失误数)'],
  ['前场篮板率ORB%', '球队抢到的前场篮板占全部前场篮板的比例。\n抢到的前场篮板数 / 全部前场篮板数 × 100%'],
  ['造罚球FT/FGA', '球队制造罚球的能力。\n罚球命中数 / 投篮出手数'],
  ['防投篮EFG%', '本赛季对手面对该队时的有效命中率。\n(对手投篮命中数 + 0.5 × 对手三分命中数) / 对手投篮出手数'],
  ['造误率TOV%', '本赛季对手面对该队时的失误率。\n对手失误数 / (对手投篮出手数 + 0.44 × 对手罚球数 + 对手失误数)'],
  ['后场篮板率DRB%', '球队抢到的后场篮板占全部后场篮板的比例。\n抢到的后场篮板数 / 全部后场篮板数 × 100%'],
  ['防罚球FT/FGA', '球队不让对手走上罚球线的能力。\n对手罚球命中数 / 对手投篮出手数'],
  ['助攻失误比AST%', '常用来评价控球后卫。\n助攻数 / 失误数'],
];

/** 篮球名词解释: what the figures of basketball mean. A page, or a dialog over one. */
@Component({
  selector: 'explanation',
  imports: [IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="篮球名词解释" (back)="close()" /></ion-header>
    <ion-content>
      <dl class="k-card">
        @for (term of terms; track term[0]) {
          <dt>{{ $index + 1 }}、{{ term[0] }}</dt>
          <dd>{{ term[1] }}</dd>
        }
      </dl>
    </ion-content>
  `,
  styles: `
    dl {
      margin: 0;
    }
    dt {
      font-weight: var(--k-strong);
    }
    dd {
      margin: var(--k-1) 0 var(--k-5);
      font-size: var(--k-fs-note);
      white-space: pre-line;
      color: var(--k-text-2);
    }
  `,
  host: { class: 'ion-page' },
})
export class ExplanationComponent {
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);
  /** Given to dialogs. */
  readonly modalId = input<string>();
  protected readonly terms = TERMS;

  /**
   * A dialog lies over a page that stays open, so it is closed by its id. Without an id the
   * component is itself the page and is popped.
   */
  protected close(): void {
    if (this.modalId()) void this.#alertService.closeDialog(this.modalId());
    else void this.#nav.pop();
  }
}
