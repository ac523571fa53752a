import { Pipe, type PipeTransform } from '@angular/core';

/** The field names of a record, to repeat over it. */
@Pipe({ name: 'keys' })
export class KeysPipe implements PipeTransform {
  transform(record: object | null | undefined): string[] {
    return Object.keys(record ?? {});
  }
}
