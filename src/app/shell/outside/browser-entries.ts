import type { CommandParseService } from './command-parse-service';
import type { SchemeUrls } from './scheme-urls';

/**
 * Stand-ins for what only a phone hands in, to try it out in a browser:
 * `dispatchEvent(new CustomEvent('dev-url', { detail: 'velqo://open?stateName=MyFollowPage' }))` is a link that opens the app,
 * 'dev-command' with a text is a copied command. Notifications come in by 'dev-push'.
 */
export function listenInBrowser(urls: SchemeUrls, commands: CommandParseService): void {
  const on = (name: string, take: (text: string) => void): void =>
    addEventListener(name, event => take(String((event as CustomEvent<unknown>).detail)));
  on('dev-url', url => urls.take(url));
  on('dev-command', text => void commands.parseCommand(text).catch(() => console.warn('no command', text)));
}
