/*
 * Checks picture uploads and share records over real HTTP against one server started for the whole
 * file. The share test also looks into server.world, because the answers alone don't prove what
 * was stored.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { type RunningStandIn, startStandIn } from '../../stand-in.ts';

let server: RunningStandIn;
// The void makes the hook resolve to nothing, as Vitest would take a returned function for a
// teardown.
beforeAll(async () => void (server = await startStandIn()));
afterAll(() => server.close());

const post = async (path: string, body: object): Promise<Record<string, unknown>> => {
  const answer = await fetch(server.url + path, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  return (await answer.json()) as Record<string, unknown>;
};

/**
 * No content-type is set here, since fetch has to write the multipart boundary itself.
 */
const send = async (file: Blob): Promise<Record<string, unknown>> => {
  const form = new FormData();
  form.set('memberId', '');
  form.set('image', file, 'postImage.png');
  const answer = await fetch(`${server.url}/api/sns/savePicture`, { method: 'POST', body: form });
  return JSON.parse(await answer.text()) as Record<string, unknown>;
};

test('a sent picture comes back unchanged', async () => {
  // The zero, the line breaks and the bytes above 0x7f would not survive a detour through text.
  // The blob has no type and the file name ends in .png, so image/jpeg can only come from the
  // content.
  const bytes = new Uint8Array([0xff, 0xd8, 0xff, 0xe0, 0, 10, 13, 10, 0x80, 0xfe]);
  const { isSuccess, prefix, path } = await send(new Blob([bytes]));
  expect(isSuccess).toBe(true);

  const picture = await fetch(String(prefix) + String(path));
  expect(picture.headers.get('content-type')).toBe('image/jpeg');
  expect(new Uint8Array(await picture.arrayBuffer())).toEqual(bytes);
});

test('a page sent as a picture is refused', async () => {
  // Both the name and the declared type say PNG, so the refusal has to rest on the content.
  const answer = await send(new Blob(['<svg xmlns="http://www.w3.org/2000/svg"><script/></svg>'], { type: 'image/png' }));
  expect(answer).toMatchObject({ isSuccess: false, msg: '请选择图片文件' });
});

test('a share keeps its record until it is confirmed', async () => {
  const first = await post('/api/share', { shareType: 7, shareSubject: 2, shareTypeId: 123 });
  const second = await post('/api/share', { shareType: 4, shareSubject: 2, shareTypeId: 9 });
  const { id } = first.shareLog as { id: number };
  expect(id).not.toBe((second.shareLog as { id: number }).id);

  expect(await post('/api/share/update', { id, shareWay: 5, shareUrl: '/#/plan/123' })).toMatchObject({ isSuccess: true });
  expect(server.world.shares.byId(id)).toMatchObject({ shareTypeId: 123, shareWay: 5, shareUrl: '/#/plan/123' });
  // Id 1 must belong to no record, so neither share above may have received it.
  expect(await post('/api/share/update', { id: 1, shareWay: 5 })).toMatchObject({ isSuccess: false });
});
