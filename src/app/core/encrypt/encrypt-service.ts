import { inject, Injectable } from '@angular/core';

import { DEPLOYMENT } from '../config/deployment';

/** Encrypts short texts for the server: passwords and puzzle answers never travel as typed. */
@Injectable({ providedIn: 'root' })
export class EncryptService {
  readonly #publicKey = inject(DEPLOYMENT).publicKey;

  async encrypt(text: string): Promise<string> {
    const { JSEncrypt } = await import('jsencrypt');
    const encryptor = new JSEncrypt();
    encryptor.setPublicKey(this.#publicKey);
    const encrypted = encryptor.encrypt(text);
    if (!encrypted) throw new Error('The public key of the deployment record is missing or damaged');
    return encrypted;
  }
}
