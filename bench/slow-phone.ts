import type { CDPSession, Page } from '@playwright/test';

/** Makes the page run as on a phone of the middle class in a mobile network. */
export async function slowDown(page: Page): Promise<CDPSession> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await session.send('Network.enable');
  const speed = { latency: 100, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };
  await session.send('Network.emulateNetworkConditions', { offline: false, ...speed });
  return session;
}
