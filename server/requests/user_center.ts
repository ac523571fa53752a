/*
 * Registers one route that tells logged-in users their identity details, with code 3 once name and
 * certificate number exist.
 */
import type { StandIn } from '../stand-in.ts';
import { loggedIn } from './logged-in.ts';

export function userCenter(server: StandIn): void {
  server.get('/api/uc/modify/checkComplete', ask => {
    const { realName, certNo, phone } = loggedIn(server, ask);
    return { isSuccess: true, code: realName && certNo ? 3 : 1, realName, certNo, phone };
  });
}
