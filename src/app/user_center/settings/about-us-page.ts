/*
 * Presents the app's name, version, support number and owner on a page that doesn't scroll. The
 * values come from AppConfig, the deployment and the promotion defaults, and nothing is requested
 * or changed here. The version line appears only with an agentId and the environment line only
 * with an env, so either can be missing without leaving a gap.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { AppConfig } from '@app/core/config/app-config';
import { DEPLOYMENT } from '@app/core/config/deployment';
import { promotionDefaults } from '@app/core/config/promotion';
import { companyOf } from '@app/service_center';
import { PageBar } from '@app/ui/page-bar/page-bar';

/** Which app this is, whom to call, and whose it is. */
@Component({
  selector: 'about-us-page',
  imports: [IonContent, IonHeader, PageBar],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="关于我们" /></ion-header>
    <ion-content class="is-plain" [scrollY]="false">
      <div class="page">
        <img src="assets/img/icon.svg" alt="" />
        <p>{{ config.isBrenvik ? '专业比分，实时掌握' : '看球更懂球' }}</p>
        <h2>{{ config.appName }}</h2>
        @if (config.agentId) {
          <p>版本 V{{ config.appVersion }}（{{ config.agentId }}）</p>
        }
        @if (env) {
          <p>环境 {{ env }}</p>
        }
        <footer>
          <p>
            客服电话: <a [href]="'tel:' + contact().tel">{{ contact().tel }}</a>
          </p>
          <p>版权归{{ company }}所有</p>
        </footer>
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      display: flex;
      flex-direction: column;
      align-items: center;
      height: 100%;
      padding: 72px var(--k-4) calc(var(--k-6) + var(--ion-safe-area-bottom, 0px));
      font-size: var(--k-fs-note);
      text-align: center;
      color: var(--k-text-3);
    }
    img {
      width: 84px;
      height: 84px;
      margin-bottom: var(--k-4);
      border-radius: var(--k-r-xl);
    }
    h2 {
      margin: var(--k-2) 0;
      font-size: var(--k-fs-large);
      font-weight: var(--k-strong);
      color: var(--k-text);
    }
    p {
      margin: 0;
    }
    footer {
      margin-top: auto;
      line-height: 1.8;
    }
    a {
      display: inline-block;
      padding: 12px 0;
      color: var(--k-brand);
    }
  `,
})
export class AboutUsPage {
  /**
   * Has to stand above company: field initializers run from top to bottom, and company reads
   * appName from it.
   */
  protected readonly config = inject(AppConfig);
  /**
   * Kept as a function and called in the template, so the number shown and the one in the tel:
   * link come from the same source at rendering time.
   */
  protected readonly contact = promotionDefaults;
  /**
   * Also tied to its place, since env and company below both read it while the component is being
   * created.
   */
  readonly #deployment = inject(DEPLOYMENT);
  /** Tells testers which servers they talk to. */
  protected readonly env = this.#deployment.env;
  protected readonly company = companyOf(this.config.appName, this.#deployment.companies).name;
}
