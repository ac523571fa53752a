/*
 * Builds the enter and leave animations that `OverlayKit` passes to its dialogs: each picks a fade
 * or a slide by what the dialog contains, prepares wrapper and backdrop apart, and runs both under
 * one parent that holds duration and easing.
 */
import type { Animation } from '@ionic/angular';
import { createAnimation } from '@ionic/core/components';

/** Questions appear in the middle; sheets and pages slide in from below. */
export function dialogEnter(dialog: HTMLElement): Animation {
  const inMiddle = isQuestion(dialog);
  // The slide below animates only the transform, so opacity is set to full before it starts.
  const wrapper = part(dialog, '.modal-wrapper').beforeStyles({ opacity: 1 });
  if (inMiddle) wrapper.fromTo('opacity', 0.01, 1).fromTo('transform', 'scale(0.94)', 'scale(1)');
  else wrapper.fromTo('transform', 'translateY(100%)', 'translateY(0)');
  const backdrop = part(dialog, 'ion-backdrop').fromTo('opacity', 0.01, 'var(--backdrop-opacity)');
  return both(dialog, inMiddle ? 240 : 420, backdrop, wrapper);
}

export function dialogLeave(dialog: HTMLElement): Animation {
  const inMiddle = isQuestion(dialog);
  const wrapper = part(dialog, '.modal-wrapper');
  if (inMiddle) wrapper.fromTo('opacity', 1, 0);
  else wrapper.fromTo('transform', 'translateY(0)', 'translateY(100%)');
  const backdrop = part(dialog, 'ion-backdrop').fromTo('opacity', 'var(--backdrop-opacity)', 0);
  return both(dialog, inMiddle ? 160 : 300, backdrop, wrapper);
}

/**
 * `popupMarkup` puts this class on its root; an action sheet has none and therefore slides.
 */
const isQuestion = (dialog: HTMLElement): boolean => dialog.querySelector('.k-confirm') !== null;

function part(dialog: HTMLElement, selector: string): Animation {
  // Both parts lie in the shadow root, which `querySelector` on the dialog itself can't reach. A
  // missing one yields an animation without elements, so chained calls still work.
  const element = dialog.shadowRoot?.querySelector(selector);
  return element ? createAnimation().addElement(element) : createAnimation();
}

function both(dialog: HTMLElement, duration: number, ...parts: Animation[]): Animation {
  return createAnimation().addElement(dialog).easing('cubic-bezier(0.32, 0.72, 0, 1)').duration(duration).addAnimation(parts);
}
