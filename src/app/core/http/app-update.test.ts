/*
 * Checks the order in which AppUpdate loads a package, opens the installer and ends the app, and
 * where it stops when a step fails. The platform services are replaced by mocks shared by all
 * tests. Before each test they are reset and set to a run that succeeds, so a test only states
 * what goes wrong.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { AppLifecycle } from '@app/platform/app-lifecycle';
import { FileTransferService } from '@app/platform/file-transfer';
import { PackageInstaller } from '@app/platform/installer';

import { AlertService } from '../overlays/alert-service';
import { AppUpdate } from './app-update';

const alert = { msg: vi.fn(), loading: vi.fn(), hideLoading: vi.fn(), setLoadingText: vi.fn(), confirm3: vi.fn() };
const files = { canDownload: true, hasExternalFolder: vi.fn(), download: vi.fn() };
const openOwnUpdate = vi.fn();
const exit = vi.fn();
let update: AppUpdate;

beforeEach(() => {
  // The reset also drops results set by an earlier test, so the defaults have to follow it.
  vi.resetAllMocks();
  vi.spyOn(console, 'error').mockReturnValue();
  files.hasExternalFolder.mockResolvedValue(true);
  files.download.mockResolvedValue('file:///vmox.apk');
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: alert },
      { provide: FileTransferService, useValue: files },
      { provide: PackageInstaller, useValue: { present: true, openOwnUpdate } },
      { provide: AppLifecycle, useValue: { exit } },
    ],
  });
  update = TestBed.inject(AppUpdate);
});

it('ends the app only once the installer has opened', async () => {
  // Fails once only: the second `install` below meets an installer that opens, which shows that
  // exit depends on that alone.
  openOwnUpdate.mockRejectedValueOnce(new Error('signed by someone else'));
  await update.install('https://cdn.test/新版.apk');
  // The address is passed on in its parsed form, with the Chinese characters percent-encoded.
  expect(files.download).toHaveBeenCalledWith('https://cdn.test/%E6%96%B0%E7%89%88.apk', 'vmox.apk', expect.anything());
  expect(alert.confirm3).toHaveBeenCalledWith(expect.stringContaining('signed by someone else'));
  expect(exit).not.toHaveBeenCalled();

  await update.install('https://cdn.test/app.apk');
  expect(exit).toHaveBeenCalledOnce();
});

// The first two rows fail at the address, the third at the storage, hence its different text.
it.each([
  { url: 'http://cdn.test/app.apk', folder: true, toast: '出错了，请尝试从应用市场安装更新！' },
  { url: '', folder: true, toast: '出错了，请尝试从应用市场安装更新！' },
  { url: 'https://cdn.test/app.apk', folder: false, toast: '无法安装，请尝试从应用市场安装更新！' },
])('loads nothing it cannot trust or store: %o', async ({ url, folder, toast }) => {
  files.hasExternalFolder.mockResolvedValue(folder);
  await update.install(url);
  expect(files.download).not.toHaveBeenCalled();
  expect(alert.msg).toHaveBeenCalledWith(toast, 'short');
});

it('says when the download breaks off', async () => {
  files.download.mockRejectedValue(new Error('connection lost'));
  await update.install('https://cdn.test/app.apk');
  expect(openOwnUpdate).not.toHaveBeenCalled();
  // The progress display has to go after a failure too, or it would cover the page.
  expect(alert.hideLoading).toHaveBeenCalled();
  expect(alert.msg).toHaveBeenCalledWith('出错了，请尝试从应用市场安装更新！', 'short');
});
