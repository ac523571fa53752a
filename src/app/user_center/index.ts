// The user's own pages. What other areas may use of it.
export { openOfficialAccount } from './official-account/open-official-account';
