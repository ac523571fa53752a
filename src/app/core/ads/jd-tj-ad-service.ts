import { inject, Injectable } from '@angular/core';

import type { ApiAnswer } from '../http/answers';
import { AppHttp } from '../http/app-http';

export interface DiamondAdAnswer extends ApiAnswer {
  data?: {
    /** An absolute address, or a path on the H5 host. */
    url?: string;
    /** Diamonds that the user can collect now. */
    canZuanshi_Jd?: number;
    [field: string]: unknown;
  };
}

/** The footer banner of the diamond-collecting activity. */
@Injectable({ providedIn: 'root' })
export class JdTjAdService {
  readonly #http = inject(AppHttp);

  getZsBasicInfo(): Promise<DiamondAdAnswer> {
    return this.#http.get('/api/hd/turnaround/footer/ad');
  }
}
