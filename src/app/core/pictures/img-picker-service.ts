import { inject, Injectable } from '@angular/core';

import { type AndroidPermission, AndroidPermissions } from '@app/platform/android-permissions';
import { CameraService, isPermissionError } from '@app/platform/camera';

import { wait } from '../dates/wait';
import { AlertService } from '../overlays/alert-service';

const CAMERA_TEXT = '拍照权限说明：用于需要拍好获取照片的场景';
const STORAGE_TEXT = '存储权限说明：需要从用户相册获取照片的场景';
const ALBUM_TEXT = '存储权限说明：用于需要从用户相册获取照片的场景';
const ALBUM_CLOSED = '权限不足，获取图片失败！\n请到[设置]->[Korvana]->[照片]，开启添加照片权限';
const CAMERA_CLOSED = '权限不足，拍照失败！\n请到[设置]->[Korvana]->[相机]，开启相机权限';

/** Lets the user pick pictures or take one, and says before each system question what the right is for. */
@Injectable({ providedIn: 'root' })
export class ImgPickerService {
  readonly #alert = inject(AlertService);
  readonly #camera = inject(CameraService);
  readonly #permissions = inject(AndroidPermissions);

  /** File addresses of the pictures; none when the user gives up. */
  async getImgFromCameraOrAlbum(maxCount = 6, cameraText = CAMERA_TEXT, storageText = ALBUM_TEXT): Promise<string[]> {
    const choice = await this.#alert.chooseAction(['从相册上传', '手机拍照', '取消']);
    if (choice === 0) return this.#fromAlbum(maxCount, storageText);
    if (choice === 1) return this.#fromCamera(cameraText, STORAGE_TEXT);
    return [];
  }

  /** One picture from the album. A refused right and a pick given up both call `onFail`. */
  async getCameraPictureWithPermission(onDone: (file: string) => void, onFail: () => void, storageText = STORAGE_TEXT): Promise<void> {
    await answer(onDone, onFail, async () => {
      await this.checkPermission('photos', storageText);
      return this.#camera.pickPicture();
    });
  }

  /** One picture from the camera, answered in the same way. */
  async getCameraWithPermission(
    onDone: (file: string) => void,
    onFail: () => void,
    cameraText = CAMERA_TEXT,
    storageText = STORAGE_TEXT,
  ): Promise<void> {
    await answer(onDone, onFail, async () => (await this.#fromCamera(cameraText, storageText))[0]);
  }

  /** Rejects without a value when the user refuses. */
  async checkPermission(permission: AndroidPermission, explanation: string): Promise<void> {
    if (await this.#permissions.granted(permission)) return;
    void this.#alert.msg(explanation, 10_000, 'top');
    const granted = await this.#permissions.request(permission).catch((error: unknown) => {
      console.error('permission', permission, error);
      return false;
    });
    // A refusal remembered by the phone comes before the explanation stands.
    await wait(300);
    await this.#alert.hideMsg();
    if (!granted) throw undefined;
  }

  async #fromAlbum(maxCount: number, storageText: string): Promise<string[]> {
    try {
      await this.checkPermission('photos', storageText);
    } catch {
      throw '获取权限失败';
    }
    return this.#camera.pickPictures(maxCount).catch(this.#explain(ALBUM_CLOSED));
  }

  async #fromCamera(cameraText: string, storageText: string): Promise<string[]> {
    await this.checkPermission('camera', cameraText).catch(this.#explain(CAMERA_CLOSED));
    await this.checkPermission('photos', storageText);
    const picture = await this.#camera.takePicture().catch(this.#explain(CAMERA_CLOSED));
    return picture ? [picture] : [];
  }

  /** Phones ask for a right once: who refused it must be told where to give it. */
  #explain(notice: string): (error: unknown) => Promise<never> {
    return async error => {
      if (error === undefined || isPermissionError(error)) await this.#alert.confirm3(notice);
      throw error;
    };
  }
}

async function answer(onDone: (file: string) => void, onFail: () => void, pick: () => Promise<string | undefined>): Promise<void> {
  const file = await pick().catch((error: unknown) => {
    console.warn('no picture', error);
    return undefined;
  });
  if (file) onDone(file);
  else onFail();
}
