// Draws the iPhone's app icon, and its start picture from the middle of the pitch that the app begins with: node scripts/phone-pictures.ts
import { readFileSync } from 'node:fs';

import { chromium } from '@playwright/test';

import { findBrowser } from './browser.ts';

const icon = readFileSync('public/assets/img/icon.svg', 'utf8');
const [pitch = ''] = /<svg.*<\/svg>/s.exec(readFileSync('src/index.html', 'utf8')) ?? [];
const tokens = readFileSync('src/styles/tokens.css', 'utf8');

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();

async function draw(file: string, picture: string, size: number): Promise<void> {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(`<style>${tokens} html,body{margin:0;background:none}svg{display:block}</style>${picture}`);
  await page.screenshot({ path: `phone/ios/App/App/Assets.xcassets/${file}.png`, omitBackground: true });
}

// The system rounds the corners of the icon itself.
await draw('AppIcon.appiconset/icon', icon.replace(' rx="14"', ''), 1024);
await draw('Splash.imageset/splash@3x', pitch.replace(/viewBox="[^"]*"/, 'viewBox="-74.5 -74.5 149 149"'), 447);
await browser.close();
