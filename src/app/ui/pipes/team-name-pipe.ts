import { Pipe, type PipeTransform } from '@angular/core';

const LATIN = /[\u0000-\u00ff]/g;

/** A team name cut to fit a narrow column. Notes in brackets go first, unless they tell two short names apart. */
export function shortTeamName(name: string | null | undefined): string {
  if (!name) return '';
  const latin = name.match(LATIN)?.length ?? 0;
  if (name.charCodeAt(0) < 256) return name.slice(0, latin > 3 ? 6 : 5);

  const wide = name.length - latin;
  const open = name.lastIndexOf('(');
  const close = name.lastIndexOf(')');
  const hasNote = open >= 0 && close > open;
  if (wide <= 2) return name.slice(0, 6);
  if (wide === 3) return hasNote ? name.slice(0, close + 1) : name.slice(0, 6);
  if (hasNote && open <= 4) return close >= 5 ? name.slice(0, open) : name.slice(0, close + 1);
  return name.slice(0, 4);
}

@Pipe({ name: 'teamName' })
export class TeamNamePipe implements PipeTransform {
  readonly transform = shortTeamName;
}
