import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { AppHttp } from '@app/core/http/app-http';
import { RootService } from '@app/core/root/root-service';
import { FileTransferService } from '@app/platform/file-transfer';

/** A picture on the server: as the application names it, and as it is shown. */
export interface SentPicture {
  url: string;
  /** With the time: a new picture may take an address that the phone remembers an older one of. */
  shown: string;
}

interface UploadAnswer {
  success?: boolean;
  idCardUrl?: string;
  recordUrl?: string;
}

const FAILED = '上传失败';
const KINDS = {
  card: { address: '/api/upload/expertApplyIDCard', field: 'idCardUrl' },
  record: { address: '/api/upload/expertApplyRecord', field: 'recordUrl' },
} as const;

/** Sends the pictures of an application, one at a time. */
@Injectable({ providedIn: 'root' })
export class ApplyUploads {
  readonly #config = inject(AppConfig);
  readonly #http = inject(AppHttp);
  readonly #root = inject(RootService);
  readonly #transfer = inject(FileTransferService);

  /** `place` counts from 1; of the ID card 1 is the front. Rejects with the text to show. */
  async send(kind: keyof typeof KINDS, file: string, place: number): Promise<SentPicture> {
    const { address, field } = KINDS[kind];
    const url = encodeURI(this.#config.apiHost + address);
    const answer = await this.#transfer
      .upload({
        url,
        headers: this.#http.headers(url),
        file,
        field: kind,
        fileName: `${kind}.png`,
        type: 'image/jpeg',
        fields: { memberId: String(this.#root.userInfo?.id ?? ''), place: String(place) },
      })
      .catch((error: unknown) => {
        console.error('upload', error);
        throw `${FAILED},请重试`;
      });
    if (answer.status >= 400) throw `${FAILED},请重试`;
    const saved = parse(answer.body);
    const picture = saved?.success && saved[field];
    if (!picture) throw FAILED;
    return { url: picture, shown: `${picture}?t=${Date.now()}` };
  }
}

function parse(text: string): UploadAnswer | null {
  try {
    return JSON.parse(text) as UploadAnswer | null;
  } catch {
    return null;
  }
}
