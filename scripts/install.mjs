// Installs the packages when they are missing or older than the lock file. Runs on the machine's own Node.
import { createHash } from 'node:crypto';
import { execSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

const stamp = 'node_modules/.installed';
const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
const installed = existsSync(stamp) ? readFileSync(stamp, 'utf8') : '';

if (installed !== wanted) {
  console.log('Installing packages …');
  execSync('npm ci', { stdio: 'inherit' });
  writeFileSync(stamp, wanted);
}
