import type { StandIn } from '../../answering.ts';

export function shell(server: StandIn): void {
  const { start } = server.world;

  server.get('/api/start', () => ({ startTypes: start.startTypes, scoreFreq: start.scoreFreq, startRecord: start.record }));
  server.get('/api/start/query/asia', () => ({ desc: start.asiaDesc }));
  server.get('/api/start/uploadAppInfo', () => ({ success: true }));
  server.get('/api/start/popups', () => start.popups);
  server.get('/api/app/const/config', () => ({ promotion: start.promotion, closeStartAd: start.closeStartAd }));
  server.get('/api/app/oaid/cert', () => CERTIFICATE);
  server.get('/api/push/checkAllExpire', () => start.expiring);
  server.post('/api/hd/vip/bargain/command/parse', ({ body }) => start.commands[String(body.command)]);

  // One server stands in for all hosts, the fallback one included.
  const hosts = (address: string): object => {
    const { origin } = new URL(address);
    return { domainList: [origin], ip: origin };
  };
  server.get('/api/check/domain', ({ raw }) => ({ success: true, ...hosts(raw.req.url) }));
  server.get('/info.json', ({ raw }) => hosts(raw.req.url));
}

/** Has the form of one; the advertising-id service it would be for exists on phones only. */
const CERTIFICATE = `-----BEGIN CERTIFICATE-----
${Buffer.from('a sample without a key, for the stand-in servers').toString('base64')}
-----END CERTIFICATE-----
`;
