import type { FollowEntry } from '../../../src/app/experts/follows/follow-entry.ts';
import type { Ask, StandIn } from '../../stand-in.ts';
import type { Expert } from '../../world/experts.ts';
import { Random } from '../../world/random.ts';
import { readerAt } from '../../world/tip-texts.ts';
import { loggedIn, visitor } from '../logged-in.ts';

const PAGE_SIZE = 10;
const MOST_FANS_SHOWN = 64;

/** Who follows whom. Most fans are people without an account here. */
export function follows(server: StandIn): void {
  const { experts } = server.world;

  const expertEntry = (expert: Expert, userId?: number): FollowEntry => {
    const random = new Random(`counts ${expert.id}`);
    return {
      id: expert.id,
      expertMemberId: expert.id,
      nickName: expert.nickName,
      icon: expert.icon,
      expertDesc: expert.introduction,
      expertLevel: expert.level,
      qiuFlag: expert.qiuFlag,
      attention: userId !== undefined && experts.isFollowed(userId, expert.id),
      attentionMe: expert.followers,
      periodInterCount: random.int(20, 160),
      interCount: random.int(0, 6),
    };
  };
  const readerEntry = (place: number): FollowEntry => {
    const { memberId, nickName, icon } = readerAt(place);
    return { id: memberId, nickName, icon, expertLevel: 0, attention: false, attentionMe: 0, attentionSum: place % 9 };
  };

  const follows = (id: unknown, userId?: number): FollowEntry[] =>
    experts.followedBy(Number(id)).map(expert => expertEntry(expert, userId));
  const fans = (id: unknown, userId?: number): FollowEntry[] => {
    const expert = experts.byId(id);
    const colleagues = experts.all.filter(({ id: other }) => expert && experts.isFollowed(other, expert.id));
    const readers = Math.min(MOST_FANS_SHOWN, (expert?.followers ?? 0) - colleagues.length);
    return [
      ...colleagues.map(one => expertEntry(one, userId)),
      ...Array.from({ length: Math.max(0, readers) }, (_, place) => readerEntry(place)),
    ];
  };
  const page = (found: FollowEntry[], { path }: Ask): object => {
    const pageNo = Number(path.page) || 1;
    const hasNext = found.length > pageNo * PAGE_SIZE;
    const dataList = found.slice((pageNo - 1) * PAGE_SIZE, pageNo * PAGE_SIZE);
    return { dataList, hasNext, nextPage: hasNext ? pageNo + 1 : 1, totalCount: found.length };
  };

  server.get('/api/uc/attentionOther/:id/:page', ask => {
    const { memberId } = loggedIn(server, ask);
    return { attentionOtherData: page(follows(memberId, memberId), ask) };
  });
  server.get('/api/uc/attentionMe/:id/:page', ask => {
    const { memberId } = loggedIn(server, ask);
    return { attentionMeData: page(fans(memberId, memberId), ask) };
  });
  server.get('/api/expert/attentionOther/:id/:page', ask => ({
    attentionOtherData: page(follows(ask.path.id, visitor(server, ask)?.memberId), ask),
  }));
  server.get('/api/expert/attentionMe/:id/:page', ask => ({
    attentionMeData: page(fans(ask.path.id, visitor(server, ask)?.memberId), ask),
  }));
}
