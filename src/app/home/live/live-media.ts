import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';

import { BrowserService } from '@app/core/browser/browser-service';
import type { RaceType } from '@app/core/sports/sport';
import { MatchLiveVideoComponent, type MatchMediaInfo } from '@app/live';
import { Icon } from '@app/ui/icon/icon';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { LiveView, MediaMode } from './live-view';

/** The chosen match: its video, the way to a video outside the app, or how it stands. */
@Component({
  selector: 'live-media',
  imports: [Icon, MatchLiveVideoComponent, NgTemplateOutlet, TeamLogo],
  templateUrl: './live-media.html',
  styleUrl: './live-media.css',
})
export class LiveMedia {
  readonly #browser = inject(BrowserService);

  readonly view = input.required<LiveView>();
  /** Nothing until it is known. */
  readonly video = input<MatchMediaInfo | undefined>();
  readonly mode = input.required<MediaMode>();
  readonly raceType = input.required<RaceType>();
  /** A tap on the card with the score. */
  readonly detail = output();

  protected videoStart(url = ''): void {
    this.#browser.openUrlWithSystem(url);
  }
}
