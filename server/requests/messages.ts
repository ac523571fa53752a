/*
 * Answers two requests with fixed values after passing the caller through `loggedIn`; nothing in
 * the answers depends on the user.
 */
import type { StandIn } from '../stand-in.ts';
import { loggedIn } from './logged-in.ts';

export function messages(server: StandIn): void {
  server.get('/api/user/sns/checkSnsMemberStatus', ask => {
    loggedIn(server, ask);
    return { userStatus: { scoreLevel: 1, forbidAtClub: 0, memberStatus: 0 } };
  });
  server.post('/api/msg/existNewMsg', ask => {
    loggedIn(server, ask);
    return { isSuccess: true, count: 0 };
  });
}
