export { intelligence } from '../match-intelligence.ts';
