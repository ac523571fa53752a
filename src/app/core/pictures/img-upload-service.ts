import { inject, Injectable, signal, type WritableSignal } from '@angular/core';

import { FileTransferService } from '@app/platform/file-transfer';

import { AppConfig } from '../config/app-config';
import { wait } from '../dates/wait';
import { AppHttp } from '../http/app-http';
import { AlertService } from '../overlays/alert-service';
import { RootService } from '../root/root-service';
import { ImgPickerService } from './img-picker-service';

const FAILED = '图片上传失败,请重试';

interface SavedPicture {
  isSuccess?: boolean;
  msg?: string;
  errorMsg?: string;
  path?: string;
  prefix?: string;
}

/** One picture on its way to the server. */
export class PictureUpload {
  readonly #percent = signal(0);
  readonly #path = signal('');
  readonly #uri = signal('');
  readonly #fail = signal<0 | 1>(0);

  /** Share of the file that is sent, 0 to 100. */
  get percent(): number {
    return this.#percent();
  }
  set percent(share: number) {
    this.#percent.set(share);
  }
  /** Path of the stored picture; empty until it is there. */
  get path(): string {
    return this.#path();
  }
  set path(path: string) {
    this.#path.set(path);
  }
  /** Its whole address, a moment after `path`. */
  get uri(): string {
    return this.#uri();
  }
  set uri(uri: string) {
    this.#uri.set(uri);
  }
  get fail(): 0 | 1 {
    return this.#fail();
  }
  set fail(fail: 0 | 1) {
    this.#fail.set(fail);
  }
}

/** Picks pictures and sends them to the API server. */
@Injectable({ providedIn: 'root' })
export class ImgUploadService {
  readonly #config = inject(AppConfig);
  readonly #root = inject(RootService);
  readonly #alert = inject(AlertService);
  readonly #picker = inject(ImgPickerService);
  readonly #http = inject(AppHttp);
  readonly #transfer = inject(FileTransferService);

  /** Completes once the pictures are picked; their uploads then join the list one after another and fill in by themselves. */
  async getAndUploadPhoto(
    list: WritableSignal<PictureUpload[]> = signal([]),
    maxCount = 6,
    cameraText?: string,
    storageText?: string,
  ): Promise<WritableSignal<PictureUpload[]>> {
    const files = await this.#picker.getImgFromCameraOrAlbum(maxCount, cameraText, storageText);
    if (files.length > 0) {
      void this.#alert.loading(5000, '上传图片中...', false);
      void this.#start(files, list).then(() => this.#alert.hideLoading());
    }
    return list;
  }

  uploadPhoto(file: string): PictureUpload | undefined {
    if (!file) return undefined;
    const upload = new PictureUpload();
    void this.#send(file, upload);
    return upload;
  }

  /** Completes when every picture has its answer. */
  async #start(files: string[], list: WritableSignal<PictureUpload[]>): Promise<void> {
    const answers: Promise<void>[] = [];
    for (const file of files) {
      if (answers.length > 0) await wait(100);
      const upload = new PictureUpload();
      answers.push(this.#send(file, upload));
      list.update(uploads => [...uploads, upload]);
    }
    await Promise.all(answers);
  }

  async #send(file: string, upload: PictureUpload): Promise<void> {
    try {
      const { path, prefix = '' } = await this.#savePicture(file, upload);
      upload.path = path;
      setTimeout(() => (upload.uri = prefix + path), 200);
    } catch (error) {
      console.error('upload', error);
      upload.fail = 1;
      void this.#alert.msg(typeof error === 'string' ? error : FAILED);
    }
  }

  /** Rejects with the server's message, or with the error of a transfer that got no answer. */
  async #savePicture(file: string, upload: PictureUpload): Promise<SavedPicture & { path: string }> {
    const { apiHost, platform = '', appVersion, agentId } = this.#config;
    const fields = { memberId: String(this.#root.userInfo?.id ?? ''), platform, appVersion, agentId: String(agentId) };
    const url = encodeURI(`${apiHost}/api/sns/savePicture`);
    const answer = await this.#transfer.upload({
      url,
      headers: this.#http.headers(url),
      file,
      field: 'image',
      fileName: 'postImage.png',
      type: 'image/jpeg',
      fields,
      onProgress: (sent, total) => (upload.percent = Math.floor((sent * 100) / total)),
    });
    const saved = parse(answer.body);
    const { path } = saved ?? {};
    if (answer.status >= 400 || !saved?.isSuccess || !path) throw saved?.errorMsg || saved?.msg || FAILED;
    return { ...saved, path };
  }
}

function parse(text: string): SavedPicture | null {
  try {
    return JSON.parse(text) as SavedPicture | null;
  } catch {
    return null;
  }
}
