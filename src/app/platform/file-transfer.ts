import { Injectable } from '@angular/core';
import { CapacitorHttp } from '@capacitor/core';

import { isNative } from './bridge';

export interface Upload {
  url: string;
  /** Address of the file, as camera and album give it. */
  file: string;
  field: string;
  fileName: string;
  type: string;
  fields: Record<string, string>;
  headers?: Record<string, string>;
  onProgress?: (sent: number, total: number) => void;
}

/** What the server said, also when it refused. Without an answer the transfer rejects. */
export interface UploadAnswer {
  status: number;
  body: string;
}

/** Nobody tells of a line that has died: pictures that are still on their way then would be so for ever. */
const LONGEST_UPLOAD = 90_000;

/** Files to and from servers. */
@Injectable({ providedIn: 'root' })
export class FileTransferService {
  upload(upload: Upload): Promise<UploadAnswer> {
    return new Promise((resolve, reject) => {
      const end = setTimeout(() => reject(new Error('upload took too long')), LONGEST_UPLOAD);
      const answer = isNative() ? uploadNative(upload) : uploadWeb(upload);
      void answer.then(resolve, reject).finally(() => clearTimeout(end));
    });
  }

  /** Whether files can be downloaded into the app's own folders. */
  get canDownload(): boolean {
    return isNative();
  }

  /** Downloads into the app's external data folder and answers the file's address. `onProgress` needs a known total. */
  async download(url: string, fileName: string, onProgress: (loaded: number, total: number) => void): Promise<string> {
    const [{ FileTransfer }, { uri }] = await Promise.all([import('@capacitor/file-transfer'), externalFile(fileName)]);
    const progress = await FileTransfer.addListener('progress', status => {
      if (status.url === url && status.lengthComputable) onProgress(status.bytes, status.contentLength);
    });
    try {
      await FileTransfer.downloadFile({ url, path: uri, progress: true });
      return uri;
    } finally {
      void progress.remove();
    }
  }

  /** False when the phone has no folder for such files. */
  async hasExternalFolder(): Promise<boolean> {
    return externalFile('').then(
      () => true,
      () => false,
    );
  }
}

async function externalFile(path: string): Promise<{ uri: string }> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem');
  return Filesystem.getUri({ directory: Directory.External, path });
}

// The phone's own client is not bound by cross-origin rules, but reports no progress on the way.
async function uploadNative({ url, file, field, fileName, type, fields, headers: own, onProgress }: Upload): Promise<UploadAnswer> {
  const content = [
    { key: field, value: await asBase64(await read(file)), type: 'base64File', contentType: type, fileName },
    ...Object.entries(fields).map(([key, value]) => ({ key, value, type: 'string' })),
  ];
  const headers = { ...own, 'Content-Type': `multipart/form-data; boundary=----${crypto.randomUUID()}` };
  const answer = await CapacitorHttp.post({ url, data: content, dataType: 'formData', headers, responseType: 'text' });
  onProgress?.(1, 1);
  const body: unknown = answer.data;
  return { status: answer.status, body: typeof body === 'string' ? body : JSON.stringify(body) };
}

async function uploadWeb({ url, file, field, fileName, type, fields, headers = {}, onProgress }: Upload): Promise<UploadAnswer> {
  const content = new FormData();
  for (const [name, value] of Object.entries(fields)) content.append(name, value);
  content.append(field, new File([await read(file)], fileName, { type }));

  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.upload.onprogress = event => event.lengthComputable && onProgress?.(event.loaded, event.total);
    request.onload = () => resolve({ status: request.status, body: request.responseText });
    request.onerror = () => reject(new Error('upload failed'));
    request.open('POST', url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.send(content);
  });
}

const read = async (file: string): Promise<Blob> => (await fetch(file)).blob();

function asBase64(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).replace(/^.*,/, ''));
    reader.onerror = () => reject(reader.error ?? new Error('file not read'));
    reader.readAsDataURL(content);
  });
}
