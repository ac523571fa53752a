import { inject, Injectable, Injector, reflectComponentType, type Type } from '@angular/core';

import type { LoadingOptions } from '@ionic/angular';

import { wait } from '../dates/wait';
import { type Markup, popupMarkup } from './markup';
import type { OverlayKit } from './overlay-kit';
import type { PopupAnswer } from './rich-text-popups';

export type ToastPosition = 'top' | 'middle' | 'bottom';
/** Milliseconds, or the usual short time of a few words. */
export type ToastDuration = number | 'short';
const SHORT = 1500;

interface Toast {
  text: string;
  /** Once it is made. */
  element?: HTMLIonToastElement;
}

interface OpenDialog {
  component: unknown;
  /** The id it was opened under, or the words of a question. */
  name: string;
}

/** Toasts, loading, questions and dialogs: every overlay of the app opens and closes here. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  readonly #injector = inject(Injector);
  #kit?: Promise<OverlayKit>;

  /** Dialogs that are open now, by the id they were told. Rich-text popups are not among them. */
  readonly modalInstance = new Map<string, HTMLIonModalElement>();
  /** What stands or is on its way. */
  readonly #open = new Set<OpenDialog>();
  /** Counts the pages. */
  #page = 0;
  /** Counts the dialogs. */
  #count = 0;
  #toast?: Toast;
  #loading?: Promise<HTMLIonLoadingElement>;

  /** Loads what draws overlays: soon after the start, so that a message about a lost network can still be shown. */
  async load(): Promise<OverlayKit> {
    this.#kit ??= import('./overlay-kit').then(({ OverlayKit }) => this.#injector.get(OverlayKit));
    try {
      return await this.#kit;
    } catch (error) {
      this.#kit = undefined;
      throw error;
    }
  }

  /** A new message takes the place of the one before. */
  async msg(text: string, duration: ToastDuration = 2000, position: ToastPosition = 'middle'): Promise<void> {
    // The client and the screen may both tell of the same failure.
    if (this.#toast?.text === text) return;
    void this.hideMsg();
    const toast: Toast = (this.#toast = { text });
    try {
      const { toasts } = await this.load();
      const ms = duration === 'short' ? SHORT : duration || 2000;
      const element = await toasts.create({ message: text, duration: ms, position, cssClass: 'alert200' });
      if (this.#toast !== toast) {
        // Another message came meanwhile.
        element.remove();
        return;
      }
      toast.element = element;
      const gone = element.onDidDismiss();
      await element.present();
      await gone;
    } finally {
      if (this.#toast === toast) this.#toast = undefined;
    }
  }

  async hideMsg(): Promise<void> {
    const element = this.#toast?.element;
    this.#toast = undefined;
    if (!element) return;
    // Gone at once: while it fades, it would shine through the one that follows.
    element.style.display = 'none';
    await element.dismiss();
  }

  async loading(duration = 5000, message = '', backdropDismiss = true, animated = true, showBackdrop = true): Promise<void> {
    const options = { duration: duration || 5000, message, backdropDismiss, animated, showBackdrop, spinner: 'crescent' as const };
    const before = this.#loading;
    this.#loading = this.#showLoading(options);
    await this.#loading;
    // Nobody could close that one any more.
    await before?.then(close);
  }

  async #showLoading(options: LoadingOptions): Promise<HTMLIonLoadingElement> {
    const { loadings } = await this.load();
    const loading = await loadings.create(options);
    await loading.present();
    return loading;
  }

  /** Changes the text of the loading overlay that is open. */
  setLoadingText(message: string): void {
    void this.#loading?.then(loading => (loading.message = message));
  }

  /** Closes the overlay that is last when the delay ends, also one that is still in the making. */
  hideLoading(delay = 0): void {
    setTimeout(() => void this.#loading?.then(close), delay);
  }

  async alert(question: { title?: string; msg?: string; close?: string; submit?: string }): Promise<void> {
    const { title = '', msg = '', close = '取消', submit = '确定' } = question;
    const content = popupMarkup({
      title,
      body: msg,
      buttons: [
        { text: close, answer: 'close' },
        { text: submit, answer: 'submit', main: true },
      ],
    });
    const answer = await this.#popup('RichTextConfirmComponent', { content, backdropDismiss: false }, false, true);
    if (answer?.type !== 'submit') throw undefined;
  }

  /** A popup of the caller's own markup. Answers nothing when it was closed from outside. */
  async show(content: Markup, top = 30): Promise<PopupAnswer | undefined> {
    const answer = await this.#popup('RichTextModalComponent', { content, top }, true, false);
    await wait(50);
    return answer;
  }

  /** Rejects with "close" when refused, which is also to close it in any other way, as by the back button. */
  async confirm(text: string | Markup, okText = '确定', cancelText = '取消'): Promise<'submit'> {
    const answer = await this.show(twoButtons(text, okText, cancelText));
    if (answer?.type !== 'submit') throw 'close';
    return 'submit';
  }

  /** Whether the user wants it: to close the question in any other way is a no. */
  ask(text: string | Markup, yes?: string, no?: string): Promise<boolean> {
    return this.confirm2(text, yes, no).then(
      () => true,
      () => false,
    );
  }

  confirm2(text: string | Markup, okText = '确定', cancelText = '取消'): Promise<PopupAnswer> {
    return this.confirmNew(twoButtons(text, okText, cancelText));
  }

  confirm3(text: string | Markup): Promise<PopupAnswer | undefined> {
    return this.show(popupMarkup({ body: text, buttons: [{ text: '我知道了', answer: 'submit', main: true }] }));
  }

  async confirmNew(content: Markup, animated = true, backdropDismiss = true): Promise<PopupAnswer> {
    const answer = await this.#popup('RichTextConfirmComponent', { content, backdropDismiss }, backdropDismiss, animated);
    if (!answer || answer.type === 'close') throw undefined;
    await wait(50);
    return answer;
  }

  async showActionSheet(text: string, cancelText = '取消'): Promise<1> {
    const answer = await this.#popup('ActionSheetComponent', { texts: [text, cancelText] }, true, true);
    if (answer?.type !== '0') throw 0;
    return 1;
  }

  /** Offers several actions and answers the position of the chosen one; nothing when the sheet was closed without a choice. */
  async chooseAction(texts: string[]): Promise<number | undefined> {
    const answer = await this.#popup('ActionSheetComponent', { texts }, true, true);
    return answer && answer.type !== 'close' ? Number(answer.type) : undefined;
  }

  /**
   * Opens a component as a dialog and answers what it was closed with; nothing when it was closed from outside, or stands
   * already. Each dialog offers its own typed opener over this.
   */
  createModal<Answer>(
    component: Type<unknown>,
    inputs: Record<string, unknown> = {},
    showBackdrop = true,
    modalId = 'modal1',
  ): Promise<Answer | undefined> {
    const page = this.#page;
    return this.#openOnce(component, modalId, async (kit, id) => {
      const asksForId = reflectComponentType(component)?.inputs.some(({ propName }) => propName === 'modalId');
      const componentProps = asksForId ? { ...inputs, modalId: id } : inputs;
      const modal = await kit.createModal({ component, componentProps, showBackdrop, id });
      if (page !== this.#page) {
        modal.remove();
        return undefined;
      }
      this.modalInstance.set(id, modal);
      return modal;
    });
  }

  /** The page is left: its dialogs close, and what is still on its way doesn't open on the next one. */
  leavePage(): void {
    this.#page++;
    for (const dialog of this.modalInstance.values()) void dialog.dismiss();
  }

  /** Closes the topmost dialog, whichever it is. Rejects when none is open. */
  async hideModal(answer: unknown = {}): Promise<void> {
    const top = await this.#top();
    if (!top) throw undefined;
    await top.dismiss(answer);
  }

  /** Closes the dialog that asks, by the id it was told. Does nothing when it is closed already, as by navigation. */
  async closeDialog(modalId = '', answer?: unknown): Promise<void> {
    await this.modalInstance.get(modalId)?.dismiss(answer);
  }

  /** The same for who must know: it rejects when the dialog is closed already. */
  async hideModalWithId({ modalId = '' }: { modalId?: string }, answer: unknown = {}): Promise<void> {
    if (!this.modalInstance.has(modalId)) throw undefined;
    await this.closeDialog(modalId, answer);
  }

  /** Closes what lies on top, as a tap outside does. False when nothing is open. */
  async closeTop(): Promise<boolean> {
    const top = await this.#top();
    return (await top?.dismiss(undefined, 'backdrop')) ?? false;
  }

  /** How many dialogs have been opened so far: who asks before and after learns whether another one has come. */
  get opened(): number {
    return this.#count;
  }

  /** A dialog or popup covers the page. */
  async isOpen(): Promise<boolean> {
    return !!(await this.#top());
  }

  /** Nothing is open while nothing that could open it has been loaded. */
  async #top(): Promise<HTMLIonModalElement | undefined> {
    return (await this.#kit)?.modals.getTop();
  }

  #popup(
    name: keyof OverlayKit['popups'],
    componentProps: { content?: Markup; [input: string]: unknown },
    backdropDismiss: boolean,
    animated: boolean,
  ): Promise<PopupAnswer | undefined> {
    return this.#openOnce(name, JSON.stringify(componentProps), kit =>
      kit.createModal({
        component: kit.popups[name],
        componentProps,
        backdropDismiss,
        animated,
        htmlAttributes: { 'aria-label': wordsOf(componentProps.content) },
      }),
    );
  }

  /** A double tap would open the same thing above itself: the second one does nothing. */
  async #openOnce<Answer>(
    component: unknown,
    name: string,
    make: (kit: OverlayKit, id: string) => Promise<HTMLIonModalElement | undefined>,
  ): Promise<Answer | undefined> {
    if ([...this.#open].some(one => one.component === component && one.name === name)) return undefined;
    // Who closes his dialog late closes no other one.
    const id = `${name}-${++this.#count}`;
    const dialog = { component, name };
    this.#open.add(dialog);
    const forget = (): void => {
      if (this.#open.delete(dialog)) this.modalInstance.delete(id);
    };
    try {
      const modal = await make(await this.load(), id);
      if (!modal) return undefined;
      // It may be closed while it still slides in. Who opens it again by then means a new one.
      void modal.onWillDismiss().then(forget);
      const closed = modal.onDidDismiss<Answer>();
      await modal.present();
      return (await closed).data;
    } finally {
      forget();
    }
  }
}

/** What a popup is called when it is read out: its title, or its text. */
const wordsOf = (content?: Markup): string =>
  new DOMParser().parseFromString(content?.html ?? '', 'text/html').querySelector('.k-confirm-title, .k-confirm-text')?.textContent ?? '';

const twoButtons = (text: string | Markup, okText: string, cancelText: string): Markup =>
  popupMarkup({
    body: text,
    buttons: [
      { text: cancelText, answer: 'close' },
      { text: okText, answer: 'submit', main: true },
    ],
  });

const close = (overlay: HTMLIonLoadingElement): Promise<boolean> => overlay.dismiss();
