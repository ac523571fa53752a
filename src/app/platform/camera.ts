import { Injectable } from '@angular/core';

import { isNative } from './bridge';

const SIZE = { quality: 100, targetWidth: 700, targetHeight: 700, correctOrientation: true };

const GIVEN_UP = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'];
const PERMISSION_DENIED = ['OS-PLUG-CAMR-0003', 'OS-PLUG-CAMR-0005'];

/** Camera and album; a browser asks for a file instead. Answers file addresses, none when the user gives up. */
@Injectable({ providedIn: 'root' })
export class CameraService {
  async takePicture(): Promise<string | undefined> {
    const { Camera } = await import('@capacitor/camera');
    return unlessGivenUp(Camera.takePhoto({ ...SIZE, webUseInput: true }).then(fileAddress), undefined);
  }

  async pickPicture(): Promise<string | undefined> {
    const { Camera } = await import('@capacitor/camera');
    return unlessGivenUp(
      Camera.chooseFromGallery(SIZE).then(({ results }) => results.map(fileAddress)[0]),
      undefined,
    );
  }

  /** Pictures in full quality, at most `limit`. */
  async pickPictures(limit: number): Promise<string[]> {
    const { Camera } = await import('@capacitor/camera');
    return unlessGivenUp(
      // A browser's file dialog knows no limit.
      Camera.chooseFromGallery({ quality: 100, allowMultipleSelection: true, limit }).then(({ results }) =>
        results.map(fileAddress).slice(0, limit),
      ),
      [],
    );
  }
}

/** Whether the phone's settings keep the app from camera or album. */
export const isPermissionError = (error: unknown): boolean => PERMISSION_DENIED.includes(codeOf(error));

async function unlessGivenUp<T>(picked: Promise<T>, nothing: T): Promise<T> {
  return picked.catch((error: unknown) => {
    // A browser fails only when no file was chosen.
    if (!isNative() || GIVEN_UP.includes(codeOf(error))) return nothing;
    throw error;
  });
}

const codeOf = (error: unknown): string => (error as { code?: string } | null)?.code ?? '';

function fileAddress(picture: { uri?: string; webPath?: string }): string {
  return (isNative() ? picture.uri : picture.webPath) ?? '';
}
