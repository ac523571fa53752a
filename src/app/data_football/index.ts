// The football data library, and what both sports browse with.
export { CountryListNewComponent } from './browse/country-list-new';
export type { LeagueItem } from './browse/league-item';
export { RecentBorwseService } from './browse/recent-browse-service';
export { type HotSearchItem, SearchService } from './browse/search-service';
export { DataHome } from './home/data-home';
export type { SportHome } from './home/sport-home';
export type { StandingsGroup, StandingsRow } from './league/score/standings-records';
export { StandingsTable } from './league/score/standings-table';
