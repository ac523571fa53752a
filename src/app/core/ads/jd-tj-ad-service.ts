import { inject, Injectable } from '@angular/core';

import type { ApiAnswer } from '../http/answers';
import { AppHttp } from '../http/app-http';

/** What a user can collect; of interpretations (Jd) and of tips (Tj). */
export interface DiamondInfo {
  ad?: unknown;
  jdCanZs?: unknown;
  tjCanZs?: unknown;
  /** Diamonds that the user can collect now. */
  canZuanshi_Jd?: number;
  canZuanshi_Tj?: number;
  /** Diamonds that he gets at a time. */
  everyTimeCanZs_Jd?: number;
  everyTimeCanZs_Tj?: number;
  /** What he has to buy today until the next ones. */
  nextZsNeedJd?: number;
  nextZsNeedTj?: number;
  /** An absolute address, or a path on the H5 host. */
  url?: string;
}

export interface DiamondAdAnswer extends ApiAnswer {
  data?: DiamondInfo;
}

/** The footer banner of the diamond-collecting activity. */
@Injectable({ providedIn: 'root' })
export class JdTjAdService {
  readonly #http = inject(AppHttp);

  getZsBasicInfo(): Promise<DiamondAdAnswer> {
    return this.#http.get('/api/hd/turnaround/footer/ad', { silent: true });
  }
}
