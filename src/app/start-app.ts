/*
 * Starts the Angular app; the promise rejects when the bootstrap fails.
 */
import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app.config';
import { AppComponent } from './shell/app';

export const startApp = (): Promise<unknown> => bootstrapApplication(AppComponent, appConfig);
