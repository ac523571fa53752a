import { html } from 'hono/html';

import type { StandIn } from '../answering.ts';
import { tokenOf, type User } from '../world/users.ts';

/** For whoever tries the app: switches, SMS codes, where the puzzle's piece belongs, and who can log in. */
export function devPage(server: StandIn): void {
  const { switches, world } = server;
  server.get('/dev', ({ raw }) => raw.html(page(server)));
  server.post('/dev/switch', async ({ raw }) => {
    // The name comes from the button that was pressed, since each switch has its own form whose
    // button carries the switch's name as value.
    const { name } = await raw.req.parseBody();
    switches.toggle(name);
    // The redirect makes the browser fetch the page again, so reloading it afterwards does not
    // flip the switch back.
    return raw.redirect('/dev');
  });
  server.post('/dev/lapse', ({ raw }) => {
    world.users.all.forEach(user => world.users.lapse(user));
    return raw.redirect('/dev');
  });
}

function page({ switches, world: { users, sports } }: StandIn): ReturnType<typeof html> {
  // The page takes the first entry as the code sent last, so this list has to hold the newest
  // first. Before any code was sent, a dash is shown and the part with the phone number stays
  // empty.
  const codes = users.codes.sent;
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>Stand-in servers</title>
        <style>
          body {
            max-width: 720px;
            margin: 0 auto;
            padding: 16px;
            font: 16px/1.5 system-ui;
          }
          output {
            font-size: 28px;
            font-weight: 600;
          }
          button {
            width: 100%;
            padding: 10px 12px;
            border: 1px solid #ccd;
            border-radius: 8px;
            background: #fff;
            font: inherit;
            text-align: left;
          }
          button[aria-pressed='true'] {
            border-color: #2367cf;
            background: #e8f0fe;
          }
          form {
            margin: 6px 0;
          }
          div {
            overflow-x: auto;
          }
          td,
          th {
            padding: 4px 16px 4px 0;
            text-align: left;
            white-space: nowrap;
          }
        </style>
      </head>
      <body>
        <h1>Stand-in servers</h1>
        <p>SMS code sent last: <output id="sms">${codes[0]?.code ?? '-'}</output> ${codes[0] && `to ${codes[0].phone}`}</p>
        <p>Distance of the last puzzle, in pixels: <output id="puzzle">${users.puzzles.last?.x ?? '-'}</output></p>
        <h2>Log in with</h2>
        <div>
          <table>
            <tr>
              <th>Phone</th>
              <th>Account</th>
              <th>Password</th>
              <th></th>
            </tr>
            ${users.all.map(
              user =>
                html`<tr data-token="${tokenOf(user)}">
                  <td>${user.phone}</td>
                  <td>${user.account}</td>
                  <td>${user.password}</td>
                  <td>${aboutUser(user)}</td>
                </tr>`,
            )}
          </table>
        </div>
        <h2>What appears only now and then</h2>
        <p>A tap switches it; reload the app to meet what belongs to its start.</p>
        ${switches.all.map(
          ({ name, words, isOn }) =>
            html`<form method="post" action="/dev/switch">
              <button name="name" value="${name}" aria-pressed="${isOn}">${isOn ? '●' : '○'} ${words}</button>
            </form>`,
        )}
        <form method="post" action="/dev/lapse"><button>Let every login lapse, once</button></form>
        <p>The world's day: ${sports.today}</p>
      </body>
    </html>`;
}

/**
 * The type admits undefined for levels not listed, which makes the compiler ask for a fallback
 * where a level is looked up.
 */
const LEVELS: Readonly<Record<number, string | undefined>> = {
  1: 'lab expert',
  2: 'official expert',
  3: 'expert',
  4: 'diamond expert',
  14: 'video expert',
};

/**
 * Sums up a user in a few words: level 3 with qiuFlag 1, no vipInfo and 50 coins gives "expert,
 * football, 50 coins".
 */
function aboutUser({ level, vipInfo, qiuFlag, coins }: User): string {
  const about = [
    level > 0 && `${LEVELS[level] ?? 'expert'}, ${qiuFlag === 1 ? 'football' : 'basketball'}`,
    vipInfo && (vipInfo.vipStatus === 2 ? 'membership expired' : 'member'),
    `${coins} coins`,
  ];
  // Drops the parts that do not apply, which are false or undefined. The coins are a text even at
  // 0, so the result is never empty.
  return about.filter(Boolean).join(', ');
}
