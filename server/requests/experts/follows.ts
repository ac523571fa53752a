/*
 * Answers four paged lists: whom a member follows and who follows him, each for the logged-in user
 * and for anyone named in the path. The ids of one page are picked first and then turned into
 * rows, so that only the people on that page are looked up.
 */
import type { FollowEntry } from '../../../src/app/experts/follows/follow-entry.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { memberIdOf, zenqoIdOf } from '../../world/second-ids.ts';

const PAGE_SIZE = 10;
const WEEK = 7;

/** Who follows whom. Most fans are people without an account here. */
export function follows(server: StandIn): void {
  const { articles, experts, fans } = server.world;

  // Gives a list of one row or none, so that flatMap drops ids no person is known for. A page can
  // then hold fewer rows than PAGE_SIZE, while totalCount still counts them.
  const entryOf = (memberId: number, userId?: number): FollowEntry[] => {
    const person = fans.person(memberId);
    if (!person) return [];
    const expert = experts.byId(memberId);
    return [
      {
        ...{ id: zenqoIdOf(memberId), nickName: person.nickName, icon: person.icon, expertLevel: person.level },
        attention: userId !== undefined && experts.isFollowed(userId, memberId),
        attentionMe: fans.count(memberId),
        ...(expert && {
          ...{ expertMemberId: memberId, expertDesc: expert.introduction, qiuFlag: expert.qiuFlag },
          // Working out three months for a row would take too long: experts write as much every week.
          periodInterCount: articles.by(expert, WEEK).length * 13,
          interCount: articles.by(expert, 1).filter(article => articles.stateOf(article) === 0).length,
        }),
      },
    ];
  };
  // With a total of 21, page 2 starts at 10 and names 3 as the next page; page 3 starts at 20 and,
  // being the last, gives 1.
  const page = <Row>(total: number, rows: (first: number, count: number) => Row[], { path }: Ask): object => {
    const first = (Number(path.page) - 1) * PAGE_SIZE;
    const hasNext = total > first + PAGE_SIZE;
    return { dataList: rows(first, PAGE_SIZE), hasNext, nextPage: hasNext ? Number(path.page) + 1 : 1, totalCount: total };
  };
  // Without a login the visitor's id is undefined, and attention is then false in each row.
  const entries = (ask: Ask, ids: number[]): FollowEntry[] => ids.flatMap(id => entryOf(id, visitor(server, ask)?.memberId));
  const follows = (id: number, ask: Ask): object => {
    const followed = experts.followedBy(id);
    return page(followed.length, (first, count) => entries(ask, followed.slice(first, first + count)), ask);
  };
  const fansOf = (id: number, ask: Ask): object => {
    const ids = (first: number, count: number): number[] => fans.of(id, first, count).map(({ memberId }) => memberId);
    return page(fans.count(id), (first, count) => entries(ask, ids(first, count)), ask);
  };

  // The two routes under uc go by the login and ignore the id in the path; the two under expert
  // translate that id.
  server.get('/api/uc/attentionOther/:id/:page', ask => ({ attentionOtherData: follows(loggedIn(server, ask).memberId, ask) }));
  server.get('/api/uc/attentionMe/:id/:page', ask => ({ attentionMeData: fansOf(loggedIn(server, ask).memberId, ask) }));
  server.get('/api/expert/attentionOther/:id/:page', ask => ({ attentionOtherData: follows(memberIdOf(ask.path.id), ask) }));
  server.get('/api/expert/attentionMe/:id/:page', ask => ({ attentionMeData: fansOf(memberIdOf(ask.path.id), ask) }));
}
