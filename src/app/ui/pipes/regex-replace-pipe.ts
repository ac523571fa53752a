/*
 * Replaces every match of a pattern given as text, so special characters in it need escaping; an
 * empty or missing text comes back unchanged.
 */
import { Pipe, type PipeTransform } from '@angular/core';

@Pipe({ name: 'regexReplace' })
export class RegexReplacePipe implements PipeTransform {
  transform<T extends string | null | undefined>(text: T, pattern: string, replacement: string): T | string {
    return text ? text.replace(new RegExp(pattern, 'g'), replacement) : text;
  }
}
