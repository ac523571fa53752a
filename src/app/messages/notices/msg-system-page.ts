/*
 * Fills in the shared dated list for recommendation messages: their kind, the heading and the text
 * of an empty list. The overrides decide which rows can be unfollowed, where a row leads and how
 * unfollowing runs. A row that leads to an interpretation and has an id is looked up first, since
 * its form decides the screen; the others go straight to the service's redirect.
 */
import { Component, inject } from '@angular/core';

import { NavService } from '@app/core/navigation/nav-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { openJieduContent } from '@app/ui/article/video-jiedu-item-content';
import { UserMoneyService } from '@app/wallet';

import { MsgKind, type MsgRow } from '../msg-types';
import { DATED_IMPORTS, DatedMessages } from './dated-messages';

/** What a recommendation leads to. */
const TIP = 3;
const INTERPRETATION = 8;
/** Forms of interpretations that the ordinary page doesn't show. */
const VIDEO = 7;
const TEXT_OF_VIDEO = 8;
const SINGLE_VIDEO = 3;
const SILENT = ['no_token', 'uuid_error'];

/** What the experts whom the user follows have published. */
@Component({
  selector: 'page-msg-system',
  imports: DATED_IMPORTS,
  templateUrl: './dated-messages.html',
  styleUrl: './dated-messages.css',
})
export class MsgSystemPage extends DatedMessages {
  readonly #money = inject(UserMoneyService);
  readonly #nav = inject(NavService);

  protected readonly commSubType = MsgKind.recommendation;
  protected readonly heading = '推荐通知';
  protected readonly empty = '还没有推荐通知哦';

  protected override canUnfollow({ redirectType }: MsgRow): boolean {
    return redirectType === TIP || redirectType === INTERPRETATION;
  }

  protected override async methodUrl(row: MsgRow): Promise<void> {
    const { redirectType, redirectValue: id } = row;
    if (redirectType !== INTERPRETATION || !id) {
      this.service.redirectMsg(row);
      return;
    }
    // Taken before the request, so that a slow answer doesn't open a screen after the user has
    // moved on.
    const isHere = this.#nav.onThisPage();
    // A failed lookup counts as no answer: the form becomes NaN, neither case matches, and the row
    // takes the ordinary redirect.
    const answer = await this.#money.queryJieduTypeById(id).catch(() => undefined);
    if (!isHere()) return;
    const form = Number(answer?.jdData?.contentType);
    if (answer?.isVideoJd || form === VIDEO) void this.#nav.push('VideoJieduList', { id, pageType: SINGLE_VIDEO });
    else if (form === TEXT_OF_VIDEO) void openJieduContent(this.alert, { id });
    else this.service.redirectMsg(row);
  }

  protected override async unfollow(row: MsgRow): Promise<void> {
    try {
      // A rejection from this dialog ends the method before anything is sent.
      await this.alert.alert({ msg: '您确认取消关注该专家吗?', close: '继续关注', submit: '确认取消' });
    } catch {
      return;
    }
    try {
      await this.service.cancelAttention(row);
      void this.alert.msg('已取消关注', 'short');
    } catch (error) {
      // These codes bring up no message here. An error without a code becomes '', which isn't in
      // the list, so it is told.
      if (!SILENT.includes((error as { errorCode?: string }).errorCode ?? '')) void tellFailure(this.alert, error, 'short');
    }
  }
}
