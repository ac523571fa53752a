// Draws the iPhone's app icon and start picture from the app's icon: node scripts/phone-pictures.ts
import { readFileSync } from 'node:fs';

import { chromium } from '@playwright/test';

import { findBrowser } from './browser.ts';

const icon = readFileSync('public/assets/img/icon.svg', 'utf8');
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();

async function draw(file: string, picture: string, size: number): Promise<void> {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${picture}`);
  await page.screenshot({ path: `phone/ios/App/App/Assets.xcassets/${file}.png`, omitBackground: true });
}

// The system rounds the corners of the icon itself.
await draw('AppIcon.appiconset/icon', icon.replace(' rx="14"', ''), 1024);
await draw('Splash.imageset/splash@3x', icon, 384);
await browser.close();
