import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';

/** What every test of the app has besides its own providers. */
export default [provideIonicAngular({ mode: 'ios', useSetInputAPI: true }), provideRouter([])];
