import { SplashScreen } from '@capacitor/splash-screen';

import { appNameOf } from '@app/core/config/app-name';
import { markup } from '@app/core/overlays/markup';

export type ConsentTap = 'agree' | 'disagree' | 'protocol' | 'privacy';

/**
 * The question for consent of the first launch. It is drawn before the app is there and needs nothing of it: people read it
 * while nothing else runs. What they tap meanwhile waits for the app.
 */
class ConsentQuestion {
  readonly element = document.createElement('div');
  #waiting?: ConsentTap;
  #listener?: (tap: ConsentTap) => void;

  constructor() {
    const name = appNameOf((globalThis as unknown as { AppConfig: { agentId: string } }).AppConfig.agentId);
    const documents = markup`<a href="#/public/protocol" data-tap="protocol">《${name}服务协议》</a>和<a href="#/public/privacy" data-tap="privacy">《${name}隐私政策》</a>`;
    this.element.className = 'k-consent';
    this.element.innerHTML = markup`
      <div class="k-shade"></div>
      <div class="k-confirm" role="dialog" aria-modal="true" aria-labelledby="consent-title">
        <h2 id="consent-title" class="k-confirm-title">${name}用户协议及隐私政策</h2>
        <div class="k-consent-text">
          <p>感谢您使用“${name}”！</p>
          <p>我们非常重视您的个人信息和隐私保护。为了更好地保障您的个人权益，请您在使用我们的产品前，认真阅读并充分理解${documents}，我们将严格按照经您同意的各项条款使用您的个人信息，以便为您提供更好的服务。</p>
          <p>您点击“同意”，即表示您已阅读并同意${documents}条款。我们将尽全力保护您的个人信息安全。</p>
        </div>
        <div class="k-confirm-acts">
          <button class="k-btn is-plain" data-tap="disagree">不同意</button>
          <button class="k-btn" data-tap="agree">同意</button>
        </div>
      </div>`.html;
    this.element.addEventListener('click', event => {
      const tap = (event.target as Element).closest<HTMLElement>('[data-tap]')?.dataset['tap'] as ConsentTap | undefined;
      if (!tap) return;
      event.preventDefault();
      if (this.#listener) {
        this.#listener(tap);
      } else {
        this.#waiting = tap;
        if (tap === 'agree') this.element.remove();
      }
    });
  }

  /** The app answers from now on. */
  onTap(listener: (tap: ConsentTap) => void): void {
    this.#listener = listener;
    const tap = this.#waiting;
    this.#waiting = undefined;
    if (tap) listener(tap);
  }
}

let question: ConsentQuestion | undefined;
export const consentQuestion = (): ConsentQuestion => (question ??= new ConsentQuestion());

/** Draws the question above the page and waits for the first touch, which is when the app is needed. */
export async function askForConsent(): Promise<void> {
  // The styles may still be on their way.
  const styles = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]');
  if (styles && !styles.sheet) await new Promise(resolve => ['load', 'error'].forEach(end => styles.addEventListener(end, resolve)));
  document.body.append(consentQuestion().element);
  SplashScreen.hide().catch((error: unknown) => console.error(error));
  await new Promise(resolve => ['pointerdown', 'keydown', 'click'].forEach(touch => addEventListener(touch, resolve, { once: true })));
}
