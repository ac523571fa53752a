export { odds } from '../match-odds.ts';
