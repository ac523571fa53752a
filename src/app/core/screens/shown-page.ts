import {
  ChangeDetectorRef,
  computed,
  DestroyRef,
  Directive,
  effect,
  EnvironmentInjector,
  inject,
  Injectable,
  type Signal,
  signal,
  untracked,
} from '@angular/core';

/**
 * Runs `start` while the screen is shown, and its returned function when that ends. Call it in the constructor. A signal
 * that also tells what is shown, such as an id, starts anew when that changes.
 */
export function whileShown(shown: Signal<unknown>, start: () => () => void): void {
  const run = effect(
    onCleanup => {
      if (shown()) onCleanup(untracked(start));
    },
    { injector: inject(EnvironmentInjector), manualCleanup: true },
  );
  inject(DestroyRef).onDestroy(() => run.destroy());
}

/** Whether the tab bar's page itself is on top: pages inside it get no hook when another page covers it. */
@Injectable({ providedIn: 'root' })
export class TabsShown {
  readonly shown = signal(false);
}

/** A page that knows whether it is on screen. Everything it does on entry and exit hangs on `shown`. */
@Directive()
export abstract class ShownPage {
  protected readonly entered = signal(false);
  readonly shown: Signal<boolean> = this.entered;

  constructor() {
    const view = inject(ChangeDetectorRef);
    const life = inject(DestroyRef);
    // Ionic stops drawing a page before it tells the page that it is left. Drawn once more, its children hear of it too,
    // and players and frames that hang on `shown` go.
    const redraw = (): void => queueMicrotask(() => life.destroyed || view.detectChanges());
    whileShown(
      computed(() => this.shown()),
      () => redraw,
    );
  }

  ionViewDidEnter(): void {
    this.entered.set(true);
  }
  ionViewWillLeave(): void {
    this.entered.set(false);
  }
}

/** The same for a page of the tab bar. */
@Directive()
export abstract class ShownTab extends ShownPage {
  readonly #tabs = inject(TabsShown);
  /** The same page may also lie above the tab bar. */
  protected readonly isAboveTabs: boolean = false;
  override readonly shown = computed(() => this.entered() && (this.isAboveTabs || this.#tabs.shown()));
}
