import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { MsgId, type Requests } from '../../../src/net/message-proto.ts';
import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import { SERVER_OPENED_AT } from '../server/clock.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { type Account, findAccount, isRevoked, revokeToken, rolesOf } from './accounts.ts';
import { characterData, sendCharacterData } from './character-data.ts';
import { needsInvitation } from './invitations.ts';
import { finishDeletion } from './settings.ts';

const WRONG_TOKEN = addReason(10002, 'Please log in again.');
const ELSEWHERE = addReason(10005, 'Your character is being played in another window. Log in to play here.');
const NOT_YOURS = addReason(10003, 'This character belongs to somebody else.');
const FORGOTTEN = addReason(10004, 'You were away for too long.');

/** Accounts that the game servers refuse, to test the client's messages. */
const refusedAccounts: Readonly<Record<string, number>> = {
  banned: addReason(-11, 'This account has been frozen.'),
  returning: addReason(10636, 'This server sleeps while its players are away.'),
};

on(MsgId.C2S_1, (player, body) => {
  const account = requireAccount(body);
  const code = refusedAccounts[account.id];
  if (code) refuse(code);
  player.logIn(account, body.token, body.pid);
  finishDeletion(account);
  return {
    players: rolesOf(account).map(describeForList),
    openServerTime: SERVER_OPENED_AT,
    openServerRegisterMaxDay: Number(needsInvitation(account)),
  };
});

on(MsgId.C2S_3, (player, { str }) => {
  const role = findRole(player.account!, str);
  // Revokes the token of another window in which the character is played. Otherwise both windows would keep taking over
  // the character.
  if (role.player && role.player.token !== player.token) revokeToken(role.player.token);
  characterEvents.enters.tell(role);
  player.enter(role);
  afterAnswer(player, role, () => sendCharacterData(player));
  return role.record;
});

/**
 * Logs in again after a lost connection. The client still has the character's record, but not what has changed
 * meanwhile.
 */
on(MsgId.C2S_35, (player, body) => {
  const account = requireAccount(body);
  const role = findRole(account, body.roleId);
  if (!role.isInGame) refuse(FORGOTTEN);
  player.logIn(account, body.token, body.pid);
  player.enter(role);
  player.showsCharacter = true;
  afterAnswer(player, role, () => {
    player.push(MsgId.S2C_37, role.place);
    player.push(MsgId.S2C_11, { attrs: role.attrs });
    sendCharacterData(player);
    characterEvents.becomesReady.tell(role);
  });
});

/** Called when the client shows the main screen. */
on(MsgId.C2S_7, ({ role }) => characterEvents.becomesReady.tell(role));

/** Calls `tell` right after the answer, unless the player has logged in again meanwhile. */
const afterAnswer = (player: Player, role: Role, tell: () => void): void =>
  queueMicrotask(() => role.player === player && tell());

function requireAccount({ accountId, token, serverId }: Requests[1]): Account {
  const account = findAccount(accountId, token) ?? refuse(isRevoked(token) ? ELSEWHERE : WRONG_TOKEN);
  account.serverId = serverId || 's1';
  return account;
}

export const findRole = (account: Account, id: string): Role =>
  rolesOf(account).find((role) => role.id === id) ?? refuse(NOT_YOURS);

/** Describes a character for the list in which the player chooses a character before entering the game. */
export function describeForList(role: Role) {
  const { id, name, lv, race, vocation, sex } = role.record;
  return {
    id,
    name,
    lv,
    race,
    vocation,
    sex,
    items: characterData.worn(role, ItemIndex.bodyEquip1),
    piFuId: characterData.skin(role),
  };
}
