import { Component, DestroyRef, inject, input, signal } from '@angular/core';

import { EncryptService } from '@app/core/encrypt/encrypt-service';
import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { type ApiError, errorText } from '@app/core/http/api-error';
import { AppHttp } from '@app/core/http/app-http';
import { AlertService } from '@app/core/overlays/alert-service';
import { Icon } from '@app/ui/icon/icon';

const MAX_DISTANCE = 230;
const GLIDE_MS = 500;

type MessageType = 'SUCCESS' | 'ERROR' | 'SIMPLE_SUCCESS' | 'SIMPLE_ERROR';

interface Puzzle {
  /** How far down the piece lies. */
  Y: number;
  token: string;
  tplImg: string;
  mapImg: string;
}

export interface CaptchaAnswer {
  /** 1 once the server has accepted a drop. */
  success?: 1;
}

/** Stands above whatever asks for it, the login popup included. */
export function openSliderCaptcha(alertService: AlertService): Promise<CaptchaAnswer | undefined> {
  return alertService.createModal<CaptchaAnswer>(SliderCaptchaComponent, {}, true, 'modal2');
}

/** A piece to drag into the hole of a picture. The server draws the puzzle and judges the drop. */
@Component({
  selector: 'slider-captcha',
  imports: [Icon],
  templateUrl: './slider-captcha.html',
  styleUrl: './slider-captcha.css',
})
export class SliderCaptchaComponent {
  readonly #http = inject(AppHttp);
  readonly #encrypt = inject(EncryptService);
  readonly #alert = inject(AlertService);

  readonly modalId = input('');

  protected readonly captchaData = signal<Puzzle | undefined>(undefined);
  protected readonly distance = signal(0);
  protected readonly resetting = signal(false);
  protected readonly msg = signal('');
  protected readonly msgType = signal<MessageType | undefined>(undefined);

  #start?: number;
  /** From the drop until the server's word on it has been shown. */
  #judging = false;
  #timers: ReturnType<typeof setTimeout>[] = [];
  #run = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#reset());
    void this.refresh();
  }

  async refresh(): Promise<void> {
    const run = this.#reset();
    this.#glideBack();
    try {
      const puzzle = await this.#http.get<Puzzle>('/api/validate/init');
      if (run === this.#run) this.captchaData.set(puzzle);
    } catch (error) {
      // Nothing to drag: the message stays, with its way to try again.
      if (run === this.#run) this.#show('ERROR', errorText(error));
    }
  }

  protected touchstart(event: PointerEvent): void {
    if (this.resetting() || this.#judging || !this.captchaData()) return;
    (event.currentTarget as Element).setPointerCapture(event.pointerId);
    this.#start = Math.floor(event.pageX);
  }

  protected touchmove(event: PointerEvent): void {
    if (this.#start === undefined) return;
    const distance = Math.floor(event.pageX) - this.#start;
    if (distance >= 0 && distance <= MAX_DISTANCE) this.distance.set(distance);
  }

  protected async touchend(): Promise<void> {
    const puzzle = this.captchaData();
    if (this.#start === undefined || !puzzle) return;
    this.#start = undefined;
    this.#judging = true;
    const run = this.#run;
    try {
      const result = await this.#encrypt.encrypt([this.distance(), puzzle.token, puzzle.Y].join('|'));
      const answer = accepted(await this.#http.post<ApiAnswer>('/api/validate/check', { result }));
      if (run === this.#run) this.#accepted(answer.msg ?? '');
    } catch (error) {
      if (run === this.#run) this.#refused(error);
    }
  }

  protected close(): void {
    this.#dismiss({});
  }

  #accepted(msg: string): void {
    this.#show('SIMPLE_SUCCESS', msg);
    this.#after(600, () => this.#show('SUCCESS', msg));
    this.#after(1100, () => this.#dismiss({ success: 1 }));
  }

  #refused(error: unknown): void {
    const msg = errorText(error);
    if ((error as ApiError).errorCode === 'need_refresh') {
      this.#show('ERROR', msg);
      this.#after(1200, () => void this.#report(error as ApiError));
      return;
    }
    this.#show('SIMPLE_ERROR', msg);
    this.#after(1200, () => {
      this.#show();
      this.#glideBack();
      this.#judging = false;
    });
  }

  async #report({ msg }: ApiError): Promise<void> {
    await this.#http.post('/api/validate/send', { time: new Date().toISOString(), error: msg }).catch(console.error);
  }

  #show(type?: MessageType, msg = ''): void {
    this.msgType.set(type);
    this.msg.set(msg);
  }

  #glideBack(): void {
    this.resetting.set(true);
    this.distance.set(0);
    this.#after(GLIDE_MS, () => this.resetting.set(false));
  }

  /** Forgets the puzzle's drag, message and timers. Answers that are still on their way belong to an older run. */
  #reset(): number {
    this.#timers.forEach(clearTimeout);
    this.#timers = [];
    this.#start = undefined;
    this.#judging = false;
    this.#show();
    return ++this.#run;
  }

  #after(ms: number, then: () => void): void {
    this.#timers.push(setTimeout(then, ms));
  }

  #dismiss(answer: CaptchaAnswer): void {
    // Navigation may have closed it already.
    void this.#alert.closeDialog(this.modalId(), answer);
  }
}
