import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.zenqo.velqopro',
  // The name under the icon; the app's own texts lead to the phone's settings by it.
  appName: 'Korvana',
  webDir: 'dist',
  // Otherwise iPhones in dark mode flash black at the start.
  backgroundColor: '#ffffff',
  server: {
    // Chat, pictures, streams and the providers' frames may come by plain http.
    androidScheme: 'http',
    cleartext: true,
    errorPath: 'cannot-start.html',
  },
  android: {
    path: 'phone/android',
    // As in .browserslistrc; older web views show the error page.
    minWebViewVersion: 105,
  },
  ios: { path: 'phone/ios' },
  plugins: {
    // The app hides it once it has something to show.
    SplashScreen: { launchAutoHide: false },
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
  },
};

export default config;
