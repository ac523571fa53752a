import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { Icon } from '@app/ui/icon/icon';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { SecondsPipe } from '@app/ui/pipes/seconds-pipe';

import type { SnsMsgInfo } from './sns-msg-info';

const ARTICLE = 1;
const VIDEO_REPLAY = 2;
const VIDEO_INTERPRETATION = 4;
/** The feeds open on the tapped video and go on with all others. */
const GENERAL_FEED = 4;
const SUMMARY = 35;

/** Where the list stands: in the news, beside an article, at an expert's home, on the home tab. */
type Place = 1 | 2 | 3 | 4;

/** Articles and videos, each with its author. Loading and paging are the host's. */
@Component({
  selector: 'replay-list',
  imports: [Icon, NgTemplateOutlet, SecondsPipe, UserIconComponent],
  templateUrl: './replay-list.html',
  styleUrl: './replay-list.css',
  host: { '[class.is-card]': 'from() === 3' },
})
export class ReplayListComponent {
  readonly #nav = inject(NavService);
  readonly #router = inject(PagerRouter);

  readonly list = input<readonly SnsMsgInfo[] | undefined>();
  readonly from = input<Place>(1);

  protected readonly isArticle = ({ replayType }: SnsMsgInfo): boolean => replayType === ARTICLE;
  protected readonly textOf = ({ title, summary = '' }: SnsMsgInfo): string => title || summary.slice(0, SUMMARY);

  protected open({ replayType, modelType, msgType, oid }: SnsMsgInfo): void {
    if (replayType === VIDEO_REPLAY) void this.#nav.push('VideoReplayList', { id: oid, pageType: GENERAL_FEED });
    else if (modelType === VIDEO_INTERPRETATION) void this.#nav.push('VideoJieduList', { id: oid, pageType: GENERAL_FEED });
    else this.#router.followSnsMsgGo(msgType, oid);
  }

  protected goExpertHome({ memberId, modelType }: SnsMsgInfo, tap: Event): void {
    tap.stopPropagation();
    // The home tab's messages carry the other kind of member id.
    const expertId = this.from() === 4 ? `${memberId}v` : memberId;
    void this.#nav.push(modelType === VIDEO_INTERPRETATION ? 'VideoExpertHome' : 'ExpertHomePage', { expertId });
  }
}
