import type { Page } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';

/** Drags the piece of the slider puzzle to where it belongs. */
export async function solvePuzzle(page: Page, { world }: RunningStandIn): Promise<void> {
  const handle = page.locator('slider-captcha .handle');
  await page.locator('slider-captcha .piece').waitFor();
  // The puzzle takes no drag while it still glides into place.
  await page.waitForTimeout(600);
  const box = await handle.boundingBox();
  if (!box) throw new Error('The puzzle has no handle');
  const [x, y] = [box.x + 20, box.y + 20];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + (world.users.puzzles.last?.x ?? 0), y, { steps: 8 });
  await page.mouse.up();
}
