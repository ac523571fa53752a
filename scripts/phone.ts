// Puts the built app into both phone projects: npm run phone
import { execSync } from 'node:child_process';
import { copyFileSync, existsSync } from 'node:fs';

const OWN_SERVERS = 'phone/app-config.js';

if (existsSync(OWN_SERVERS)) copyFileSync(OWN_SERVERS, 'dist/app-config.js');
execSync('cap sync', { stdio: 'inherit' });
console.log(`\nReady for Android Studio (phone/android) and Xcode (phone/ios/App/App.xcodeproj).`);
