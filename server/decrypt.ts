import { constants, privateDecrypt } from 'node:crypto';
import { readFileSync } from 'node:fs';

const key = readFileSync(new URL('./sample-private-key.pem', import.meta.url), 'utf8');

/** What the app encrypted with the public key of its settings; the empty text when it was something else. */
export function decrypt(text: unknown): string {
  try {
    return privateDecrypt({ key, padding: constants.RSA_PKCS1_PADDING }, Buffer.from(String(text), 'base64')).toString();
  } catch {
    return '';
  }
}
