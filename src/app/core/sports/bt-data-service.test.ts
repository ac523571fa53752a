/*
 * Checks `BtDataService` against a scripted client: `service` queues the answers, the test calls
 * the methods, and `sent` returns the request bodies in the order they went out. The bodies matter
 * as much as the results, since a missing request is what proves that an answer was kept. Each
 * call of `service` sets up its own providers, so it belongs once at the start of a test.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp, type SportsRequest } from '../http/app-http';
import { BtDataService } from './bt-data-service';

const failure = { errorCode: 'network_error', errorMsg: 'down' };

/** The service over a client that gives these answers in turn. */
function service(...answers: object[]) {
  // Answers are used up from the front, one per request, so their order in a test must follow the
  // order of the requests. `failure` is recognised by identity: an equal copy of it would be
  // delivered as a normal answer.
  const send = vi.fn((_path: string, _body: SportsRequest) => {
    const answer = answers.shift();
    return answer === failure ? Promise.reject(failure) : Promise.resolve(answer);
  });
  // One spy stands behind all three methods, so requests through either client land in one list.
  // `DataHttp` itself is not replaced; what it posts arrives here too.
  TestBed.configureTestingModule({
    providers: [{ provide: AppHttp, useValue: { post: send, sportDataPost: send, sportDataPostOld: send } }],
  });
  return { data: TestBed.inject(BtDataService), sent: () => send.mock.calls.map(([, body]) => body) };
}

it('keeps good league details, by sport and league, until the cache is cleared', async () => {
  const { data, sent } = service({ code: 2 }, failure, { code: '1', name: 'NBA' }, { code: 1, name: '英超' }, { code: 1, name: 'new' });
  expect(await data.getBkLeagueDetailMessage(36)).toEqual({ code: 2 });
  expect(await data.getBkLeagueDetailMessage(36)).toBe(failure);
  // The first round sends one request for each sport although both leagues have id 36, the second
  // round sends none. With the refused and the failed request before, that makes four.
  for (let i = 0; i < 2; i++) {
    expect(await data.getBkLeagueDetailMessage(36)).toMatchObject({ name: 'NBA' });
    expect(await data.getFtLeagueSeasons(36)).toMatchObject({ name: '英超' });
  }
  expect(sent()).toHaveLength(4);
  data.clearLeagueDetailCache();
  expect(await data.getBkLeagueDetailMessage(36)).toMatchObject({ name: 'new' });
});

it('asks for the media of each match once, and again for those the answer left out', async () => {
  const first = { code: '1', data: { 1: { is_video: true, is_cartoon: false }, 2: null } };
  const { data, sent } = service(first, failure, { code: 1, data: {} });
  const matches = [{ matchId: 1 }, { matchId: 2 }, {}];
  await data.getVideoAndCartoonInfo(matches, 1);
  expect([data.hasVideo(1, 1), data.hasCartoon(1, 1), data.hasVideo(2, 1), data.hasVideo(1, 2)]).toEqual([true, false, false, false]);

  // Match 2 came back as null and the entry without id is skipped, so this request carries `[2]`
  // alone. The next call finds match 1 known and sends nothing, while game type 2 asks for it
  // afresh.
  expect(await data.getVideoAndCartoonInfo(matches, 1)).toBe(failure);
  expect(await data.getVideoAndCartoonInfo([{ matchId: 1 }], 1)).toBeUndefined();
  await data.getVideoAndCartoonInfo([{ matchId: 1 }], 2);
  expect(sent()).toEqual([
    { apiName: 'getFtLeisuMatchVideoNew', matchIds: [1, 2] },
    { apiName: 'getFtLeisuMatchVideoNew', matchIds: [2] },
    { apiName: 'getBkLeisuMatchVideoNew', matchIds: [1] },
  ]);
  await expect(data.getVideoAndCartoonInfo([], 1)).rejects.toBeUndefined();
});

it("speaks the player statistics' own code for home and away", async () => {
  const { data, sent } = service({}, {}, {});
  for (const homeAway of [0, 1, 2]) await data.getBkPlayerStandingData(1, 2, 3, 0, homeAway);
  expect(sent().map(body => body['homeAway'])).toEqual([2, 1, 0]);
});

it('reads a match without follow and tips as such, also where servers write that as text', async () => {
  // The text '0' is truthy in JavaScript, so without conversion a match that is not followed would
  // read as followed.
  const { data } = service({ data: { 7: { isFollow: '0', tjNum: '0', videoTjNum: '2' } } });
  expect(await data.queryFollowStatusAndTjNumber([7], 1)).toEqual({ data: { 7: { isFollow: false, tjNum: 0, videoTjNum: 2 } } });
});
