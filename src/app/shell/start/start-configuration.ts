import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { type DeviceIds, type StartConfig, StartService } from '@app/core/start/start-service';
import { DeviceInfo } from '@app/platform/device-info';
import { SplashScreenService } from '@app/platform/splash-screen';
import { ZenqoClient } from '@app/platform/zenqo-client';

import { HostCheck } from './host-check';
import { OaidService } from './oaid-service';

/** Server switches, by their number less one. */
const SWITCHES = [1, 2, 3, 4];

/** What the server says about this start: which parts are switched on, how often scores refresh, and a start picture. */
@Injectable({ providedIn: 'root' })
export class StartConfiguration {
  readonly #config = inject(AppConfig);
  readonly #start = inject(StartService);
  readonly #hosts = inject(HostCheck);
  readonly #oaid = inject(OaidService);
  readonly #device = inject(DeviceInfo);
  readonly #client = inject(ZenqoClient);
  readonly #splash = inject(SplashScreenService);

  #asked!: () => void;
  /** The request has left, so that others may follow it. */
  readonly asked = new Promise<void>(resolve => (this.#asked = resolve));
  #answered!: (picture: string | undefined) => void;
  /** The address of the start picture, if there is one. Never fails: without an answer the app goes on. */
  readonly startPicture = new Promise<string | undefined>(resolve => (this.#answered = resolve));

  async load(): Promise<void> {
    if (this.#hosts.isNeeded) await this.#hosts.run();
    const ids = await this.#deviceIds();
    try {
      const request = this.#start.queryStart(ids);
      this.#asked();
      const answer = await request;
      this.#apply(answer);
      setTimeout(() => this.#hideSplash(), 120);
      this.#answered(choosePicture(answer.startRecord));
    } catch (error) {
      console.error('no start configuration', error);
      setTimeout(() => {
        this.#switchOn(SWITCHES.map(number => `${this.#digits}${number}1`));
        this.#hideSplash();
      }, 120);
      this.#answered(undefined);
      this.#askAgain({ ...ids, oaid: undefined, imei: undefined }, 30_000);
    }
  }

  get #digits(): string {
    return this.#config.appVersion.replaceAll('.', '');
  }

  #apply({ startTypes, scoreFreq }: StartConfig): void {
    this.#config.customizedSwitch = [];
    this.#switchOn(startTypes);
    if (scoreFreq) this.#config.scoreFreq = scoreFreq;
    this.#start.hadUploadedIdfa();
    this.#start.queryAsiaDesc().then(
      word => {
        if (word) this.#config.asiaDesc = word;
      },
      (error: unknown) => console.error(error),
    );
  }

  #switchOn(codes: string[] | undefined): void {
    for (const number of SWITCHES) this.#config.setTargetSwitch(codes, `${this.#digits}${number}`, number - 1);
  }

  #askAgain(ids: DeviceIds, delay: number): void {
    setTimeout(() => {
      this.#start.queryStart(ids).then(
        answer => this.#apply(answer),
        () => this.#askAgain(ids, 60_000),
      );
    }, delay);
  }

  async #deviceIds(): Promise<DeviceIds> {
    const { model, manufacturer } = await this.#device.read().catch(() => ({ model: undefined, manufacturer: undefined }));
    const ids: DeviceIds = { idfa: this.#config.isIOS ? this.#config.uuid : undefined, model, manufacturer };

    if (this.#config.channel('advertTrack') && this.#config.packageId === 'com.zenqo.velqopro') {
      if (!this.#client.present) return ids;
      ids.trackId = await this.#client.getTrackId(this.#config.packageId).catch(() => undefined);
      ids.taskId = taskOf(ids.trackId);
    }
    // What one SDK has answered counts even if the other one fails.
    const oaid = this.#oaid.getOaid().then(id => (ids.oaid = id));
    const imei = this.#oaid.getImei().then(id => (ids.imei = id));
    await Promise.all([oaid, imei]).catch(() => undefined);
    return { ...ids };
  }

  #hideSplash(): void {
    this.#splash.hide().catch((error: unknown) => console.error(error));
  }
}

/** A track id is a plain text, or JSON with the id of the campaign task. */
function taskOf(trackId: string | undefined): string | undefined {
  try {
    return (JSON.parse(trackId ?? '') as { taskid?: string } | null)?.taskid;
  } catch {
    return undefined;
  }
}

/** The second picture is drawn for long narrow screens. */
function choosePicture(pictures: StartConfig['startRecord']): string | undefined {
  const isLong = window.innerWidth === 375 && window.innerHeight >= 812;
  return (isLong && pictures?.[1] ? pictures[1] : pictures?.[0])?.picUrl;
}
