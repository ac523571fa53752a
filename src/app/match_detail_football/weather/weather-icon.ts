/*
 * Looks up which parts make up the drawing for a weather word and leaves the drawing itself to the
 * template. Several words share parts, so the table combines a few shapes and needs no picture of
 * its own for each weather.
 */
import { Component, computed, input } from '@angular/core';

type Part = 'sun' | 'cloud' | 'dark' | 'rain' | 'bolt' | 'snow' | 'mist' | 'fog';

/**
 * Words must match a key exactly: 多云有雨 gives cloud and rain, while 多云转晴 is not in the table and
 * gives undefined. The undefined in the value type makes the compiler demand that unknown words
 * are handled.
 */
const DRAWINGS: Readonly<Record<string, readonly Part[] | undefined>> = {
  局部有云: ['sun', 'cloud'],
  多云: ['cloud'],
  '局部有云/雨': ['sun', 'cloud', 'rain'],
  雪: ['cloud', 'snow'],
  晴: ['sun'],
  '阴有雨/局部有雷暴': ['dark', 'rain', 'bolt'],
  阴: ['dark'],
  薄雾: ['mist'],
  阴有雨: ['dark', 'rain'],
  多云有雨: ['cloud', 'rain'],
  '多云有雨/局部有雷暴': ['cloud', 'rain', 'bolt'],
  '局部有云/雨和雷暴': ['sun', 'cloud', 'rain', 'bolt'],
  雾: ['cloud', 'fog'],
};

/** The drawing of a weather, by the service's word for it; nothing for other words. Without a weather the venue's. */
@Component({
  selector: 'weather-icon',
  templateUrl: './weather-icon.html',
  styles: `
    :host {
      display: contents;
    }
    svg {
      flex: none;
      fill: none;
      stroke-width: 2;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
    .venue {
      stroke: var(--k-text-2);
    }
    .sun {
      fill: var(--k-gold);
      stroke: var(--k-gold);
    }
    .cloud {
      fill: var(--k-surface);
      stroke: var(--k-text-2);
    }
    .dark {
      fill: var(--k-line-strong);
    }
    .rain {
      stroke: var(--k-blue);
    }
    .bolt {
      fill: var(--k-gold);
    }
    .mist {
      stroke: var(--k-text-3);
    }
  `,
})
export class WeatherIcon {
  readonly weather = input<string>();
  /**
   * Undefined for an unknown or missing word, so the template must allow for having no parts.
   */
  protected readonly parts = computed(() => DRAWINGS[this.weather() ?? '']);
}
