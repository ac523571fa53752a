import { isChannel } from './channels';

/** What the app is called on a sales channel. */
export function appNameOf(agentId: number | string): string {
  if (isChannel(agentId, 'brenvik')) return 'Velqo比分';
  if (isChannel(agentId, 'pro')) return 'Velqo专业版';
  return isChannel(agentId, 'korvana') ? 'Korvana客户端' : 'Korvana';
}
