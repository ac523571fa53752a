import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import type { User } from '../../world/users.ts';

/** Who asks, if anyone is logged in. */
export function visitor({ world }: StandIn, ask: Ask): User | undefined {
  return world.users.byToken(ask.headers.vmoxtoken);
}

/** The user who asks. Without a login that counts the request is refused, and the app opens its login popup. */
export function loggedIn(server: StandIn, ask: Ask): User {
  const user = visitor(server, ask);
  if (!user) throw new Refusal('no_login', '用户未登录');
  return user;
}
