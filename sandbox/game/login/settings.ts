import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { XieYiConst } from '../../../src/login/boot/xie-yi-const.ts';
import { MAX_FEEDBACK_LENGTH, MIN_FEEDBACK_LENGTH } from '../../../src/login/settings/feedback.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { characterEvents } from '../characters/events.ts';
import { endpoints } from '../server/endpoints.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { removeDeletedCharacter } from '../social/guilds/joining.ts';
import type { Account } from './accounts.ts';

const WRONG_LENGTH = addReason(10106, 'Please tell us a little more, or a little less.');
const NOT_YOURS = addReason(10107, 'This account belongs to somebody else.');
const KEPT = addReason(10109, 'You are back, so the deletion of your account is cancelled.');

/** Milliseconds for which a deleted account can be restored by logging in again. */
const RESTORE_MS = 14 * 86_400_000;

on(MsgId.C2S_29, (_player, { strValue }) => {
  const { length } = [...strValue.trim()];
  if (length < MIN_FEEDBACK_LENGTH || length > MAX_FEEDBACK_LENGTH) refuse(WRONG_LENGTH);
});

on(MsgId.C2S_38, ({ account }, { str }) => {
  if (str !== account!.id) refuse(NOT_YOURS);
  account!.deletedAt = Date.now();
});

/** Accounts whose deletion was cancelled by a login. The players are told as soon as they are in the game. */
const restoredAccounts = new WeakSet<Account>();

/**
 * Called when an account logs in. Cancels the deletion of the account, or deletes its characters if too much time has
 * passed.
 */
export function finishDeletion(account: Account): void {
  const { deletedAt } = account;
  if (!deletedAt) return;
  account.deletedAt = undefined;
  if (Date.now() - deletedAt < RESTORE_MS) {
    restoredAccounts.add(account);
    return;
  }
  for (const role of [...account.roles.values()].flat()) removeDeletedCharacter(role);
  account.roles.clear();
}

characterEvents.becomesReady.add('deleted account', ({ player }) => {
  if (player?.account && restoredAccounts.delete(player.account)) player.push(MsgId.S2C_20, { code: KEPT });
});

const FONT_PATH = createRequire(import.meta.url).resolve('@fontsource/signika/files/signika-latin-500-normal.woff2');

/** Makes a page in the game's font and on its paper. The font is embedded, as the page's sandbox can't load any. */
const makePage = (text: string): string => `<!doctype html>
<meta name="viewport" content="width=device-width">
<style>
  @font-face { font-family: Signika; src: url(data:font/woff2;base64,${readFileSync(FONT_PATH, 'base64')}) }
  html { background: linear-gradient(#FCF6E7, #F8F0DD 38%, #F5EBD4 74%, #F3E8CF) fixed }
  body { font: 1.1rem/1.5 Signika, sans-serif; margin: 1.5rem 1.5rem 4rem; color: #212A50; white-space: pre-line }
  body::after { content: ''; position: fixed; inset: auto 0 0; height: 4rem; background: linear-gradient(#F3E8CF00, #F3E8CF); pointer-events: none }
</style>
<body>${text}`;

const SURVEY = `<style>
  select, textarea, button { font: inherit; color: inherit; width: 100%; box-sizing: border-box; padding: 0.7rem; margin: 0.4rem 0 1.2rem; border: 1px solid #CDBB93; border-radius: 0.7rem; background: #FFF }
  button { font-weight: bold; color: #FFF; background: #17694F; border: 0 }
</style><b>How do you like Vellicorn?</b>
<form><select name="liking"><option>Very much<option>Well<option>Not so well</select>
What should be better?
<textarea name="wish" rows="5"></textarea><button>Send</button></form>`;

/** Privacy policy and terms of use, which the app's distributor would provide. */
endpoints.set('terms', (query) =>
  makePage(query.get('kind') === '1' ? XieYiConst.vuskYinSi : XieYiConst.vuskUserXieyi),
);
endpoints.set('survey', (query) =>
  makePage(query.has('wish') ? 'Thank you! You can go back to the game now.' : SURVEY),
);
