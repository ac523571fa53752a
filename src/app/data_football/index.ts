// The football data library, and what both sports browse with.
export { DataHome } from './home/data-home';
export type { SportHome } from './home/sport-home';
export type { StandingsGroup, StandingsRow } from './league/score/standings-records';
export { StandingsTable } from './league/score/standings-table';
