// Builds the app and puts it into both phone projects: npm run phone
import { execSync } from 'node:child_process';
import { copyFileSync, existsSync, rmSync } from 'node:fs';

const OWN_SERVERS = 'phone/app-config.js';

run('npm run --silent build');
rmSync('dist/browser-stats.json');
if (existsSync(OWN_SERVERS)) copyFileSync(OWN_SERVERS, 'dist/app-config.js');
run('cap sync');
console.log(`\nReady for Android Studio (phone/android) and Xcode (phone/ios/App/App.xcodeproj).`);

function run(command: string): void {
  execSync(command, { stdio: 'inherit' });
}
