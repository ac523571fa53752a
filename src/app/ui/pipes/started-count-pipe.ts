import { Pipe, type PipeTransform } from '@angular/core';

/** How many matches of a list have started. */
@Pipe({ name: 'startedCount' })
export class StartedCountPipe implements PipeTransform {
  transform(matches: readonly { matchStatus?: number; status?: number }[] | null | undefined): number {
    return (matches ?? []).filter(({ matchStatus, status }) => (matchStatus || status) !== 0).length;
  }
}
