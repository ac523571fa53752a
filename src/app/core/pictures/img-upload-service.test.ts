/*
 * Plays four uploads against a transfer whose promises the test settles by hand, so that answers
 * can come out of order. It follows the list as it grows, then progress, failures and the one
 * success, and checks that the loading overlay waits for the last answer. Time is faked, since the
 * service spaces the uploads and delays the final address with timers.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { FileTransferService, type Upload, type UploadAnswer } from '@app/platform/file-transfer';

import { AlertService } from '../overlays/alert-service';
import { ImgPickerService } from './img-picker-service';
import { ImgUploadService, type PictureUpload } from './img-upload-service';

it('fills each picture in from its own answer and closes the overlay after the last', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  const alert = { msg: vi.fn(), loading: vi.fn(), hideLoading: vi.fn() };
  const sent: { upload: Upload; answer: (answer: UploadAnswer) => void; fail: (error: Error) => void }[] = [];
  const upload = (one: Upload): Promise<UploadAnswer> =>
    new Promise((answer, fail) => {
      sent.push({ upload: one, answer, fail });
    });
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: alert },
      { provide: ImgPickerService, useValue: { getImgFromCameraOrAlbum: () => Promise.resolve(['a', 'b', 'c', 'd']) } },
      { provide: FileTransferService, useValue: { upload } },
    ],
  });

  const list = signal<PictureUpload[]>([]);
  await TestBed.inject(ImgUploadService).getAndUploadPhoto(list);
  // The first upload starts without a wait; the other three follow 100 ms apart, hence the 300 ms
  // below.
  expect(list()).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(300);
  expect(list()).toHaveLength(4);

  sent[0]!.upload.onProgress?.(1_000_000, 2_000_000);
  expect(list()[0]!.percent).toBe(50);

  sent[3]!.fail(new Error('connection lost'));
  // A reply with status 200 can still be a refusal, and then its own msg is shown. The HTML body
  // of the next one cannot be parsed, so the general text is used.
  sent[2]!.answer({ status: 200, body: '{"isSuccess":false,"msg":"图片太大"}' });
  sent[1]!.answer({ status: 500, body: '<html>' });
  await vi.advanceTimersByTimeAsync(0);
  expect(alert.msg.mock.calls.flat().sort()).toEqual(['图片上传失败,请重试', '图片上传失败,请重试', '图片太大']);
  expect(alert.hideLoading).not.toHaveBeenCalled();

  sent[0]!.answer({ status: 200, body: '{"isSuccess":true,"path":"/1.png","prefix":"https://pic.test"}' });
  // The path is set at once, the uri 200 ms later.
  await vi.advanceTimersByTimeAsync(200);
  expect(alert.hideLoading).toHaveBeenCalledOnce();
  expect(list().map(({ fail, path, uri }) => ({ fail, path, uri }))).toEqual([
    { fail: 0, path: '/1.png', uri: 'https://pic.test/1.png' },
    { fail: 1, path: '', uri: '' },
    { fail: 1, path: '', uri: '' },
    { fail: 1, path: '', uri: '' },
  ]);
});
