/*
 * Gets the advertising id and the IMEI from an SDK that has to be given a certificate first. The
 * first request for an id initialises the SDK and polls until it has an id; later requests ask it
 * directly. When the id comes back as 'cert_error', the stored certificate is dropped and the path
 * starts over with a fresh one.
 */
import { inject, Injectable } from '@angular/core';

import { DEPLOYMENT } from '@app/core/config/deployment';
import { wait } from '@app/core/dates/wait';
import { StorageService } from '@app/core/storage/storage-service';
import { AdvertisingIdSdk } from '@app/platform/advertising-id';
import { isNative, PLUGIN_NOT_FOUND } from '@app/platform/bridge';
import { NativeHttp } from '@app/platform/native-http';

const CERTIFICATE_KEY = 'vmox_oaid_certStr';
/**
 * With 50 ms before the first ask and 100 ms before each of the other 11, the waits add up to
 * 1,150 ms at most.
 */
const MOST_ASKS = 12;
const MOST_CERTIFICATE_ERRORS = 3;

/** The advertising id and IMEI of Android phones. */
@Injectable({ providedIn: 'root' })
export class OaidService {
  readonly #sdk = inject(AdvertisingIdSdk);
  readonly #deployment = inject(DEPLOYMENT);
  readonly #storage = inject(StorageService);
  readonly #http = inject(NativeHttp);

  #found = false;
  #certificateErrors = 0;

  /** Nothing when the SDK finds no id in time; rejects where there is no SDK. */
  async getOaid(): Promise<string | undefined> {
    if (!this.#sdk.present) throw PLUGIN_NOT_FOUND;
    const id = this.#found ? await this.#sdk.oaid() : await this.#firstId();
    if (id !== 'cert_error') return id;

    this.#storage.remove(CERTIFICATE_KEY);
    // Sends the retry through #firstId again, the place where init gets the new certificate.
    this.#found = false;
    // The count is not reset, so three refusals are retried over the life of the service and the
    // fourth ends in undefined.
    return ++this.#certificateErrors <= MOST_CERTIFICATE_ERRORS ? this.getOaid() : undefined;
  }

  getImei(): Promise<string> {
    return this.#sdk.imei();
  }

  /** The certificate that the SDK asks for. It is fetched once and kept until the SDK refuses it. */
  async initCert(): Promise<string | undefined> {
    const stored = this.#storage.get(CERTIFICATE_KEY);
    if (stored) return stored;
    // A failed request becomes an empty text, which fails the next check, so nothing is stored and
    // a later call fetches again.
    const fetched = await this.#fetchCertificate().catch(() => '');
    if (!fetched.includes('-----BEGIN CERTIFICATE-----')) return undefined;
    this.#storage.set(CERTIFICATE_KEY, fetched);
    return fetched;
  }

  async #firstId(): Promise<string | undefined> {
    await this.#sdk.init(await this.initCert());
    for (let ask = 0; ask < MOST_ASKS; ask++) {
      await wait(ask === 0 ? 50 : 100);
      const id = (await this.#sdk.oaid()).trim();
      if (!id) continue;
      this.#found = true;
      return id;
    }
    return undefined;
  }

  async #fetchCertificate(): Promise<string> {
    const { apiHost, packageId } = this.#deployment;
    const url = apiHost + '/api/app/oaid/cert';
    const headers = { responseType: 'text' };
    if (isNative()) return (await this.#http.get(url, { packageId }, headers)).data;
    return (await fetch(`${url}?packageId=${encodeURIComponent(packageId)}`, { headers })).text();
  }
}
