import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';

/** An address of a media provider as a frame takes it. Only web pages: a script for an address would run inside the app. */
@Pipe({ name: 'safeResourceUrl' })
export class SafeResourceUrlPipe implements PipeTransform {
  readonly #sanitizer = inject(DomSanitizer);

  /** `scheme` "https" also asks for a page named with "http:" in the safe way. */
  transform(address: string | null | undefined, scheme = ''): SafeResourceUrl | null {
    const url = scheme && 'https'.includes(scheme) ? address?.replace('http:', 'https:') : address;
    return url && /^https?:/i.test(url) ? this.#sanitizer.bypassSecurityTrustResourceUrl(encodeURI(url)) : null;
  }
}
