import { CONSENT_KEY } from './app/core/start/consent-key';
import { askForConsent } from './app/shell/consent/consent-question';

async function start(): Promise<void> {
  if (!isConsentGiven() && !isReading()) await askForConsent();
  // Starting takes a while: what the page shows already is painted before.
  await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)));
  const { startApp } = await import('./app/start-app');
  await startApp();
}

function isConsentGiven(): boolean {
  try {
    return !!localStorage.getItem(CONSENT_KEY);
  } catch {
    // No storage: each launch asks.
    return false;
  }
}

/** An agreement that a phone's app has opened in a browser: there the question has been asked already, and waits for its reader. */
const isReading = (): boolean => /^#\/public\/[\w/-]+\?from=app\b/.test(location.hash);

start().catch((error: unknown) => console.error(error));
