/*
 * Registers requests of several unrelated kinds: version check, reports, link rules, shares,
 * pictures and ads. What they remember lives in server.world, not in this module. A picture taken
 * by savePicture goes into sentPictures and is handed out again under /pictures/sent, while the
 * other picture addresses are drawn from the kind and id they contain.
 */
import { unescape } from 'node:querystring';

import { drawPicture } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { loggedIn } from '../shared/logged-in.ts';

const A_WEEK = 'public, max-age=604800';

/** Links in articles that open a page of the app. */
const LINK_RULES = [
  { reg: '/#/public/expertHome/(\\d+)', router: 'ExpertHomePage', match: [1], param: ['expertId'] },
  { reg: '/#/tjInterpretation/(\\d+)', router: 'JieduDetailPage', match: [1], param: ['id'] },
  { reg: '/#/match-detail/ft/(\\d+)', router: 'MatchDetailFootball', match: [1], param: ['matchId'] },
  { reg: '/#/data/bk/index', router: 'DataTabBkPage', match: [], param: [] },
];

export function core(server: StandIn): void {
  // Bound once at registration, so an object put in their place in the world later would go
  // unnoticed. The start settings are instead read at each request.
  const { ads, sentPictures, shares } = server.world;

  server.get('/api/appVersion/checkNew', () => {
    const { newVersion } = server.world.start;
    return newVersion ? { isSuccess: true, ...newVersion } : { isSuccess: false };
  });

  // Reports are taken and forgotten.
  server.get('/api/statistic/report/:kind', () => ({}));
  server.post('/api/statistic/report/click', () => ({}));

  server.get('/api/app/config/router', () => LINK_RULES);

  server.post('/api/share', ({ body }) => {
    const { shareWay, shareType, shareSubject, shareTypeId, shareUrl } = body;
    return { isSuccess: true, shareLog: shares.add({ shareWay, shareType, shareSubject, shareTypeId, shareUrl }) };
  });
  server.post('/api/share/update', ({ body }) => {
    // An id without a record yields nothing, which becomes a refusal rather than a new record.
    const shareLog = shares.confirm(body.id, body.shareWay, body.shareUrl);
    return shareLog ? { isSuccess: true, shareLog } : { isSuccess: false, msg: '分享记录不存在' };
  });

  // Never fetches the address it is given: it may name anything that this machine can reach.
  server.post('/api/proxy/transform/url', ({ body }) => {
    const address = String(body.url ?? '');
    // An address ending in /pictures/league/398.svg gives kind "league" and id "398". One that
    // doesn't match leaves both empty.
    const [, kind = '', id = ''] = /\/pictures\/(\w+)\/([^/?#]+)\.svg/.exec(address) ?? [];
    // Node's querystring unescape doesn't throw on a malformed percent sequence, as
    // decodeURIComponent would. If the kind can't be drawn, the whole address serves as the id of
    // an avatar.
    const picture = drawPicture(kind, unescape(id)) ?? drawPicture('avatar', address) ?? '';
    return { isSuccess: true, base64: `data:image/svg+xml;base64,${Buffer.from(picture).toString('base64')}` };
  });

  server.get('/api/proxy/apply/userShareInfo', ask => {
    const { memberId, nickName, icon } = loggedIn(server, ask);
    return { isSuccess: true, memberId, nickName, userIcon: icon };
  });

  server.post('/api/sns/savePicture', async ({ raw }) => {
    // The client joins prefix and path, so the origin is the one it used to reach the server.
    const prefix = new URL(raw.req.url).origin;
    const { image } = await raw.req.parseBody();
    // A missing field or plain text is no File and is refused, just like bytes for which add
    // returns no name.
    const name = image instanceof File ? sentPictures.add(new Uint8Array(await image.arrayBuffer())) : undefined;
    // File transfers read the answer as a text.
    return JSON.stringify(name ? { isSuccess: true, path: `/pictures/sent/${name}`, prefix } : { isSuccess: false, msg: '请选择图片文件' });
  });
  server.get('/pictures/sent/:name', ({ path, raw }) => {
    const picture = sentPictures.byName(path.name ?? '');
    return picture ? raw.body(picture.bytes, 200, { 'content-type': picture.type, 'cache-control': A_WEEK }) : raw.notFound();
  });
  server.get('/pictures/:kind/:file{.+\\.svg}', ({ path, raw }) => {
    // Cuts the extension off, so "398.svg" is drawn for id "398", the same id that the proxy
    // request above extracts.
    const picture = drawPicture(path.kind ?? '', (path.file ?? '').slice(0, -'.svg'.length));
    return picture ? raw.body(picture, 200, { 'content-type': 'image/svg+xml', 'cache-control': A_WEEK }) : raw.notFound();
  });

  server.get('/api/ad/float/img', ({ query }) => ({ ad: ads.float[query.adLocation ?? ''] }));
  server.get('/api/hd/turnaround/footer/ad', () => ({ isSuccess: true, data: ads.footer }));
}
