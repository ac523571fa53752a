/*
 * Checks that a second quick tap does not wipe the list which the first one left for the feed.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';
import { NavService } from '@app/core/navigation/nav-service';

import { VideoJieduService } from './video-jiedu-service';

it('still has the tapped video for the feed that two quick taps open', async () => {
  // A push that another one overtakes ends at once.
  const pushes = [Promise.resolve(), new Promise<void>(() => undefined)];
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: {} },
      { provide: NavService, useValue: { push: () => pushes.pop() } },
    ],
  });
  const videos = TestBed.inject(VideoJieduService);
  // `pop` takes the last promise first, so this push stays open for good.
  void videos.toVideoPage(7, [{ id: 1 }, { id: 2 }], 1);
  await videos.toVideoPage(7, [{ id: 1 }, { id: 2 }], 1);
  // Had the second call pushed too, its end would have emptied the parameters and `index` would be
  // undefined.
  expect(videos.pageParamsTemp.index).toBe(1);
});
