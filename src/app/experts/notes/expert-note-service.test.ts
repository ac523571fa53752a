/*
 * Checks that queryNoteList turns a note's publisherLevel, display and reply from text into
 * numbers ('4', '0' and '1' become 4, 0 and 1) and leaves its content and replyMessage as they
 * came.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';

import { ExpertNoteService } from './expert-note-service';

it("shows an expert's answer also when a server writes as text that there is one", async () => {
  const note = { content: '好', replyMessage: '谢谢' };
  const get = vi.fn(() => Promise.resolve({ dataList: [{ ...note, publisherLevel: '4', display: '0', reply: '1' }] }));
  TestBed.configureTestingModule({ providers: [{ provide: AppHttp, useValue: { get } }] });
  const read = { dataList: [{ ...note, publisherLevel: 4, display: 0, reply: 1 }] };
  expect(await TestBed.inject(ExpertNoteService).queryNoteList(1)).toEqual(read);
});
