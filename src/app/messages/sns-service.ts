import { inject, Injectable } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';

/** What the community lets a member do. */
export interface SnsUserStatus {
  scoreLevel?: number;
  /** 1: muted. */
  forbidAtClub?: number;
  /** 1: banned for a time. */
  memberStatus?: number;
}

/** Requests of the community. */
@Injectable({ providedIn: 'root' })
export class SnsService {
  readonly #http = inject(AppHttp);

  checkSnsMemberStatus(): Promise<{ userStatus?: SnsUserStatus }> {
    return this.#http.get('/api/user/sns/checkSnsMemberStatus');
  }
}
