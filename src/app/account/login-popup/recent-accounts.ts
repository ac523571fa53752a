import type { RecentLogin } from '@app/core/storage/vmox-cache-service';

/** The recent logins that the form can take: phone numbers for an SMS code, else whatever was used among the last four. */
export function recentAccounts(logins: RecentLogin[] | false, forSms: boolean): RecentLogin[] {
  const list = logins || [];
  return forSms ? list.filter(({ phone }) => /\d{11}/.test(phone)) : list.slice(0, 4).filter(({ phone }) => String(phone).trim() !== '');
}
