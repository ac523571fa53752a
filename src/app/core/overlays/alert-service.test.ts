import { type ComponentRef, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';

import { AlertService } from './alert-service';
import { markup, popupMarkup } from './markup';
import { OverlayKit } from './overlay-kit';
import { RichTextConfirmComponent, RichTextModalComponent } from './rich-text-popups';

@Component({ template: '' })
class Dialog {}

/** The kit's stack of dialogs, without their drawings. Closing takes two steps, as its animation does. */
class Stack {
  readonly open: { id?: string; dismiss: (data?: unknown) => Promise<boolean> }[] = [];

  create(options: { id?: string }) {
    let close = (_answer: object): void => undefined;
    const closing = new Promise<object>(resolve => (close = resolve));
    const closed = closing.then(answer => new Promise<object>(resolve => setTimeout(() => resolve(answer), 20)));
    const modal = {
      id: options.id,
      present: () => Promise.resolve(void this.open.push(modal)),
      onWillDismiss: () => closing,
      onDidDismiss: () => closed,
      dismiss: (data?: unknown) => {
        this.open.splice(this.open.indexOf(modal), 1);
        close({ data });
        return Promise.resolve(true);
      },
    };
    return Promise.resolve(modal);
  }
  getTop() {
    return Promise.resolve(this.open.at(-1));
  }
  dismiss(data?: unknown) {
    return this.open.at(-1)?.dismiss(data) ?? Promise.reject(new Error('none'));
  }
}

function setUp() {
  const stack = new Stack();
  const kit = { modals: stack, popups: {}, createModal: (options: { id?: string }) => stack.create(options) };
  TestBed.configureTestingModule({
    providers: [
      { provide: ModalController, useValue: stack },
      { provide: OverlayKit, useValue: kit },
    ],
  });
  const opened = (count: number) => vi.waitFor(() => expect(stack.open).toHaveLength(count));
  return { stack, opened, alert: TestBed.inject(AlertService) };
}

/** What became of a question a while after it was closed. */
const outcome = (asked: Promise<unknown>): Promise<unknown> =>
  Promise.race([
    asked.then(
      answer => ({ answer }),
      (refused: unknown) => ({ refused }),
    ),
    new Promise(resolve => setTimeout(() => resolve('nothing'), 120)),
  ]);

describe('AlertService', () => {
  const submit = { type: 'submit' };
  it.each<[string, (alert: AlertService) => Promise<unknown>, unknown, unknown, unknown]>([
    ['show', alert => alert.show(markup``), { answer: submit }, { answer: { type: 'close' } }, { answer: undefined }],
    ['confirm', alert => alert.confirm('?'), { answer: 'submit' }, { refused: 'close' }, 'nothing'],
    ['confirm2', alert => alert.confirm2('?'), { answer: submit }, { refused: undefined }, 'nothing'],
    ['confirm3', alert => alert.confirm3('!'), { answer: submit }, { answer: { type: 'close' } }, { answer: undefined }],
    ['alert', alert => alert.alert({ msg: '?' }), { answer: undefined }, { refused: undefined }, { refused: undefined }],
  ])('%s tells a yes, a no and a popup taken away', async (_, ask, ...outcomes) => {
    const { alert, stack, opened } = setUp();
    for (const [i, data] of [submit, { type: 'close' }, undefined].entries()) {
      const asked = ask(alert);
      await opened(1);
      void stack.dismiss(data);
      expect(await outcome(asked)).toEqual(outcomes[i]);
    }
  });

  it('closes a dialog once, and leaves the one below it open', async () => {
    const { alert, stack, opened } = setUp();
    const below = alert.createModal(Dialog);
    await opened(1);
    const above = alert.createModal(Dialog, {}, true, 'modal2');
    await opened(2);
    await alert.hideModalWithId({ modalId: 'modal2' }, 'chosen');
    await expect(alert.hideModalWithId({ modalId: 'modal2' }, 'again')).rejects.toBeUndefined();
    expect(await above).toBe('chosen');
    expect(stack.open.map(({ id }) => id)).toEqual(['modal1']);
    await alert.hideModal();
    expect(await below).toEqual({});
    await expect(alert.hideModal()).rejects.toBeUndefined();
  });
});

describe('popup markup', () => {
  function draw(component: typeof RichTextConfirmComponent | typeof RichTextModalComponent, body: string) {
    const { stack } = setUp();
    const dismiss = vi.spyOn(stack, 'dismiss').mockResolvedValue(true);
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
    expect(screen.querySelectorAll('.alert-submit')).toHaveLength(1);
    const text = screen.querySelector('.k-confirm-text')!;
    expect(text.textContent).toBe(name + '!');
    expect(text.querySelector('br')).not.toBeNull();
  });

  it.each([RichTextConfirmComponent, RichTextModalComponent])('answers the first tap on a button only', component => {
    const { dismiss, screen } = draw(component, '?');
    screen.querySelector<HTMLElement>('.k-confirm-text')!.click();
    expect(dismiss).not.toHaveBeenCalled();
    screen.querySelector<HTMLElement>('.alert-submit')!.click();
    screen.querySelector<HTMLElement>('.alert-submit')!.click();
    expect(dismiss).toHaveBeenCalledExactlyOnceWith({ type: 'submit' });
  });
});
