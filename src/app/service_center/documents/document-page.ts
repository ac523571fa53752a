import { computed, Directive, inject, input, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AppConfig } from '@app/core/config/app-config';
import { NavService } from '@app/core/navigation/nav-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

import { readDocument } from './document-text';

/** The names the app ships under: a link can choose among them, but can't write a name of its own into an agreement. */
const APP_NAMES = ['Korvana', 'Korvana客户端', 'Velqo专业版', 'Velqo比分'];

/** A long text about the rules of the app, with the app's name filled in. The question for consent steps aside while it is read. */
@Directive()
export abstract class DocumentPage {
  readonly #nav = inject(NavService);
  readonly #controller = inject(NavController);
  readonly #config = inject(AppConfig);
  readonly #start = inject(AppStartConfirm);
  #privacyConfirm = false;

  /** "app" when the page was opened in a browser of its own, which has its own way back. */
  readonly from = input<string>();
  readonly appName = input<string>();

  protected abstract readonly barTitle: string;
  protected abstract text(app: string): string;
  /** The document's title without the app's name in front. */
  protected get titleEnd(): string {
    return this.barTitle;
  }

  protected readonly name = computed(() => {
    const asked = this.appName();
    return asked && APP_NAMES.includes(asked) ? asked : this.#config.appName;
  });
  protected readonly title = computed(() => this.name() + this.titleEnd);
  protected readonly lines = computed(() => readDocument(this.text(this.name())));
  protected readonly canGoBack = signal(true);

  ionViewWillEnter(): void {
    this.canGoBack.set(this.from() !== 'app' || this.#nav.canPop);
    this.#privacyConfirm = this.#start.showPolicy;
    if (this.#privacyConfirm) this.#start.showPolicy = false;
  }

  ionViewDidLeave(): void {
    if (this.#privacyConfirm) this.#start.showPolicy = true;
  }

  protected back(): void {
    void this.#nav.pop();
  }

  protected open(page: string): void {
    void this.#controller.navigateForward(page);
  }
}
