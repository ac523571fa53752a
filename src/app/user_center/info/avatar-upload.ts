/*
 * Runs a change of avatar from the choice of source to the updated user record. The chosen source
 * hands a file to one shared sending step, which uploads it as a multipart field together with the
 * member id and app details. The reply is read as JSON and judged twice, by HTTP status and by its
 * content. The record in RootService is touched once both judgements pass, so a failure leaves the
 * old picture in place.
 */
import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { isRefused } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { AlertService } from '@app/core/overlays/alert-service';
import { ImgPickerService } from '@app/core/pictures/img-picker-service';
import { wait } from '@app/core/dates/wait';
import { RootService } from '@app/core/root/root-service';
import { FileTransferService } from '@app/platform/file-transfer';

const STORAGE_TEXT = '申请存储权限，用于获取相册照片作为头像。';
const CAMERA_TEXT = '申请相机权限，用于拍摄照片作为头像。';

interface StoredAvatar {
  success?: boolean;
  userIconUrl?: string;
  message?: string;
  errorMsg?: string;
}

/** Lets the user pick another picture of himself and sends it. */
@Injectable({ providedIn: 'root' })
export class AvatarUpload {
  readonly #alert = inject(AlertService);
  readonly #config = inject(AppConfig);
  readonly #http = inject(AppHttp);
  readonly #picker = inject(ImgPickerService);
  readonly #root = inject(RootService);
  readonly #transfer = inject(FileTransferService);

  async change(): Promise<void> {
    const choice = await this.#alert.chooseAction(['从相册上传', '手机拍照', '取消']);
    // The upload's promise is dropped on purpose, so change() does not wait for the upload; #send
    // therefore reports its own failures.
    const send = (file: string): void => void this.#send(file);
    const nothing = (): void => undefined;
    // The numbers are positions in the list above: 0 is the album, 1 the camera. The cancel entry
    // at 2 matches neither test and ends the method.
    if (choice === 0) await this.#picker.getCameraPictureWithPermission(send, nothing, STORAGE_TEXT);
    if (choice === 1) await this.#picker.getCameraWithPermission(send, nothing, CAMERA_TEXT, STORAGE_TEXT);
  }

  async #send(file: string): Promise<void> {
    const { apiHost } = this.#config;
    const { platform = '', version = '', appVersion = '', agentId = '' } = this.#root.appInfo ?? {};
    const url = encodeURI(`${apiHost}/api/upload/userIcon`);
    void this.#alert.loading(5000, '图片上传中...');
    // A failed transfer is logged and becomes undefined, so the lines below still run and the
    // loading sign is taken away.
    const sent = await this.#transfer
      .upload({
        url,
        headers: this.#http.headers(url),
        file,
        field: 'userIcon',
        fileName: 'userIcon.png',
        type: 'image/jpeg',
        fields: { memberId: String(this.#root.userInfo?.id ?? ''), platform, version, appVersion, agentId: String(agentId) },
      })
      .catch((error: unknown) => console.error('avatar', error));
    this.#alert.hideLoading();

    const answer = sent && parse(sent.body);
    // A status of 400 or more fails even with a readable body, but the body's errorMsg is
    // preferred as the text. With status 500 and no JSON, the general message is shown for 1000
    // instead of 1500.
    if (!sent || sent.status >= 400) return void this.#alert.msg(answer?.errorMsg || '头像更换失败', answer?.errorMsg ? 1500 : 1000);
    if (!answer) return;
    // A good status is not enough: an answer without a picture address counts as a failure too.
    if (isRefused(answer) || !answer.userIconUrl) return void this.#alert.msg(answer.message || answer.errorMsg || '头像更换失败', 'short');
    void this.#alert.msg('头像更换成功', 1200);
    await wait(200);
    // The address may be the old one: the time makes it be fetched again.
    this.#root.updateUserInfo({ userIcon: `${answer.userIconUrl}?t=${Date.now()}` });
  }
}

/**
 * Text that is no JSON and the JSON value null both give undefined, so callers need one test. The
 * cast checks nothing, which is why the fields are all optional.
 */
function parse(text: string): StoredAvatar | undefined {
  try {
    return (JSON.parse(text) as StoredAvatar | null) ?? undefined;
  } catch {
    return undefined;
  }
}
