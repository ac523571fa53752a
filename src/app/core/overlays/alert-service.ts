import { inject, Injectable, Injector, reflectComponentType, type Type } from '@angular/core';

import { type Markup, popupMarkup } from './markup';
import type { OverlayKit } from './overlay-kit';
import type { PopupAnswer } from './rich-text-popups';

export type ToastPosition = 'top' | 'middle' | 'bottom';

/** Toasts, loading, questions and dialogs: every overlay of the app opens and closes here. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  readonly #injector = inject(Injector);
  #kit?: Promise<OverlayKit>;

  /** Dialogs that are open now, by the id they were opened under. Rich-text popups are not among them. */
  readonly modalInstance = new Map<string, HTMLIonModalElement>();
  #toast?: HTMLIonToastElement;
  #loading?: HTMLIonLoadingElement;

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

  async msg(text: string, duration = 2000, position: ToastPosition = 'middle'): Promise<void> {
    // The client and the screen may both tell of the same failure.
    if (this.#toast?.message === text) return;
    const { toasts } = await this.load();
    const toast = await toasts.create({ message: text, duration: duration || 2000, position, cssClass: 'alert200' });
    this.#toast = toast;
    await toast.present();
    await toast.onDidDismiss();
    if (this.#toast === toast) this.#toast = undefined;
  }

  async hideMsg(): Promise<void> {
    await this.#toast?.dismiss();
  }

  async loading(duration = 5000, message = '', backdropDismiss = true, animated = true, showBackdrop = true): Promise<void> {
    const options = { duration: duration || 5000, message, backdropDismiss, animated, showBackdrop, spinner: 'crescent' as const };
    const { loadings } = await this.load();
    const loading = await loadings.create(options);
    this.#loading = loading;
    await loading.present();
  }

  /** Changes the text of the loading overlay that is open. */
  setLoadingText(message: string): void {
    if (this.#loading) this.#loading.message = message;
  }

  /** Closes the overlay that is last when the delay ends. The first one may still be in the making: ask again for a while. */
  hideLoading(delay = 0, tries = 5): void {
    if (this.#loading) setTimeout(() => void this.#loading?.dismiss(), delay);
    else if (tries > 0) setTimeout(() => this.hideLoading(0, tries - 1), 300);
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
    await new Promise(resolve => setTimeout(resolve, 50));
    return answer;
  }

  /** Rejects with "close" when refused; a popup closed by navigation or the back button answers nothing at all. */
  async confirm(text: string | Markup, okText = '确定', cancelText = '取消'): Promise<'submit'> {
    const answer = (await this.show(twoButtons(text, okText, cancelText))) ?? (await unanswered());
    if (answer.type !== 'submit') throw 'close';
    return 'submit';
  }

  confirm2(text: string | Markup, okText = '确定', cancelText = '取消'): Promise<PopupAnswer> {
    return this.confirmNew(twoButtons(text, okText, cancelText));
  }

  confirm3(text: string | Markup): Promise<PopupAnswer | undefined> {
    return this.show(popupMarkup({ body: text, buttons: [{ text: '我知道了', answer: 'submit', main: true }] }));
  }

  async confirmNew(content: Markup, animated = true, backdropDismiss = true): Promise<PopupAnswer> {
    const answer =
      (await this.#popup('RichTextConfirmComponent', { content, backdropDismiss }, backdropDismiss, animated)) ?? (await unanswered());
    if (answer.type === 'close') throw undefined;
    await new Promise(resolve => setTimeout(resolve, 50));
    return answer;
  }

  async showActionSheet(text: string, cancelText = '取消'): Promise<1> {
    const answer = await this.#popup('ActionSheetComponent', { texts: [text, cancelText] }, true, true);
    if (answer?.type === '0') return 1;
    if (answer?.type === '1') throw 0;
    return unanswered();
  }

  /** Offers several actions and answers the position of the chosen one; nothing when the sheet was closed without a choice. */
  async chooseAction(texts: string[]): Promise<number | undefined> {
    const answer = await this.#popup('ActionSheetComponent', { texts }, true, true);
    return answer && answer.type !== 'close' ? Number(answer.type) : undefined;
  }

  /**
   * Opens a component as a dialog and answers what it was closed with; nothing when it was closed from outside.
   * Each dialog offers its own typed opener over this.
   */
  async createModal<Answer>(
    component: Type<unknown>,
    inputs: Record<string, unknown> = {},
    showBackdrop = true,
    modalId = 'modal1',
  ): Promise<Answer | undefined> {
    const kit = await this.load();
    const asksForId = reflectComponentType(component)?.inputs.some(({ propName }) => propName === 'modalId');
    const componentProps = asksForId ? { ...inputs, modalId } : inputs;
    const modal = await kit.createModal({ component, componentProps, showBackdrop, id: modalId });
    // It may be closed while it still slides in.
    const closing = modal.onWillDismiss();
    const closed = modal.onDidDismiss<Answer>();
    this.modalInstance.set(modalId, modal);
    await modal.present();
    // Forgotten when it begins to close: whoever closes it again by then would close the dialog below.
    await closing;
    this.modalInstance.delete(modalId);
    return (await closed).data;
  }

  /** Closes the topmost dialog, whichever it is. Rejects when none is open. */
  async hideModal(answer: unknown = {}): Promise<void> {
    const top = await this.#top();
    if (!top) throw undefined;
    await top.dismiss(answer);
  }

  /** Closes the topmost dialog unless navigation has already closed the one that asks. */
  async hideModalWithId(params: { modalId?: string }, answer: unknown = {}): Promise<void> {
    if (!this.modalInstance.has(params.modalId ?? '')) throw undefined;
    await this.hideModal(answer);
  }

  /** Closes what lies on top, as a tap outside does. False when nothing is open. */
  async closeTop(): Promise<boolean> {
    const top = await this.#top();
    return (await top?.dismiss(undefined, 'backdrop')) ?? false;
  }

  /** Nothing is open while nothing that could open it has been loaded. */
  async #top(): Promise<HTMLIonModalElement | undefined> {
    return (await this.#kit)?.modals.getTop();
  }

  async #popup(
    name: keyof OverlayKit['popups'],
    componentProps: object,
    backdropDismiss: boolean,
    animated: boolean,
  ): Promise<PopupAnswer | undefined> {
    const kit = await this.load();
    const modal = await kit.createModal({ component: kit.popups[name], componentProps, backdropDismiss, animated });
    await modal.present();
    return (await modal.onDidDismiss<PopupAnswer>()).data;
  }
}

const twoButtons = (text: string | Markup, okText: string, cancelText: string): Markup =>
  popupMarkup({
    body: text,
    buttons: [
      { text: cancelText, answer: 'close' },
      { text: okText, answer: 'submit', main: true },
    ],
  });

/** A question that was taken away has no answer: whoever asked goes no further. Hold no lock or spinner across it. */
const unanswered = (): Promise<never> => new Promise<never>(() => undefined);
