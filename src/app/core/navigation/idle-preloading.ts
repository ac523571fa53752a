import { Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, type Observable, switchMap, timer } from 'rxjs';

const AFTER_START_MS = 2000;

/** Loads pages that are marked `data: { preload: true }` a moment after the start, so that the first tap finds them ready. */
@Injectable({ providedIn: 'root' })
export class IdlePreloading implements PreloadingStrategy {
  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    return route.data?.['preload'] ? timer(AFTER_START_MS).pipe(switchMap(load)) : EMPTY;
  }
}
