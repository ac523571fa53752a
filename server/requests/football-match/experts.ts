export { experts } from '../match-experts.ts';
