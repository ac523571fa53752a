import { Injectable } from '@angular/core';
import { SplashScreen } from '@capacitor/splash-screen';

/** The picture that the phone shows until the app has drawn something. */
@Injectable({ providedIn: 'root' })
export class SplashScreenService {
  hide(): Promise<void> {
    return SplashScreen.hide();
  }
}
