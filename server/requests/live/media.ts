/*
 * Answers what the client asks about animations, videos and live rooms of matches, and serves the
 * media those answers link to. The two sports calls and the room list hand out absolute URLs, and
 * the GET routes further down answer those same paths, so a path changed in one place must change
 * in the other. Rooms combine the anchors at work in the shared world with the ones that anchorsOf
 * gives for the match.
 */
import { readFileSync } from 'node:fs';

import type { LiveRoom, MatchMediaInfo } from '../../../src/app/live/match-media.ts';
import { clipFile, clipPart, flvStream, playlist } from '../../media/clip.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { anchorsOf, mediaOf, videoSeconds } from '../../world/media.ts';
import type { Match } from '../../world/match.ts';

/** Animations, videos and live rooms of matches. */
export function liveMedia({ world, ...server }: StandIn): void {
  // Both sports share this answer. A link is resolved against the request's own URL, so it leads
  // back to the host and port that the client used.
  const { sports } = world;
  const media = ({ body, raw }: Ask): object => {
    const here = (path: string): string => new URL(path, raw.req.url).href;
    // A single id and an array both become a flat list, and ids without a match drop out.
    const matches = [body.matchIds].flat().flatMap(id => sports.matchById(id) ?? []);
    const entries = matches.flatMap((match): [number, MatchMediaInfo][] => {
      const has = mediaOf(match);
      // Without an animation the match gets no entry at all, even if it has a video.
      if (!has.is_cartoon) return [];
      const animation = here(`/media/animation/${match.matchId}`);
      const page =
        match.sport === 1
          ? { cartoonNewUrl: animation, ftWidth: 375, ftHeight: 231 }
          : { cartoonUrl: animation, bkWidth: 375, bkHeight: 210 };
      return [[match.matchId, { ...has, ...page, webUrl: has.is_video ? here('/media/match.mp4?from=app') : '' }]];
    });
    return { code: 1, msg: '', data: Object.fromEntries(entries) as object };
  };
  server.sports('getFtLeisuMatchVideo', media);
  server.sports('getBkLeisuMatchVideo', media);

  server.get('/api/match/live/living/rooms', ({ query, raw }) => {
    const match = sports.matchById(query.id);
    const here = (path: string): string => new URL(path, raw.req.url).href;
    // Anchors at work come first and count as live whatever the state of the match. Ids that no
    // expert has are left out.
    const users = [...(world.anchorsAtWork.get(match?.matchId ?? 0) ?? [])].flatMap(id => world.experts.byId(id) ?? []);
    // Subtracting users.length makes the first of the other anchors place 0 for roomStatus. The
    // numbers follow from the anchor's id, so they stay the same between requests: id 100 gives
    // room 1001 and 120 + 3700 % 900 = 220 online.
    const list = [...users, ...(match ? anchorsOf(match, world.experts.all) : [])].map((anchor, place): LiveRoom => ({
      roomId: anchor.id * 10 + 1,
      anchorId: anchor.id,
      anchorName: anchor.nickName,
      liveStatus: users.includes(anchor) ? 1 : match ? roomStatus(sports.stateOf(match), place - users.length) : 4,
      online: 120 + ((anchor.id * 37) % 900),
      flvPullUrl: here(`/media/live/${anchor.id}.flv`),
      hlsPullUrl: here(`/media/live/${anchor.id}/index.m3u8`),
    }));
    return { isSuccess: true, list };
  });
  server.sports('getChatroomOnlineCountApi', ({ body }) => ({
    code: 1,
    msg: '',
    online: world.chat.online(world.chat.room(Number(body.sportType), Number(body.matchId))),
  }));

  server.get('/media/animation/:id', ({ path, raw }) => {
    const match = sports.matchById(path.id);
    return match ? raw.html(animation(match)) : raw.notFound();
  });
  server.get('/media/match.mp4', ({ headers }) => clipFile(headers.range, 60));
  // parseInt reads the leading digits, so "12.mp4" asks for video 12, and a name without a number
  // counts as 0.
  server.get('/media/videos/:name', ({ headers, path }) => clipFile(headers.range, videoSeconds(parseInt(path.name ?? '') || 0)));
  server.get('/media/live/:room{.+\\.flv}', () => new Response(flvStream(), { headers: { 'content-type': 'video/x-flv' } }));
  // The playlist depends on the world's clock, so no-store keeps a player from polling a stale
  // copy.
  server.get('/media/live/:room/index.m3u8', ({ raw }) =>
    raw.body(playlist(world.clock.now()), 200, { 'content-type': 'application/vnd.apple.mpegurl', 'cache-control': 'no-store' }),
  );
  server.get('/media/live/:room/init.mp4', () => clipPart('init'));
  server.get('/media/live/:room/clip.m4s', () => clipPart('clip'));
}

/** 0 not started, 1 live, 2 the anchor is gone, 3 over. */
function roomStatus(state: 0 | 1 | 2 | undefined, place: number): number {
  // During a live match place 0 gives 1 and place 1 gives 2. An undefined state counts as not
  // started.
  return state === 1 ? 1 + place : state === 2 ? 3 : 0;
}

/**
 * Football names the home side first, basketball the away side. The data replaces the placeholder
 * in the page, which is read anew for each request.
 */
function animation({ matchId, sport, home, away }: Match): string {
  const [first, second] = sport === 1 ? [home, away] : [away, home];
  const request = sport === 1 ? 'getMatchListLiveScore' : 'getBkMatchListLiveScore';
  const match = JSON.stringify({ id: matchId, sport, request, first: first.name, second: second.name });
  return readFileSync(new URL('../../media/animation.html', import.meta.url), 'utf8').replace('/*match*/ {}', match);
}
