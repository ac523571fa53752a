/*
 * Renders one HTML page from the live state of the users' world: the SMS codes sent, the last
 * puzzle and the sample users with what they log in with. Nothing is stored or changed, so each
 * call shows the state at that moment. Values go in through Hono's html tag, which escapes them,
 * and the nested html rows are inserted as markup.
 */
import { html } from 'hono/html';

import { tokenOf, type Users } from '../world/users.ts';

/** What a phone and a pair of eyes would tell: the SMS codes, where the puzzle's piece belongs, and who can log in. */
export function codesPage(users: Users): ReturnType<typeof html> {
  // The page shows codes[0] as the last code, so the list has to be kept newest first. With
  // nothing sent it shows a dash, as it does without a puzzle, while a distance of 0 still shows
  // as 0.
  const codes = users.codes.sent;
  return html`<!doctype html>
    <html lang="zh-CN">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>Codes</title>
        <style>
          body {
            margin: 24px;
            font: 16px/1.6 system-ui;
          }
          output {
            font-size: 28px;
            font-weight: 600;
          }
          td,
          th {
            padding: 4px 16px 4px 0;
            text-align: left;
          }
        </style>
      </head>
      <body>
        <p>Last SMS code: <output id="sms">${codes[0]?.code ?? '-'}</output></p>
        <p>Distance of the last puzzle, in pixels: <output id="puzzle">${users.puzzles.last?.x ?? '-'}</output></p>
        <table>
          ${codes.map(
            ({ phone, kind, code }) =>
              html`<tr>
                <td>${phone}</td>
                <td>${kind}</td>
                <td>${code}</td>
              </tr>`,
          )}
        </table>
        <h2>Sample users</h2>
        <table>
          <tr>
            <th>Phone</th>
            <th>Account</th>
            <th>Password</th>
            <th>Token</th>
          </tr>
          ${users.all.map(
            user =>
              html`<tr>
                <td>${user.phone}</td>
                <td>${user.account}</td>
                <td>${user.password}</td>
                <td>${tokenOf(user)}</td>
              </tr>`,
          )}
        </table>
      </body>
    </html>`;
}
