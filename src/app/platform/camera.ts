import { Injectable } from '@angular/core';

import { isNative } from './bridge';

const GIVEN_UP = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'];
const PERMISSION_DENIED = ['OS-PLUG-CAMR-0003', 'OS-PLUG-CAMR-0005'];

/** The longest side in pixels: of a single picture, and where a screenshot's texts must stay readable. */
const SMALL = 700;
const READABLE = 2000;

/** Camera and album; a browser asks for a file instead. Answers addresses of JPEG pictures, none when the user gives up. */
@Injectable({ providedIn: 'root' })
export class CameraService {
  async takePicture(): Promise<string | undefined> {
    const { Camera } = await import('@capacitor/camera');
    const photo = await unlessGivenUp(Camera.takePhoto({ quality: 100, correctOrientation: true, webUseInput: true }), undefined);
    return photo?.webPath && scaled(photo.webPath, SMALL);
  }

  async pickPicture(): Promise<string | undefined> {
    return (await pick(1, SMALL))[0];
  }

  pickPictures(limit: number): Promise<string[]> {
    return pick(limit, READABLE);
  }
}

/** Whether the phone's settings keep the app from camera or album. */
export const isPermissionError = (error: unknown): boolean => PERMISSION_DENIED.includes(codeOf(error));

async function pick(limit: number, longestSide: number): Promise<string[]> {
  const { Camera } = await import('@capacitor/camera');
  const album = Camera.chooseFromGallery({ quality: 100, allowMultipleSelection: limit > 1, limit });
  const { results } = await unlessGivenUp(album, { results: [] });
  const pictures: string[] = [];
  // A browser's file dialog knows no limit. One after another: each is held whole in memory.
  for (const { webPath } of results.slice(0, limit)) if (webPath) pictures.push(await scaled(webPath, longestSide));
  return pictures;
}

async function unlessGivenUp<T>(picked: Promise<T>, nothing: T): Promise<T> {
  return picked.catch((error: unknown) => {
    // A browser fails only when no file was chosen.
    if (!isNative() || GIVEN_UP.includes(codeOf(error))) return nothing;
    throw error;
  });
}

const codeOf = (error: unknown): string => (error as { code?: string } | null)?.code ?? '';

/** Phones hand over what they keep, often several MB. What the web view can't draw stays as it is. */
async function scaled(address: string, longestSide: number): Promise<string> {
  const picture = new Image();
  picture.src = address;
  try {
    await picture.decode();
  } catch {
    return address;
  }
  const { naturalWidth, naturalHeight } = picture;
  const scale = Math.min(1, longestSide / Math.max(naturalWidth, naturalHeight));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(naturalWidth * scale);
  canvas.height = Math.round(naturalHeight * scale);
  const context = canvas.getContext('2d');
  if (!context) return address;
  // JPEG knows no transparency: without a ground it would turn black.
  context.fillStyle = '#fff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  const jpeg = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.92));
  return jpeg ? URL.createObjectURL(jpeg) : address;
}
