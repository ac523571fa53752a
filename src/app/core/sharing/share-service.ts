/*
 * Shares titles, pictures and links to WeChat, QQ and Weibo, and records shares on the server. The
 * methods for one destination pass their arguments on to a common path for that app, where empty
 * ones get defaults. A share that the SDK rejects is logged and the promise still resolves, so
 * only `onSuccess` tells a caller that it worked. For a link with a record, `splicingShareUrl` has
 * to run before the share, because the link carries the record's id.
 */
import { inject, Injectable, type WritableSignal } from '@angular/core';

import { AndroidPermissions } from '@app/platform/android-permissions';
import { ClipboardService } from '@app/platform/clipboard';
import { QqSdk } from '@app/platform/qq-sdk';
import { WeiboSdk } from '@app/platform/weibo-sdk';
import { ZenqoClient } from '@app/platform/zenqo-client';

import { AppConfig } from '../config/app-config';
import { DEPLOYMENT } from '../config/deployment';
import { wait } from '../dates/wait';
import type { ApiAnswer } from '../http/answers';
import { AppHttp } from '../http/app-http';
import { AlertService } from '../overlays/alert-service';
import { shareLink, type ShareTarget } from './share-link';
import { WechatService } from './wechat-service';

/** Which apps can be shared to or signed in with. */
export interface ShareApps {
  qq: boolean;
  wechat: boolean;
  weibo: boolean;
}

/** The server's record of a share. */
export interface ShareLog {
  /**
   * Goes into the link as `shareInfoId`, and names the record in `updateShareStatistics`.
   */
  id: number | string;
  [field: string]: unknown;
}

export interface ShareRecordRequest {
  shareWay?: number;
  /** The kind of content. */
  shareType: number;
  /**
   * The id of the content within its kind; `splicingShareUrl` fills it from `targetId`.
   */
  shareTypeId: string | number;
  shareUrl?: string;
  /**
   * `shareStatistics` sends 2 when this is missing.
   */
  shareSubject?: number;
}

/** Title, picture, description and link; each may be left empty for the app's own. `asImage` shares the picture alone. */
export type ShareArguments = [
  title?: string,
  image?: string,
  description?: string,
  url?: string,
  asImage?: boolean,
  onSuccess?: () => void,
];

/**
 * Stands in wherever a share comes with an empty title, as `DESCRIPTION` does for the text.
 */
const TITLE = 'Korvana,看球更懂球';
const DESCRIPTION = 'Korvana，足球篮球比分与赛事推荐';

@Injectable({ providedIn: 'root' })
export class ShareService {
  readonly #config = inject(AppConfig);
  readonly #deployment = inject(DEPLOYMENT);
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);
  readonly #wechat = inject(WechatService);
  readonly #qq = inject(QqSdk);
  readonly #weibo = inject(WeiboSdk);
  readonly #client = inject(ZenqoClient);
  readonly #clipboard = inject(ClipboardService);
  readonly #permissions = inject(AndroidPermissions);

  /** On iOS the apps are asked, and their answers arrive later. Resolves with the last one. */
  async checkAppInstalled(apps: WritableSignal<ShareApps>): Promise<void> {
    const { isIOS, isMain, hasWeixin } = this.#config;
    if (!isIOS) {
      // Nothing is asked here: the flags of the package decide, whether or not the apps are
      // installed.
      apps.set({ qq: isMain, wechat: hasWeixin, weibo: isMain });
      return;
    }
    // Until its answer is in, an app counts as missing, and one whose question fails stays so.
    apps.set({ qq: false, wechat: false, weibo: false });
    // Each answer changes its own key on top of the latest value, so they may arrive in any order
    // without undoing each other. A yes for an app that isn't allowed still gives false.
    const ask = (app: keyof ShareApps, allowed: boolean, installed: Promise<boolean>): Promise<void> =>
      installed.then(
        yes => apps.update(known => ({ ...known, [app]: yes && allowed })),
        () => undefined,
      );
    // `ask` turns a rejection into a plain end, so one failing SDK doesn't cut the wait for the
    // others short.
    await Promise.all([
      ask('qq', isMain, this.#qq.isInstalled()),
      ask('wechat', hasWeixin, this.#wechat.isInstalled()),
      ask('weibo', isMain, this.#weibo.isInstalled()),
    ]);
  }

  /** Without its SDK nothing gets to an app, installed or not. */
  canReach(app: keyof ShareApps): boolean {
    return { qq: this.#qq, wechat: this.#wechat, weibo: this.#weibo }[app].present;
  }

  shareToWechatFriend(...share: ShareArguments): Promise<void> {
    return this.#shareToWechat(this.#wechat.Scene.SESSION, ...share);
  }

  shareToWechatCircle(...share: ShareArguments): Promise<void> {
    return this.#shareToWechat(this.#wechat.Scene.TIMELINE, ...share);
  }

  shareToQQ(...share: ShareArguments): Promise<void> {
    return this.#shareToQq('QQ', ...share);
  }

  shareToQQZone(...share: ShareArguments): Promise<void> {
    return this.#shareToQq('QZone', ...share);
  }

  /**
   * The picture goes out in one of two forms: as `bigImage`, the bare base64 text, when it is
   * shared alone, or else as `image`, the address as it came. The link is sent in both cases.
   */
  async shareToWeibo(...[title, image, description, url, asImage, onSuccess]: ShareArguments): Promise<void> {
    const picture = image || this.#deployment.shareImage;
    try {
      await this.#weibo.share({
        url: url || this.#config.h5Host,
        title: title || TITLE,
        description: description || DESCRIPTION,
        defaultText: `小伙伴们正在热议：${title ?? ''}`,
        ...(asImage ? { bigImage: withoutHeader(picture) } : { image: picture }),
      });
    } catch (error) {
      console.error('Weibo share', error);
      return;
    }
    // Outside the `try`, so an error thrown by the callback reaches the caller and isn't logged as
    // a failed share.
    onSuccess?.();
    void this.#alert.msg('分享成功', 'short');
  }

  /** Shares the picture alone: 1 WeChat chat, 2 WeChat timeline, 3 QQ, 4 QZone, 5 Weibo. */
  async shareLongImage(way: number, title: string, image: string, description: string, url: string, onSuccess?: () => void): Promise<void> {
    // The `true` is `asImage`, which makes each app's path choose its picture form.
    const share: ShareArguments = [title, image, description, url, true, onSuccess];
    if (way === 1) await this.shareToWechatFriend(...share);
    else if (way === 2) await this.shareToWechatCircle(...share);
    else if (way === 3) await this.shareToQQ(...share);
    else if (way === 4) await this.shareToQQZone(...share);
    else if (way === 5) await this.shareToWeibo(...share);
    else void this.#alert.msg('暂无该类型分享', 'short');
  }

  /** Through the maker's own shell where the app runs in one. */
  async copyURL(text: string): Promise<void> {
    await (this.#client.present ? this.#client.copyToPasteBoard(text) : this.#clipboard.copy(text));
    void this.#alert.msg('已复制到剪切板', 'short');
  }

  /** Records the share and answers its link. Rejects with a link that works without a record. */
  async splicingShareUrl(target: ShareTarget & Omit<ShareRecordRequest, 'shareTypeId'>): Promise<{ shareLog: ShareLog; url: string }> {
    const { shareWay, shareType, shareUrl, shareSubject, targetId } = target;
    // A failed request becomes undefined here, so that failure, refusal and an answer without a
    // record all end in the one check below.
    const answer = await this.shareStatistics({ shareWay, shareType, shareTypeId: targetId, shareUrl, shareSubject }).catch(
      (error: unknown) => {
        console.error('share record', error);
        return undefined;
      },
    );
    const { h5Host } = this.#config;
    const shareLog = answer?.isSuccess ? answer.shareLog : undefined;
    // Throws the link itself as a string. Callers must handle the rejection, and can share what
    // they catch: it only lacks `shareInfoId`.
    if (!shareLog) throw shareLink(h5Host, target);
    // Record 5 adds `shareInfoId=5`. The id exists only after the server's answer, so the
    // `shareUrl` posted above can't contain it yet.
    return { shareLog, url: shareLink(h5Host, target, shareLog.id) };
  }

  shareStatistics(share: ShareRecordRequest): Promise<ApiAnswer & { shareLog?: ShareLog }> {
    // The default must follow the spread: `splicingShareUrl` passes `shareSubject` even when it is
    // undefined, and that would otherwise overwrite the 2.
    return this.#http.post('/api/share', { ...share, shareSubject: share.shareSubject ?? 2 });
  }

  /**
   * Sends the way and the address for a record that already exists, for when they are known only
   * after the link was made. Failures are left to the caller.
   */
  updateShareStatistics(id: number | string, shareWay: number, shareUrl: string): Promise<ApiAnswer> {
    return this.#http.post('/api/share/update', { id, shareWay, shareUrl });
  }

  /**
   * Common path of chat and timeline, which differ only in `scene`. Permission comes first, then
   * the loading sign, then the SDK; success is told only after the sign is gone.
   */
  async #shareToWechat(scene: number, ...[title, image, description, url, asImage, onSuccess]: ShareArguments): Promise<void> {
    // A refusal ends the share before anything is shown: the promise resolves, without `onSuccess`
    // or a message.
    if (!(await this.#permissions.request('storage'))) {
      console.warn('no permission to hand the picture to WeChat');
      return;
    }
    await this.#alert.loading();
    await wait(50);
    const { Type } = this.#wechat;
    const thumb = image || this.#deployment.shareImage;
    // A picture goes as the address it came as, header included, unlike for QQ. A web page carries
    // the link, and its picture travels only as `thumb`.
    const media = asImage ? { type: Type.IMAGE, image } : { type: Type.WEBPAGE, webpageUrl: url || this.#config.h5Host };
    try {
      await this.#wechat.share({ message: { title: title || TITLE, thumb, description: description || DESCRIPTION, media }, scene });
    } catch (error) {
      console.error('WeChat share', error);
      return;
    } finally {
      // Runs before the `return` of the failed case takes effect too, so the loading sign doesn't
      // stay on screen.
      this.#alert.hideLoading();
    }
    onSuccess?.();
    void this.#alert.msg('分享成功', 'short');
  }

  /**
   * Common path of QQ chat and QZone. Unlike the other two apps it shows no message after a
   * success; the caller learns of it through `onSuccess` alone.
   */
  async #shareToQq(scene: 'QQ' | 'QZone', ...[title, image, description, url, asImage, onSuccess]: ShareArguments): Promise<void> {
    // QQ gets the text after the header: 'data:image/png;base64,AAAA' becomes 'AAAA'. An address
    // without 'base64,' passes unchanged.
    const picture = withoutHeader(image || this.#deployment.shareImage);
    const request = { scene, title: title || TITLE, description: description || DESCRIPTION, image: picture };
    try {
      // Only the news form takes a link, with the web app's host when none is given; a picture
      // shared alone goes without one.
      await (asImage ? this.#qq.shareImage(request) : this.#qq.shareNews({ ...request, url: url || this.#config.h5Host }));
    } catch (error) {
      console.error('QQ share', error);
      return;
    }
    onSuccess?.();
  }
}

/** The base64 text of a data address; other addresses as they are. */
const withoutHeader = (image: string): string => image.split('base64,')[1] ?? image;
