/*
 * Keeps each member's feedback in memory as a list under the member id. The constructor fills the
 * first user's list from the samples, `add` puts new entries in front, and `of` reads a list or
 * gives an empty one.
 */
import type { FeedbackRecord } from '../../src/app/core/user-center/records.ts';
import { DAY } from '../../src/app/core/dates/spans.ts';
import type { Clock } from './clock.ts';
import type { User, Users } from './users.ts';

/** What users wrote to the service, and what it answered. */
export class Feedback {
  readonly #clock: Clock;
  readonly #entries = new Map<number, FeedbackRecord[]>();

  constructor(clock: Clock, users: Users) {
    this.#clock = clock;
    const [first] = users.all;
    if (first)
      this.#entries.set(
        first.memberId,
        SAMPLES.map(sample => sampleEntry(sample, clock.now())),
      );
  }

  /** The latest first. */
  of({ memberId }: User): FeedbackRecord[] {
    return this.#entries.get(memberId) ?? [];
  }

  add(user: User, content: string, picturePath: string): void {
    const entry = { createTime: this.#clock.now(), content, picturePath, memberFeedbackList: [] };
    // Builds a new array, so a list that `of` handed out earlier stays as it was.
    this.#entries.set(user.memberId, [entry, ...this.of(user)]);
  }
}

type Sample = [daysAgo: number, content: string, picturePath: string, answer?: string];

/**
 * Must stand latest first, since nothing sorts them: 1, 4, then 9, 15 and so on to 87 days ago.
 */
const SAMPLES: Sample[] = [
  [1, '比分页的进球声音太小了，坐地铁根本听不见，希望能单独调音量。', ''],
  [
    4,
    '昨晚看球的时候直播卡了大概五分钟，切了两次线路都没有用。\n截图在下面，麻烦看一下是不是我这边网络的问题，其他比赛都正常。',
    '/pictures/highlight/7.svg,/pictures/highlight/12.svg',
    '您好，昨晚该场比赛的一条线路出现波动，已于21:40恢复。给您带来不便非常抱歉，已为您补发一张优惠券，请在“我的优惠券”中查看。',
  ],
  ...Array.from({ length: 14 }, (_, i): Sample => [
    9 + i * 6,
    `第${14 - i}次反馈：希望篮球资料库能多收几个联赛。`,
    '',
    i % 3 ? undefined : '感谢您的建议，我们会认真评估。',
  ]),
];

function sampleEntry([daysAgo, content, picturePath, answer]: Sample, now: number): FeedbackRecord {
  const createTime = now - daysAgo * DAY;
  // An answer comes six hours after its entry; without one the list stays empty.
  return { createTime, content, picturePath, memberFeedbackList: answer ? [{ createTime: createTime + DAY / 4, content: answer }] : [] };
}
