/*
 * Checks `DownloadService` for file names, conversion to data addresses and saving with or without
 * the storage right. Alerts, HTTP, gallery and permissions are replaced by mocks, so no overlay,
 * request or native call happens. Each test sets the answers it needs on top of the granted right
 * that the shared setup gives.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { AndroidPermissions } from '@app/platform/android-permissions';
import { PhotoGallery } from '@app/platform/gallery';

import { AppHttp } from '../http/app-http';
import { AlertService } from '../overlays/alert-service';
import { DownloadService } from './download-service';

const alert = { loading: vi.fn(), hideLoading: vi.fn(), msg: vi.fn(), confirm3: vi.fn() };
const post = vi.fn();
const gallery = { saveBase64: vi.fn() };
const permissions = { request: vi.fn() };
let download: DownloadService;

beforeEach(() => {
  // Resetting also drops return values, so the granted right has to be set again after it.
  vi.resetAllMocks();
  vi.spyOn(console, 'error').mockReturnValue();
  permissions.request.mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: alert },
      { provide: AppHttp, useValue: { post } },
      { provide: PhotoGallery, useValue: gallery },
      { provide: AndroidPermissions, useValue: permissions },
    ],
  });
  download = TestBed.inject(DownloadService);
});

it('names files by the time and the kind of picture', () => {
  vi.useFakeTimers({ now: new Date(2024, 0, 31, 9, 5, 7) });
  expect(download.createRandomFilename('.png')).toBe('kvna_2024_01_31_09_05_07.png');
  // The query goes first, or its "1.2" would give ".2"; the dot in the folder "a.b" loses to the
  // last one.
  expect(download.getExtFromFileUrl('https://pic.test/a.b/1.png?v=1.2')).toBe('.png');
});

it('asks the server for a picture as data, unless it is data already', async () => {
  await expect(download.getBase64Url('data:image/png;base64,AA')).resolves.toBe('data:image/png;base64,AA');
  expect(post).not.toHaveBeenCalled();
  post.mockResolvedValueOnce({ isSuccess: true, base64: 'data:image/png;base64,A\r\nB\n' });
  await expect(download.getBase64Url('https://pic.test/1.png')).resolves.toBe('data:image/png;base64,AB');
  post.mockResolvedValueOnce({ isSuccess: false });
  await expect(download.getBase64Url('https://pic.test/1.png', 'own.png')).rejects.toBe('own.png');
});

it('saves data under the prefix and the seconds, and says which right is missing', async () => {
  // Only the date is frozen, because saving also waits on timers that must keep running.
  vi.useFakeTimers({ now: 1_700_000_000_123, toFake: ['Date'] });
  gallery.saveBase64.mockResolvedValueOnce({}).mockRejectedValueOnce(new Error('Permissions denied'));
  await download.saveBase64Img('data:', 'velqo_code');
  expect(gallery.saveBase64).toHaveBeenCalledWith('data:', 'velqo_code_1700000000');
  await expect(download.saveBase64Img('data:', 'velqo_code')).rejects.toThrow('Permissions denied');
  // This is the wording for systems other than iOS.
  expect(alert.confirm3).toHaveBeenCalledWith(expect.stringContaining('开启存储权限'));
  permissions.request.mockResolvedValue(false);
  await expect(download.saveBase64Img('data:', 'velqo_code')).rejects.toBeDefined();
  // Still two: the refused right stopped the third save before it reached the gallery.
  expect(gallery.saveBase64).toHaveBeenCalledTimes(2);
});
