import { inject, Injectable } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup } from '@app/core/overlays/markup';
import { RootService } from '@app/core/root/root-service';
import type { Id } from '@app/core/sports/sport';
import { MatchDetailService } from '@app/matches';

import { ChatKind, sameId } from './chat-message';
import { RoomConnection } from './room-connection';

/** What the server says to a message before it may go out. */
export interface SpeechCheck {
  banned?: Id;
  /** The words that are not allowed. */
  megSet?: string[] | null;
  /** 1 refused for a reason, 2 for want of a real name. */
  allowType?: Id;
  isAllowedSpeak?: Id;
  description?: string;
}

/** What the screen does at each step. */
interface SendingSteps {
  begin(): void;
  /** Nobody is logged in. */
  refused(): void;
  report(params?: object): void;
  sent(): void;
}

const LONGEST_CHECK = 1000;

/** Sends texts and gifts after the server has checked them. */
@Injectable()
export class ChatSending {
  readonly #room = inject(RoomConnection);
  readonly #matchDetail = inject(MatchDetailService);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #alertService = inject(AlertService);
  readonly #nav = inject(NavService);

  #sendingUntil = 0;
  /** What the server is still looking at: on a slow line people tap again, and it would be said twice. */
  readonly #checked = new Set<string>();

  async send(ctType: number, content: string | undefined, steps: SendingSteps): Promise<void> {
    if (Date.now() < this.#sendingUntil || this.#checked.has(content ?? '')) return;
    steps.begin();
    if (!this.#root.userInfo || !this.#login.isLogin()) {
      steps.refused();
      this.#login.goLoginPage();
      return;
    }
    const isGift = ctType === ChatKind.gift;
    if (!isGift && !content?.trim()) {
      this.#tell('消息不能为空');
      return;
    }
    const message = this.#room.compose(ctType, content ?? '');
    steps.report(isGift ? undefined : { message: { ...message, ct: '' } });
    if (!content) {
      this.#tell('请选择礼物');
      return;
    }
    this.#sendingUntil = Date.now() + LONGEST_CHECK;
    this.#checked.add(content);
    const isAllowed = await this.#isAllowed(content);
    this.#checked.delete(content);
    this.#sendingUntil = 0;
    // It was written for the room that was open then.
    if (isAllowed && sameId(message.roomId, this.#room.roomId()) && this.#room.say(message)) steps.sent();
  }

  async #isAllowed(content: string): Promise<boolean> {
    const isHere = this.#nav.onThisPage();
    let check: SpeechCheck;
    try {
      const answer = await this.#matchDetail.getChatroomUserContent<SpeechCheck>(this.#room.userId(), content);
      if (sportsOutcome(answer) !== 'ok') throw answer;
      check = answer;
    } catch (error) {
      console.warn('speech check', error);
      this.#tell('网络异常');
      return false;
    }
    const { megSet, allowType, description } = check;
    if (Number(check.banned) === 1) this.#tell('您已被禁言');
    else if (megSet?.length) this.#tell(`发言含有敏感词[${megSet.join(',')}]`);
    else if (Number(allowType) === 1) this.#tell(description);
    else if (Number(allowType) === 2) {
      if (isHere()) void this.#askForName();
    } else if (check.isAllowedSpeak !== undefined && Number(check.isAllowedSpeak) === 0) this.#tell(description);
    else return true;
    return false;
  }

  async #askForName(): Promise<void> {
    const text = markup`您尚未实名认证<br />为维护聊天室秩序，发言请先实名认证`;
    if (await this.#alertService.ask(text, '去实名认证')) await this.#nav.push('UserInfoCompletePage').catch(console.error);
  }

  #tell(text: string | undefined): void {
    if (text) void this.#alertService.msg(text);
  }
}
