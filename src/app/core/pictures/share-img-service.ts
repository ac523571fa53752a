/*
 * Captures an element through PageCaptureService and passes the picture on to the share or
 * download side. shareImg and saveImg both begin with produceImg, which handles the overlay and
 * the failure message, and then hand over to shareTo or toSaveImg, which also work with a picture
 * made earlier. The remaining methods mainly prepare what a capture shows, by turning remote icons
 * into data addresses.
 */
import { inject, Injectable } from '@angular/core';

import { PLUGIN_NOT_FOUND } from '@app/platform/bridge';

import { wait } from '../dates/wait';
import type { ApiAnswer } from '../http/answers';
import { AppHttp } from '../http/app-http';
import { AlertService } from '../overlays/alert-service';
import { RootService } from '../root/root-service';
import type { UserInfo } from '../root/user-info';
import { ShareService } from '../sharing/share-service';
import { DownloadService, NO_USER_PICTURE } from './download-service';
import { PageCaptureService } from './page-capture-service';

/** Turns a part of the screen into a picture to share or to save. */
@Injectable({ providedIn: 'root' })
export class ShareImgService {
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);
  readonly #root = inject(RootService);
  readonly #share = inject(ShareService);
  readonly #download = inject(DownloadService);
  readonly #capture = inject(PageCaptureService);

  /** Rejects without a value, after a message, when no picture could be made. */
  async produceImg(element: HTMLElement | undefined, showLoading = true): Promise<string | undefined> {
    if (showLoading) await this.#alert.loading(0, '图片生成中,请稍后...');
    await wait(50);
    try {
      const picture = await this.#capture.captureElement(element);
      if (showLoading) this.#alert.hideLoading();
      await wait(50);
      return picture;
    } catch (error) {
      console.error('capture', error);
      if (showLoading) this.#alert.hideLoading();
      await wait(100);
      void this.#alert.msg('生成图片失败，请重试');
      throw undefined;
    }
  }

  async shareImg(element: HTMLElement, title: string, description: string, url: string, target: number): Promise<string | undefined> {
    // The user has seen the message by then, so a failed capture ends here as undefined, whereas
    // saveImg lets the rejection through to its caller.
    const picture = await this.produceImg(element).catch(() => undefined);
    if (picture) this.shareTo(picture, title, description, url, target);
    return picture;
  }

  /** The picture alone: 1 to a WeChat chat, 2 to the WeChat timeline, 3 to QQ. */
  shareTo(picture: string, title: string, description: string, url: string, target: number): void {
    // Handed to the share service as its callback. A target other than 1, 2 or 3 shares nothing
    // and shows nothing.
    const done = (): void => void this.#alert.msg('分享成功', 'short');
    if (target === 1) void this.#share.shareToWechatFriend(title, picture, description, url, true, done);
    else if (target === 2) void this.#share.shareToWechatCircle(title, picture, description, url, true, done);
    else if (target === 3) void this.#share.shareToQQ('', picture, description, url, true, done);
  }

  async saveImg(element: HTMLElement, prefix: string): Promise<string | undefined> {
    const picture = await this.produceImg(element);
    if (picture) await this.toSaveImg(picture, prefix);
    return picture;
  }

  /**
   * Does not reject when saving fails: the failure becomes a message, so saveImg returns the
   * picture either way.
   */
  async toSaveImg(picture: string, prefix: string): Promise<void> {
    try {
      await this.#capture.saveBase64Img(picture, prefix);
      void this.#alert.msg('保存图片成功', 'short');
    } catch (error) {
      console.error('picture not saved', error);
      const text = error instanceof Error ? error.message : String(error);
      // PLUGIN_NOT_FOUND is matched by identity and gets a general text; any other failure shows
      // its own message, or itself as text if it is no Error.
      void this.#alert.msg(error === PLUGIN_NOT_FOUND ? '保存图片失败' : text, 'short');
    }
  }

  getBase64Url(url: string): Promise<string> {
    return this.#download.getBase64Url(url);
  }

  /** Replaces the experts' pictures by data addresses, each as its own arrives. */
  expertIconToBase64(list: { vmoxMember?: { icon?: string } }[]): void {
    for (const { vmoxMember } of list) {
      // The entry is changed in place once its picture has arrived, so the caller must keep the
      // same objects until then. A failed download leaves NO_USER_PICTURE; entries without an icon
      // are not touched.
      if (vmoxMember?.icon) void this.#asData(vmoxMember.icon).then(icon => (vmoxMember.icon = icon));
    }
  }

  async getShareUserInfo(): Promise<ApiAnswer> {
    const answer = await this.#http.get<ApiAnswer>('/api/proxy/apply/userShareInfo');
    if (!answer.isSuccess) throw answer;
    return answer;
  }

  /** The user with a picture that a capture can draw. */
  async getBsae64IconUserInfo(): Promise<UserInfo> {
    // A copy, so that the shared record in RootService keeps its own icon address.
    const user = { ...this.#root.userInfo };
    try {
      user.userIcon = (await this.getBase64Url(user.userIcon ?? '')) || user.userIcon;
      return user;
    } catch {
      // Even the rejection carries the user's fields, with the default picture instead of the icon
      // that could not be loaded.
      throw { ...user, userIcon: NO_USER_PICTURE };
    }
  }

  #asData(url: string): Promise<string> {
    return this.getBase64Url(url).catch(() => NO_USER_PICTURE);
  }
}
