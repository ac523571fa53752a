import type { FollowEntry } from '../../../src/app/experts/follows/follow-entry.ts';
import type { Ask, StandIn } from '../../answering.ts';
import type { Expert } from '../../world/experts.ts';
import { Random } from '../../world/random.ts';
import { type Reader, readerAt } from '../../world/tip-texts.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { memberIdOf, zenqoIdOf } from '../../world/second-ids.ts';

const PAGE_SIZE = 10;

/** Who follows whom. Most fans are people without an account here. */
export function follows(server: StandIn): void {
  const { experts, users } = server.world;

  const expertEntry = (expert: Expert, userId?: number): FollowEntry => {
    const random = new Random(`counts ${expert.id}`);
    return {
      id: zenqoIdOf(expert.id),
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
  const memberEntry = ({ memberId, nickName, icon }: Reader, attentionSum = 0): FollowEntry => {
    return { id: zenqoIdOf(memberId), nickName, icon, expertLevel: 0, attention: false, attentionMe: 0, attentionSum };
  };

  /** Only the rows that are asked for are made: the best known have tens of thousands of fans. */
  const page = (total: number, row: (place: number) => FollowEntry, { path }: Ask): object => {
    const first = (Number(path.page) - 1) * PAGE_SIZE;
    const count = Math.max(0, Math.min(PAGE_SIZE, total - first));
    const hasNext = total > first + PAGE_SIZE;
    const dataList = Array.from({ length: count }, (_, place) => row(first + place));
    return { dataList, hasNext, nextPage: hasNext ? Number(path.page) + 1 : 1, totalCount: total };
  };
  const follows = (id: number, ask: Ask): object => {
    const followed = experts.followedBy(id);
    return page(followed.length, place => expertEntry(followed[place] as Expert, visitor(server, ask)?.memberId), ask);
  };
  const fans = (id: number, ask: Ask): object => {
    const expert = experts.byId(id);
    const colleagues = experts.all.filter(({ id: other }) => expert && experts.isFollowed(other, expert.id));
    const members = users.all.filter(({ memberId }) => expert && !experts.byId(memberId) && experts.isFollowed(memberId, expert.id));
    const known = [
      ...members.map(({ account, ...member }) => memberEntry({ ...member, nickName: member.nickName || account })),
      ...colleagues.map(colleague => expertEntry(colleague, visitor(server, ask)?.memberId)),
    ];
    const row = (place: number): FollowEntry => {
      const reader = place - known.length;
      return known[place] ?? memberEntry(readerAt(reader), reader % 9);
    };
    return page(Math.max(experts.fansOf(id), known.length), row, ask);
  };

  server.get('/api/uc/attentionOther/:id/:page', ask => ({ attentionOtherData: follows(loggedIn(server, ask).memberId, ask) }));
  server.get('/api/uc/attentionMe/:id/:page', ask => ({ attentionMeData: fans(loggedIn(server, ask).memberId, ask) }));
  server.get('/api/expert/attentionOther/:id/:page', ask => ({ attentionOtherData: follows(memberIdOf(ask.path.id), ask) }));
  server.get('/api/expert/attentionMe/:id/:page', ask => ({ attentionMeData: fans(memberIdOf(ask.path.id), ask) }));
}
