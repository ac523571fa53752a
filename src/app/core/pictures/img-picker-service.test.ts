/*
 * Runs the real picker against mocked alerts, camera and permissions, and checks what the caller
 * gets when a choice is closed, a right is refused or the camera fails. The mocks are shared
 * module objects: each test sets their answers, calls the picker and reads the recorded calls.
 * Time is real here, so a refused right costs the 300 ms that checkPermission waits before it
 * hides its explanation.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { AndroidPermissions } from '@app/platform/android-permissions';
import { CameraService } from '@app/platform/camera';

import { AlertService } from '../overlays/alert-service';
import { ImgPickerService } from './img-picker-service';

const alert = { chooseAction: vi.fn(), msg: vi.fn(), hideMsg: vi.fn(), confirm3: vi.fn() };
const camera = { pickPicture: vi.fn(), pickPictures: vi.fn(), takePicture: vi.fn() };
const permissions = { granted: vi.fn(), request: vi.fn() };
let picker: ImgPickerService;

beforeEach(() => {
  // The mock objects outlive a test, so calls and answers left by the one before would spoil the
  // counts.
  vi.resetAllMocks();
  vi.spyOn(console, 'warn').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: alert },
      { provide: CameraService, useValue: camera },
      { provide: AndroidPermissions, useValue: permissions },
    ],
  });
  picker = TestBed.inject(ImgPickerService);
});

it.each([
  { choice: 0, refused: 'photos', explained: '相册说明', failure: '获取权限失败' },
  { choice: 1, refused: 'camera', explained: '相机说明', failure: undefined },
  { choice: 1, refused: 'photos', explained: '存储权限说明：需要从用户相册获取照片的场景', failure: undefined },
])('explains what a right is for and goes no further when it is refused: %o', async ({ choice, refused, explained, failure }) => {
  alert.chooseAction.mockResolvedValue(choice);
  // Only the refused right is missing. With choice 1 and photos refused, the camera check passes
  // silently and the photo check is the one that explains.
  permissions.granted.mockImplementation(permission => Promise.resolve(permission !== refused));
  permissions.request.mockResolvedValue(false);
  // The album path turns the empty rejection into a text, the camera path passes undefined on. The
  // third row expects the service's own storage text, because the album text given here reaches
  // only the album path.
  await expect(picker.getImgFromCameraOrAlbum(6, '相机说明', '相册说明')).rejects.toBe(failure);
  expect(alert.msg.mock.calls).toEqual([[explained, 10_000, 'top']]);
  expect(alert.hideMsg).toHaveBeenCalled();
  expect(camera.takePicture).not.toHaveBeenCalled();
  expect(camera.pickPictures).not.toHaveBeenCalled();
});

it('picks nothing when the choice is closed', async () => {
  alert.chooseAction.mockResolvedValue(undefined);
  await expect(picker.getImgFromCameraOrAlbum()).resolves.toEqual([]);
});

it.each([
  { choice: 0, code: 'OS-PLUG-CAMR-0005', way: '开启添加照片权限' },
  { choice: 1, code: 'OS-PLUG-CAMR-0003', way: '开启相机权限' },
])('says where to allow what the phone keeps closed: $way', async ({ choice, code, way }) => {
  const error = Object.assign(new Error('denied'), { code });
  alert.chooseAction.mockResolvedValue(choice);
  permissions.granted.mockResolvedValue(true);
  for (const call of [camera.pickPictures, camera.takePicture]) call.mockRejectedValue(error);
  // The notice comes first, then the same error object is thrown on, so callers can still read its
  // code.
  await expect(picker.getImgFromCameraOrAlbum()).rejects.toBe(error);
  expect(alert.confirm3).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(way));
});

it.each([
  { file: 'file:///1.jpg', granted: true, done: [['file:///1.jpg']], failed: 0 },
  { file: undefined, granted: true, done: [], failed: 1 },
  { file: 'file:///1.jpg', granted: false, done: [], failed: 1 },
])('calls back once with the picture or the failure: %o', async ({ file, granted, done, failed }) => {
  const [onDone, onFail] = [vi.fn(), vi.fn()];
  permissions.granted.mockResolvedValue(granted);
  permissions.request.mockResolvedValue(false);
  camera.pickPicture.mockResolvedValue(file);
  // Resolves in all three rows: a refused right is caught inside and ends in onFail, with
  // pickPicture not reached.
  await picker.getCameraPictureWithPermission(onDone, onFail);
  expect(onDone.mock.calls).toEqual(done);
  expect(onFail).toHaveBeenCalledTimes(failed);
});
