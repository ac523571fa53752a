import { Injectable } from '@angular/core';

import { ShellPlugin } from './shell-plugin';

interface InstallerPlugin {
  /**
   * Hands a downloaded package to the system's installer and resolves once that has opened. Rejects, and opens
   * nothing, unless the file's package id and signing certificate are those of the running app.
   */
  openOwnUpdate(options: { path: string; type: 'application/vnd.android.package-archive' }): Promise<void>;
}

const installer = new ShellPlugin<InstallerPlugin>('PackageInstaller');

@Injectable({ providedIn: 'root' })
export class PackageInstaller {
  get present(): boolean {
    return installer.present;
  }

  /** Opens a newer version of this very app; rejects for any other package. */
  openOwnUpdate(path: string): Promise<void> {
    return installer.call(sdk => sdk.openOwnUpdate({ path, type: 'application/vnd.android.package-archive' }));
  }
}
