// Runs the app on PORT (4200) with its stand-in servers. Both follow changes of the code.
import { type ChildProcess, spawn } from 'node:child_process';
import { mkdirSync } from 'node:fs';

const port = Number(process.env.PORT ?? 4200);
const standInPort = port + 1000;

// A phone's app opens agreements and shared links as web pages. It finds them here, as "npm run phone" has built them.
mkdirSync('dist', { recursive: true });

const children: ChildProcess[] = [
  run(['--watch-path=server', '--watch-preserve-output', 'server/main.ts', '--app=dist'], { PORT: String(standInPort) }),
  run(['node_modules/@angular/cli/bin/ng.js', 'serve', `--port=${port}`], { STAND_IN_PORT: String(standInPort) }),
];

function run(args: string[], env: Record<string, string>): ChildProcess {
  const child = spawn(process.execPath, args, { stdio: 'inherit', env: { ...process.env, ...env } });
  child.on('exit', code => stop(code ?? 0));
  return child;
}

function stop(code: number): void {
  for (const child of children) child.kill();
  process.exit(code);
}

process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));
