import { Injectable } from '@angular/core';

import { isNative } from './bridge';

const SIZE = { quality: 100, targetWidth: 700, targetHeight: 700, correctOrientation: true };

/** Camera and album. Answers file addresses; a browser asks for a file instead. Rejects when the user gives up. */
@Injectable({ providedIn: 'root' })
export class CameraService {
  async takePicture(): Promise<string> {
    const { Camera } = await import('@capacitor/camera');
    return fileAddress(await Camera.takePhoto({ ...SIZE, webUseInput: true }));
  }

  async pickPicture(): Promise<string | undefined> {
    const { Camera } = await import('@capacitor/camera');
    return (await Camera.chooseFromGallery(SIZE)).results.map(fileAddress)[0];
  }

  /** Pictures as they are, at most `limit`. */
  async pickPictures(limit: number): Promise<string[]> {
    const { Camera } = await import('@capacitor/camera');
    const { results } = await Camera.chooseFromGallery({ quality: 100, allowMultipleSelection: true, limit });
    // A browser's file dialog knows no limit.
    return results.map(fileAddress).slice(0, limit);
  }
}

function fileAddress(picture: { uri?: string; webPath?: string }): string {
  return (isNative() ? picture.uri : picture.webPath) ?? '';
}
