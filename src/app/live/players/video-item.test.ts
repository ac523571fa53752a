/*
 * Draws an active video with the browser's play and pause replaced by recorders, and checks which
 * call comes last.
 */
import { TestBed } from '@angular/core/testing';

import { VideoItemComponent } from './video-item';

it.each([
  [true, 'play'],
  [false, 'pause'],
])('a video that is drawn while its feed is on screen (%s) ends with: %s', async (shown, last) => {
  const done: string[] = [];
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(() => Promise.resolve(void done.push('play')));
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(() => void done.push('pause'));
  const fixture = TestBed.createComponent(VideoItemComponent);
  for (const [name, value] of Object.entries({ videoUrl: '/a.mp4', isActive: true, shown })) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  // Being active starts the video in both cases; the effect on `shown` is created later, so its
  // pause has the last word.
  expect(done.at(-1)).toBe(last);
});
