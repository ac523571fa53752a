// Draws the pictures of the chat rooms: node scripts/chat-pictures.ts
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';

import { chromium } from '@playwright/test';

import { findBrowser } from './browser.ts';
import { BACKSPACE, EMOJI, LIKE_BUTTON, LIKES } from './chat-pictures/emoji.ts';
import { GIFTS, VIP_MARK } from './chat-pictures/gifts.ts';

/**
 * The strip is 20 fields of 50 units, 1000 by 50, and comes out at 2000 by 100 pixels: two for
 * each unit.
 */
const FRAMES = 20;
const svg = (drawing: string): string => `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">${drawing}</svg>`;

/** Side by side: the gift hops once and sways. */
function strip(drawing: string): string {
  const frames = Array.from({ length: FRAMES }, (_, i) => {
    const turn = (i / FRAMES) * 2 * Math.PI;
    // Frame 0 stands upright, 3 units below the middle. Frames 5 and 15 are 2 above it and lean 9
    // degrees to the right and to the left. A frame 20 would equal frame 0, so the strip repeats
    // without a jump.
    const [hop, sway] = [3 - 5 * Math.abs(Math.sin(turn)), 9 * Math.sin(turn)];
    // Read from right to left: the drawing's middle goes to the origin, so that it shrinks and
    // turns about itself, and then to the middle of its field. At 38.4 units it stays inside the
    // 50 even while leaning.
    return `<g transform="translate(${i * 50 + 25} ${25 + hop}) rotate(${sway}) scale(.6) translate(-32 -32)">${drawing}</g>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${FRAMES * 50} 50">${frames.join('')}</svg>`;
}

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();

/**
 * All pictures share one page, so a call has to be awaited before the next one changes its size
 * and content.
 */
async function draw(file: string, picture: string, width: number, height = width): Promise<void> {
  const path = `public/assets/img/${file}.png`;
  mkdirSync(dirname(path), { recursive: true });
  await page.setViewportSize({ width, height });
  await page.setContent(`<style>body{margin:0}svg{display:block;width:100vw;height:100vh}</style>${picture}`);
  await page.screenshot({ path, omitBackground: true });
}

for (const [i, drawing] of EMOJI.entries()) await draw(`sns/zenqo_emoji_${String(i + 1).padStart(2, '0')}`, svg(drawing), 64);
await draw('sns/backspace_icon', svg(BACKSPACE), 64);
for (const [i, drawing] of LIKES.entries()) await draw(`chatRoomGift/like/like0${i + 1}`, svg(drawing), 64);
await draw('chatRoomGift/likeButton', svg(LIKE_BUTTON), 96);
await draw('chatRoomGift/vipTip', VIP_MARK, 56, 28);
for (const [code, drawing] of Object.entries(GIFTS)) {
  await draw(`chatRoomGift/${code}`, svg(drawing), 96);
  await draw(`chatRoomGift/${code}_sprite`, strip(drawing), FRAMES * 100, 100);
}
await browser.close();
