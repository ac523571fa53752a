/*
 * Turns likes into pictures that rise from the button on a canvas. Holding the button repeats the
 * user's own like, which is also sent to the room at a limited rate; calling likeButtonClick
 * without an argument shows a like from somebody else. Each like schedules a series of births,
 * each birth adds a particle, and one animation loop draws them all until none is left. Hiding the
 * page or destroying the component stops the timers and the loop together.
 */
import { Component, DestroyRef, type ElementRef, inject, input, signal, viewChild } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { RootService } from '@app/core/root/root-service';
import { whileShown } from '@app/core/screens/shown-page';

import { RoomConnection } from '../room/room-connection';
import { createParticle, drawParticles, moved, type Particle } from './particles';

/**
 * Pictures per like. An own burst is over after 4 × 150 = 600 ms, before the next repeat at 750
 * ms; one of 29 lasts 4350 ms.
 */
const OWN = 4;
const REMOTE = 29;
const APART = 150;
const REPEAT = 750;
/**
 * The least time between two likes sent to the room. While the button is held, the likes at 0 and
 * 1500 ms can go out, and the one at 750 ms only rises.
 */
const LIKE_FRAMES_APART = 1000;
const PICTURES = ['01', '02', '03', '04'].map(name => `assets/img/chatRoomGift/like/like${name}.png`);

/** The like button, and the likes of the whole room rising from it. */
@Component({
  selector: 'chat-canvas',
  template: `
    <canvas #canvas id="canvas"></canvas>
    <button
      #button
      id="likeButton"
      aria-label="点赞"
      [class.clicking]="clicking()"
      (pointerdown)="buttonTouchStart()"
      (pointerup)="buttonTouchEnd()"
      (pointercancel)="buttonTouchEnd()"
      (pointerleave)="buttonTouchEnd()"
      (contextmenu)="$event.preventDefault()"
      (click)="toLogin()"
    >
      <img src="assets/img/chatRoomGift/likeButton.png" width="40" height="40" alt="" draggable="false" />
    </button>
  `,
  styleUrl: './chat-canvas.css',
})
export class ChatCanvasComponent {
  readonly #room = inject(RoomConnection);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);

  readonly shown = input(false);
  protected readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  protected readonly button = viewChild.required<ElementRef<HTMLElement>>('button');
  protected readonly clicking = signal(false);

  #pictures?: HTMLImageElement[];
  #particles: Particle[] = [];
  #frame = 0;
  #repeat?: ReturnType<typeof setInterval>;
  /**
   * Lets the very first like pass the rate limit.
   */
  #lastLike = -Infinity;
  #isToLogin = false;
  readonly #births = new Set<ReturnType<typeof setTimeout>>();

  constructor() {
    whileShown(this.shown, () => () => this.#stop());
    inject(DestroyRef).onDestroy(() => this.#stop());
  }

  protected buttonTouchStart(): void {
    // A second pointer must not start another interval, since only one handle is kept to clear.
    // Without a login the press does nothing, and the click that follows leads to the login page.
    if (this.#repeat || !this.#login.isLogin()) return;
    this.clicking.set(true);
    this.likeButtonClick(true);
    this.#repeat = setInterval(() => this.likeButtonClick(true), REPEAT);
  }

  protected buttonTouchEnd(): void {
    // Pointer up and pointer leave can both follow one press; only the first finds an interval to
    // end.
    if (!this.#repeat) return;
    clearInterval(this.#repeat);
    this.#repeat = undefined;
    setTimeout(() => this.clicking.set(false), 100);
  }

  protected toLogin(): void {
    if (!this.#login.isLogin()) this.#login.goLoginPage();
  }

  /** One like: the user's own goes to the room, that of somebody else only rises. */
  likeButtonClick(own = false): void {
    if (own && !this.#root.userInfo?.id) {
      // Likes may repeat before the page changes, so the flag keeps them from opening the login
      // page again.
      if (!this.#isToLogin) setTimeout(() => this.#login.goLoginPage(), 100);
      this.#isToLogin = true;
      return;
    }
    const now = Date.now();
    // The time is noted only when like() reports success, so after a failure the next repeat may
    // try at once. The pictures rise either way.
    if (own && now - this.#lastLike >= LIKE_FRAMES_APART && this.#room.like()) this.#lastLike = now;
    if (this.shown()) this.#rise(own ? OWN : REMOTE);
  }

  #rise(count: number): void {
    // The images are loaded at the first like and then shared by all particles.
    this.#pictures ??= PICTURES.map(src => Object.assign(new Image(), { src }));
    const pictures = this.#pictures;
    for (let i = 1; i <= count; i++) {
      const birth = setTimeout(() => {
        this.#births.delete(birth);
        const picture = pictures[Math.floor(Math.random() * pictures.length)];
        if (picture) this.#particles.push(createParticle(this.#centre(), picture));
        // A running loop picks up the new particle by itself; a second one would move everything
        // twice per frame.
        if (!this.#frame) this.#frame = requestAnimationFrame(() => this.#draw());
      }, APART * i);
      this.#births.add(birth);
    }
  }

  /** Draws as long as something rises. */
  #draw(): void {
    const canvas = this.canvas().nativeElement;
    const { offsetWidth: width, offsetHeight: height } = canvas;
    // Setting a size clears the canvas, even the same size.
    if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height });
    this.#particles = moved(this.#particles);
    const context = canvas.getContext('2d');
    if (context) drawParticles(context, this.#particles);
    // Back to 0 when nothing is left, which tells the next birth to start the loop again.
    this.#frame = this.#particles.length ? requestAnimationFrame(() => this.#draw()) : 0;
  }

  #centre(): { x: number; y: number } {
    // A button 40 wide at left 300 gives x = 320. It is measured at each birth, so a moved button
    // is followed.
    const { offsetLeft, offsetTop, offsetWidth, offsetHeight } = this.button().nativeElement;
    return { x: offsetLeft + offsetWidth / 2, y: offsetTop + offsetHeight / 2 };
  }

  /**
   * Pending births must go as well, or they would restart the loop on a hidden page. Resetting the
   * frame to 0 lets a later like start it anew.
   */
  #stop(): void {
    clearInterval(this.#repeat);
    this.#repeat = undefined;
    this.#births.forEach(clearTimeout);
    this.#births.clear();
    cancelAnimationFrame(this.#frame);
    this.#frame = 0;
    this.#particles = [];
  }
}
