/*
 * Answers two routes, one that suggests names for a word and one that searches. For a search six
 * functions, one for each kind of result, look through the world and return the number of hits
 * with a function that cuts out a range. The route then takes the first three of each kind, or one
 * page of a single kind, and drops sections that have nothing to show. The client's searchType is
 * compared with resultType, so these numbers must stay distinct.
 */
import type {
  SearchAnswer,
  SearchArticle,
  SearchExpert,
  SearchInterpretation,
  SearchLeague,
  SearchMatch,
  SearchMatchGroup,
  SearchPlayer,
  SearchSection,
  SuggestionsAnswer,
} from '../../../src/app/home/search/search-records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import { currentStreak, hitRate, recentRecord } from '../../world/experts.ts';
import type { League, Sport } from '../../world/leagues.ts';
import { currentRound, seasonEntry } from '../../world/league-seasons.ts';
import type { Match } from '../../world/match.ts';
import { numberOfRounds } from '../../world/schedule.ts';
import type { Sports } from '../../world/sports.ts';
import type { World } from '../../world/world.ts';
import { hasWord } from '../shared/has-word.ts';
import { messagesOn } from './news.ts';

const SHOWN = 3;
const PAGE = 10;
const DAYS = 5;
const SUGGESTED = 10;
const SPORTS: Sport[] = [1, 2];

/** The search over everything. */
export function search(server: StandIn): void {
  const { world } = server;
  const { sports, experts } = world;

  server.post('/api/search/wordList', ({ body }): SuggestionsAnswer => {
    const word = String(body.keyWord ?? '').trim();
    // The order is leagues, teams, experts, and the Set drops repeats without changing it. As the
    // list is cut to ten, leagues come before teams and teams before experts when many names fit.
    const names = [...sports.leagues, ...sports.leagues.flatMap(({ teams }) => teams)].map(({ name }) => name);
    const all = [...new Set([...names, ...experts.all.map(({ nickName }) => nickName)])];
    return {
      isSuccess: true,
      list: word
        ? all
            .filter(name => hasWord(name, word))
            .slice(0, SUGGESTED)
            .map(keyWord => ({ keyWord }))
        : [],
    };
  });

  server.post('/api/search/searchContent', ({ body }): SearchAnswer => {
    const word = String(body.keyWord ?? '').trim();
    const type = Number(body.searchType);
    // Pages count from 1 and matter only together with a searchType; page 2 covers the indexes 10
    // to 19.
    const end = Number(body.pageNo) * PAGE;
    // All six searches run even when one type is asked for, since a section tells its type only
    // once it is cut.
    const sections = [
      matches(world, word),
      leagues(world, word),
      players(world, word),
      people(world, word),
      readings(world, word),
      articles(world, word),
    ];
    // A section goes when it is of another kind than the one asked for, or when its rows end
    // before the range begins. tagCode is 0 when no more rows follow: 12 hits give 2 in the mixed
    // view, 4 on page 1 of a single kind and 0 on page 2.
    const result = sections.flatMap(({ rows, section }): SearchSection[] => {
      if (!rows) return [];
      const [from, to] = type ? [end - PAGE, end] : [0, SHOWN];
      const cut = section(from, to);
      if ((type && cut.resultType !== type) || from >= rows) return [];
      return [{ ...cut, tagCode: rows > to ? (type ? 4 : 2) : 0 }];
    });
    return { isSuccess: true, result };
  });
}

/** How many rows there are, and some of them. */
interface Found {
  /**
   * Counts all hits, not those of one section; the route compares it with the range to see whether
   * more follow.
   */
  rows: number;
  /**
   * As with slice, from is included and to is not, and a range beyond the end gives fewer rows.
   */
  section: (from: number, to: number) => SearchSection;
}

const isAbout = ({ home, away, league }: Match, word: string): boolean => [home, away, league].some(({ name }) => hasWord(name, word));

function matches({ sports }: World, word: string): Found {
  const today = dayNumber(sports.today);
  // From two days before today to two days after it.
  const days = Array.from({ length: DAYS }, (_, place) => dayOfNumber(today - 2 + place));
  const found = SPORTS.flatMap(sport => sports.inListOrder(days.flatMap(day => sports.matchesOf(day, sport)))).filter(
    match => isAbout(match, word) && !match.league.tier,
  );
  // The score stays empty while the match has state 0 or none.
  const row = (match: Match): SearchMatch => ({
    leagueMatchId: match.matchId,
    matchTime: match.kickOff,
    matchStatus: sports.board(match).status,
    leagueName: match.league.name,
    homeTeamName: match.home.name,
    homeTeamLogo: match.home.logo,
    awayTeamName: match.away.name,
    awayTeamLogo: match.away.logo,
    score: sports.stateOf(match) ? sports.board(match).total.join(':') : '',
  });
  // The range is cut before the split by sport, so it counts matches of both sports together. With
  // 2 football and 5 basketball hits, the range 0 to 3 gives a group of 2 and a group of 1.
  const groups = (from: number, to: number): SearchMatchGroup[] =>
    SPORTS.map(sport => ({
      sport,
      list: found
        .slice(from, to)
        .filter(match => match.sport === sport)
        .map(row),
    })).filter(({ list }) => list.length);
  return { rows: found.length, section: (from, to) => ({ resultType: 1, tab: '比赛', resultList: groups(from, to) }) };
}

function leagues({ sports }: World, word: string): Found {
  const found = sports.leagues.filter(({ name }) => hasWord(name, word));
  const row = (league: League): SearchLeague => ({
    leagueId: league.id,
    sport: league.sport,
    leagueLogo: pictureUrl('league', league.id),
    leagueName: league.name,
    seasonName: sports.season(league).name,
    ...matchdayOf(sports, league),
  });
  return { rows: found.length, section: (from, to) => ({ resultType: 2, tab: '联赛', resultList: found.slice(from, to).map(row) }) };
}

/** The round that is on, of so many. */
function matchdayOf(sports: Sports, league: League): Pick<SearchLeague, 'round' | 'sumRound'> {
  const season = seasonEntry(sports, league);
  // Only football leagues of the kind 'league' have a round to show. For others, or without a
  // current round, the empty object adds no fields to the row.
  const round = season && league.sport === 1 && league.kind === 'league' ? currentRound(sports, league, season)?.name : undefined;
  return round ? { round: Number(round), sumRound: numberOfRounds(league) } : {};
}

function players({ sports }: World, word: string): Found {
  // Only teams of hot leagues are searched. A word that fits the team's name brings in its whole
  // squad, not just players with that name.
  const teams = sports.leagues.filter(({ hot }) => hot).flatMap(league => league.teams.map(team => ({ league, team })));
  const found = teams.flatMap(({ league, team }) =>
    sports
      .squad(team)
      .filter(({ name }) => hasWord(name, word) || hasWord(team.name, word))
      .map((player): SearchPlayer => ({
        playerId: player.id,
        sport: league.sport,
        leagueId: league.id,
        playerLogo: player.photo,
        playerName: player.name,
        // The squads know football's positions only.
        ...(league.sport === 1 && { position: player.position }),
        shirtNumber: player.number,
        teamName: team.name,
      })),
  );
  return { rows: found.length, section: (from, to) => ({ resultType: 3, tab: '球员', resultList: found.slice(from, to) }) };
}

function people({ experts }: World, word: string): Found {
  // Rows are made for all hits here, as for players and articles; matches, leagues and readings
  // make theirs only for the range asked for.
  const found = experts.all
    .filter(({ nickName }) => hasWord(nickName, word))
    .map(({ id, icon, nickName, duanType, followers, record }): SearchExpert => ({
      memberId: id,
      icon,
      nickName,
      duanType,
      attentionMe: followers,
      record: recentRecord(record),
      winRatio: hitRate(record),
    }));
  return { rows: found.length, section: (from, to) => ({ resultType: 4, tab: '专家', resultList: found.slice(from, to) }) };
}

function readings(world: World, word: string): Found {
  // The expert's name or a single match that fits is enough; the title is not looked at.
  const found = SPORTS.flatMap(sport => world.articles.recent(sport, 1)).filter(
    ({ expert, picks }) => hasWord(expert.nickName, word) || picks.some(({ match }) => isAbout(match, word)),
  );
  const rows = (from: number, to: number): SearchInterpretation[] =>
    found.slice(from, to).map(article => {
      const { id, expert, picks, price, title, kickOff } = article;
      return {
        jieduId: id,
        icon: expert.icon,
        author: expert.nickName,
        record: recentRecord(expert.record),
        lhcount: currentStreak(expert.record),
        duanType: expert.duanType,
        winRatio: hitRate(expert.record),
        title,
        matchs: picks.map(({ match }) => `${match.home.name}VS${match.away.name}`),
        leagues: picks.map(({ match }) => match.league.name),
        sport: expert.qiuFlag,
        winStatus: world.articles.resultOf(article),
        matchTime: kickOff,
        lookCount: world.buyers.countOf(article),
        price,
      };
    });
  return { rows: found.length, section: (from, to) => ({ resultType: 5, tab: '解读', resultList: rows(from, to) }) };
}

function articles(world: World, word: string): Found {
  // Films carry no replayType of 1, so this test leaves the written pieces. Where the title was
  // moved into the summary it is empty here, and the summary is not searched.
  const found = SPORTS.flatMap(sport => messagesOn(world, sport))
    .filter(({ replayType, title, author }) => replayType === 1 && (hasWord(title, word) || hasWord(author, word)))
    .map(({ oid, title = '', author, timeForShow, thumbnailPaths }): SearchArticle => ({
      replayId: oid,
      title,
      author,
      timeStr: timeForShow,
      thumbPath: thumbnailPaths?.[0],
    }));
  return { rows: found.length, section: (from, to) => ({ resultType: 6, tab: '资讯', resultList: found.slice(from, to) }) };
}
