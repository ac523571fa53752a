/*
 * Runs AlertService over a kit whose overlays are plain records on one list, with a short real
 * delay for making, opening and closing each. The tests ask for an overlay, wait until the list
 * has the expected length, close it there or through the service, and compare what the promises
 * settle with. The delays matter: they leave room for a second tap or an early close to fall
 * between a call and its effect. The last group draws the two popup components themselves, to see
 * what their markup becomes and what a tap answers.
 */
import { Component, type ComponentRef, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { AlertService } from './alert-service';
import { markup, popupMarkup } from './markup';
import { OverlayKit } from './overlay-kit';
import { RichTextConfirmComponent, RichTextModalComponent } from './rich-text-popups';

@Component({ template: '' })
class Dialog {
  readonly modalId = input('');
}
@Component({ selector: 'other-dialog', template: '' })
class OtherDialog extends Dialog {}

interface Options {
  message?: string;
  componentProps?: { modalId?: string };
}

const step = (): Promise<void> => new Promise(resolve => setTimeout(resolve, 10));

/** The kit's overlays, without their drawings. To make, open and close one takes its time, as it does on a phone. */
class Stack {
  readonly open: Awaited<ReturnType<Stack['create']>>[] = [];

  async create({ message, componentProps }: Options) {
    await step();
    // Resolved from the start, so that dismissing an overlay that was never presented doesn't
    // hang. Once present is called it holds the running opening, and dismiss waits for that before
    // it searches the list.
    let opened = Promise.resolve();
    let close = (_answer: object): void => undefined;
    const closing = new Promise<object>(resolve => (close = resolve));
    const overlay = {
      message,
      modalId: componentProps?.modalId,
      style: {},
      remove: () => undefined,
      present: () => (opened = step().then(() => void this.open.push(overlay))),
      onWillDismiss: () => closing,
      onDidDismiss: () => closing.then(answer => step().then(() => answer)),
      dismiss: async (data?: unknown): Promise<boolean> => {
        await opened;
        const place = this.open.indexOf(overlay);
        // Not on the list means never opened or closed already. The caller gets false, and an
        // answer given earlier stands.
        if (place < 0) return false;
        this.open.splice(place, 1);
        close({ data });
        return true;
      },
    };
    return overlay;
  }
  getTop() {
    return Promise.resolve(this.open.at(-1));
  }
}

function setUp() {
  const stack = new Stack();
  // Modals, toasts and loading boxes share one stack, so the count that `opened` waits for
  // includes every kind of them.
  const kit = { modals: stack, toasts: stack, loadings: stack, popups: {}, createModal: (options: Options) => stack.create(options) };
  TestBed.configureTestingModule({ providers: [{ provide: OverlayKit, useValue: kit }] });
  const opened = (count: number) => vi.waitFor(() => expect(stack.open).toHaveLength(count));
  return { stack, opened, alert: TestBed.inject(AlertService) };
}

/**
 * Takes up a rejection at once and turns it into a value, so the test can await a refusal without
 * a throw.
 */
const outcome = (asked: Promise<unknown>): Promise<unknown> =>
  asked.then(
    answer => ({ answer }),
    (refused: unknown) => ({ refused }),
  );

describe('AlertService', () => {
  const submit = { type: 'submit' };
  it.each<[string, (alert: AlertService) => Promise<unknown>, unknown, unknown, unknown]>([
    ['show', alert => alert.show(markup``), { answer: submit }, { answer: { type: 'close' } }, { answer: undefined }],
    ['confirm', alert => alert.confirm('?'), { answer: 'submit' }, { refused: 'close' }, { refused: 'close' }],
    ['confirm2', alert => alert.confirm2('?'), { answer: submit }, { refused: undefined }, { refused: undefined }],
    ['confirm3', alert => alert.confirm3('!'), { answer: submit }, { answer: { type: 'close' } }, { answer: undefined }],
    ['alert', alert => alert.alert({ msg: '?' }), { answer: undefined }, { refused: undefined }, { refused: undefined }],
  ])('%s tells a yes, a no and a popup closed from outside', async (_, ask, ...outcomes) => {
    const { alert, stack, opened } = setUp();
    // The index ties each dismissal to its column in the table: a yes, a no, and no data at all,
    // as when something else closes the popup. For confirm the third round sends undefined and
    // expects the refusal 'close'.
    for (const [i, data] of [submit, { type: 'close' }, undefined].entries()) {
      const asked = outcome(ask(alert));
      await opened(1);
      void stack.open[0]!.dismiss(data);
      expect(await asked).toEqual(outcomes[i]);
    }
  });

  it('opens a dialog once however often it is tapped, and each closes itself', async () => {
    const { alert, stack, opened } = setUp();
    const below = alert.createModal(Dialog);
    // The first dialog is still being made and the list is empty, so looking for an open one would
    // not be enough to refuse this call. The same question comes again below, once the dialog is
    // open.
    expect(await alert.createModal(Dialog)).toBeUndefined();
    await opened(1);
    expect(await alert.createModal(Dialog)).toBeUndefined();
    const above = alert.createModal(OtherDialog);
    await opened(2);
    // A copy, because each dismissal takes its record out of the original array.
    const [lower, upper] = [...stack.open];

    // The lower dialog is closed while the other lies above it, so closing whatever is on top
    // would fail here.
    await alert.hideModalWithId(lower!, 'chosen');
    await expect(alert.hideModalWithId(lower!, 'again')).rejects.toBeUndefined();
    expect(await below).toBe('chosen');
    expect(stack.open).toEqual([upper]);
    const next = alert.createModal(Dialog);
    await opened(2);
    await alert.hideModalWithId(upper!, 'other');
    expect(await above).toBe('other');
    await alert.hideModal();
    expect(await next).toEqual({});
    await expect(alert.hideModal()).rejects.toBeUndefined();
  });

  it('leaves no loading box behind: not one in the making, nor one below another', async () => {
    const { alert, opened } = setUp();
    // The second round shows that a box hidden before it opened doesn't spoil the next one. The
    // third has two boxes for a single hideLoading.
    for (const boxes of [1, 1, 2]) {
      const shown = Array.from({ length: boxes }, () => alert.loading());
      // Runs before the first create has finished, so there is no box on the list to close yet.
      alert.hideLoading();
      await Promise.all(shown);
      await opened(0);
    }
  });

  it('shows the newest message alone, and a repeated one once', async () => {
    const { alert, stack, opened } = setUp();
    const all = ['one', 'two', 'two', 'three'].map(text => alert.msg(text));
    await opened(1);
    void alert.msg('four');
    await vi.waitFor(() => expect(stack.open.map(({ message }) => message)).toEqual(['four']));
    // The promises of messages that gave way to a newer one must settle too; one left hanging
    // would run the test into its timeout.
    await Promise.all(all);
  });
});

describe('popup markup', () => {
  function draw(component: typeof RichTextConfirmComponent | typeof RichTextModalComponent, body: string) {
    const dismiss = vi.fn().mockResolvedValue(true);
    TestBed.configureTestingModule({ providers: [{ provide: IonModalToken, useValue: { dismiss } }] });
    const popup = TestBed.createComponent<RichTextConfirmComponent | RichTextModalComponent>(component);
    const inputs: ComponentRef<unknown> = popup.componentRef;
    inputs.setInput('content', popupMarkup({ body, buttons: [{ text: '好', answer: 'submit', main: true }] }));
    popup.detectChanges();
    return { dismiss, screen: popup.nativeElement as HTMLElement };
  }

  it('shows a nickname as text, whatever it holds', () => {
    const name = `<img src=x onerror="alert(1)"><a class="alert-submit">&'`;
    const { screen } = draw(RichTextConfirmComponent, name + '\n!');
    expect(screen.querySelector('img')).toBeNull();
    // The one match is the popup's own button. The nickname carries the same class, and a second
    // match would mean that it had been drawn as elements.
    expect(screen.querySelectorAll('.alert-submit')).toHaveLength(1);
    const text = screen.querySelector('.k-confirm-text')!;
    // The line break has become a br, which adds nothing to textContent, so the exclamation mark
    // follows the name directly.
    expect(text.textContent).toBe(name + '!');
    expect(text.querySelector('br')).not.toBeNull();
  });

  it.each([RichTextConfirmComponent, RichTextModalComponent])('answers a tap on a button, not one beside it', component => {
    const { dismiss, screen } = draw(component, '?');
    screen.querySelector<HTMLElement>('.k-confirm-text')!.click();
    expect(dismiss).not.toHaveBeenCalled();
    screen.querySelector<HTMLElement>('.alert-submit')!.click();
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ type: 'submit' });
  });
});
