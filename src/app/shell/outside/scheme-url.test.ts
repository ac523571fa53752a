/*
 * Checks how a link's text becomes a request, and which of its parameters the login popup may
 * receive. Both functions are pure, so nothing is set up.
 */
import { loginParamsFromLink, readSchemeUrl } from './scheme-url';

describe('links that start the app', () => {
  // A slash is outside the characters a value may have, so `A/B` ends at `A`; of two equal names
  // the last wins.
  it.each([
    ["velqo://open?stateName=MatchPage&stateParasms={'id':'5'}", { stateName: 'MatchPage', params: { id: '5' } }],
    ['velqo://open?stateName=MatchPage&stateParasms=%7B%22id%22%3A5%7D', { stateName: 'MatchPage', params: { id: 5 } }],
    ['velqo://open?stateParasms={%27name%27:%27%E6%9B%BC%E8%81%94%27}', { params: { name: '曼联' } }],
    ['velqo://open?stateName=A/B', { stateName: 'A' }],
    ['velqo://open?stateName=A&stateName=B', { stateName: 'B' }],
    ['velqo://pay?chargeState=success', { chargeState: 'success' }],
    ['velqo://open', {}],
  ])('%s', (url, request) => {
    expect(readSchemeUrl(url)).toEqual(request);
  });

  // In the last case the space ends the value early, and the JSON left over is cut off.
  it.each(["{'id':'5'", '%E0%A4%A', '5', 'null', '{"id":"a b"}'])('drops a link whose parameters are %s', text => {
    expect(readSchemeUrl(`velqo://open?stateName=MatchPage&stateParasms=${text}`)).toBeUndefined();
  });

  it('lets a link lead on from the login to the product itself only', () => {
    const host = 'https://h5.example.com';
    const callback = 'x';
    expect(loginParamsFromLink({ account: 'li', popRoot: true, callback, backUrl: '/x', backH5Url: `${host}/hd` }, host)).toEqual({
      account: 'li',
      popRoot: true,
      backH5Url: `${host}/hd`,
    });
    // Some of these merely begin like the product's host; comparing whole origins tells them
    // apart.
    for (const backH5Url of ['https://h5.example.com.evil.cn/', 'javascript:alert(1)', '//evil.cn', 'https://h5.example.com@evil.cn/'])
      expect(loginParamsFromLink({ backH5Url }, host)).toEqual({});
  });
});
