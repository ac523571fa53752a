import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  contentChild,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  model,
  output,
  signal,
  TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';

import type { Id } from '@app/core/sports/sport';

const REST = 350;

export interface Slide {
  $implicit: Id;
  index: number;
}

/** Videos one below the other, each as large as the screen; a swipe moves one on. */
@Component({
  selector: 'video-feed',
  imports: [NgTemplateOutlet],
  template: `
    <div class="track" #track [class.is-resting]="isResting()" (scroll)="scrolled()" (touchend)="reportEnd()">
      @for (id of ids(); track id; let index = $index) {
        <section><ng-container [ngTemplateOutlet]="slide()" [ngTemplateOutletContext]="{ $implicit: id, index }" /></section>
      }
    </div>
  `,
  styles: `
    :host,
    .track,
    section {
      display: block;
      width: 100%;
      height: 100%;
    }
    .track {
      overflow-y: auto;
      overscroll-behavior: contain;
      scroll-snap-type: y mandatory;
      scrollbar-width: none;
    }
    .is-resting {
      touch-action: none;
    }
    section {
      position: relative;
      overflow: hidden;
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }
  `,
})
export class VideoFeed {
  readonly ids = input.required<readonly Id[]>();
  /** The video on screen. */
  readonly position = model(0);
  /** The last one came on screen, or was touched: no swipe arrives there when more could not be loaded. */
  readonly atEnd = output();
  protected readonly slide = contentChild.required<TemplateRef<Slide>>(TemplateRef);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  /** For a moment after each swipe: a second one right behind it would skip a video. */
  protected readonly isResting = signal(false);
  #rest?: ReturnType<typeof setTimeout>;
  /** Height of a slide; 0 before the first layout. */
  #height = 0;

  constructor() {
    // A turned phone changes the slides' height, not which one is shown.
    const observer = new ResizeObserver(() => this.#align());
    afterRenderEffect(() => {
      observer.observe(this.track().nativeElement);
      this.ids();
      untracked(() => this.#align());
    });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  next(): void {
    this.track().nativeElement.scrollBy({ top: this.#height, behavior: 'smooth' });
  }

  protected reportEnd(): void {
    if (this.position() === this.ids().length - 1) this.atEnd.emit();
  }

  protected scrolled(): void {
    const track = this.track().nativeElement;
    if (!this.#height || track.clientHeight !== this.#height) return;
    const position = Math.round(track.scrollTop / this.#height);
    if (position === this.position()) return;
    this.position.set(position);
    this.isResting.set(true);
    clearTimeout(this.#rest);
    this.#rest = setTimeout(() => this.isResting.set(false), REST);
    this.reportEnd();
  }

  #align(): void {
    const track = this.track().nativeElement;
    if (track.clientHeight === this.#height) return;
    this.#height = track.clientHeight;
    track.scrollTo({ top: this.position() * this.#height, behavior: 'instant' });
  }
}
