import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { nameRefusals } from '../../../src/login/roles/refusals.ts';
import { canUnlockSlot } from '../../../src/login/roles/slots.ts';
import type { RoleSlotRow } from '../../../src/login/roles/tables.ts';
import { MsgId, type Requests } from '../../../src/net/message-proto.ts';
import { races, vocations } from '../../tables/characters.ts';
import { constants } from '../../tables/constants.ts';
import { tables } from '../../tables/tables.ts';
import { deletedOwners, mailReaderOf } from '../growth/account.ts';
import { type Account, accounts, rolesOf } from '../login/accounts.ts';
import { addInvitedPlayer, invitationRefusal, needsInvitation } from '../login/invitations.ts';
import { describeForList, findRole } from '../login/login.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { Job } from '../social/guilds/guild.ts';
import { memberOf } from '../social/guilds/guilds.ts';
import { removeDeletedCharacter } from '../social/guilds/joining.ts';
import { mailItems, mailsIn } from '../social/mail.ts';
import { newRole } from './new-role.ts';
import type { Role } from './role.ts';

for (const [code, reason] of Object.entries(nameRefusals)) addReason(Number(code), reason);
const IS_GUILD_PRESIDENT = addReason(10146, 'The president of a guild has to stay.');
const NOT_ENOUGH_DIAMONDS = addReason(10105, 'You need more diamonds.');

const MAX_CHARACTERS = 8;
const MAX_NAME_LENGTH = 5;
const FORBIDDEN_WORDS = /admin|gm|rude/i;
/** Limit for creating characters: at most `most` within `ms` milliseconds. */
const CREATION_LIMIT = { most: 3, ms: 60_000 };

const creationTimes = new WeakMap<Account, number[]>();

/**
 * Sends the items in a deleted character's system mail to another character of the account, or keeps them until the
 * next character is created: the account may have paid for them.
 */
function passOnMail(role: Role, family: readonly Role[]): void {
  const heir = mailReaderOf(family);
  if (!heir) return void deletedOwners.set(family, role);
  deletedOwners.delete(family);
  for (const letter of mailsIn(role, 1)) if (letter.items.length) mailItems(heir, letter, letter.id, letter.time);
}

on(MsgId.C2S_2, ({ account }, wish) => {
  const { serverId, id } = account!;
  const code = whyNameIsRefused(account!, wish.name) || whyCharacterIsRefused(account!, wish);
  if (code) refuse(code);
  creationTimes.set(account!, [...(creationTimes.get(account!) ?? []), Date.now()]);
  const roles = rolesOf(account!);
  const trained = roles[0]?.extension.xunLianYingInfo;
  const role = newRole({ ...wish, serverId, gm: id.startsWith('gm') ? 1 : 0, trained });
  roles.unshift(role);
  const last = deletedOwners.get(roles);
  if (last) passOnMail(last, roles);
  addInvitedPlayer(role, wish.yqm);
  return { players: roles.map(describeForList) };
});

on(MsgId.C2S_27, (player, { str }) => {
  const { account } = player;
  const role = findRole(account!, str);
  if (memberOf(role)?.job === Job.LEADER) refuse(IS_GUILD_PRESIDENT);
  const rival = role.player;
  rival?.endGame();
  if (rival !== player) rival?.kick();
  const roles = rolesOf(account!);
  removeDeletedCharacter(role);
  roles.splice(roles.indexOf(role), 1);
  passOnMail(role, roles);
  return { players: roles.map(describeForList) };
});

on(MsgId.C2S_5, (player, { str }) => {
  const { role, account } = player;
  const name = `${role.serverId}.${str}`;
  const gold = role.netData.getNumber(NET_ATT.net_gold) - constants.changeNameCost;
  const code = whyNameIsRefused(account!, str) || (gold < 0 ? NOT_ENOUGH_DIAMONDS : 0);
  if (code) refuse(code);
  const attrs = [
    { key: `${NET_ATT.net_name}`, value: name },
    { key: `${NET_ATT.net_gold}`, value: `${gold}` },
  ];
  player.push(MsgId.S2C_11, { attrs });
  return { str: name };
});

/** Code of the reason why a character can't have this name; 0 if the name is free and valid. */
function whyNameIsRefused(account: Account, name: string): number {
  const { serverId } = account;
  const isTakenBy = ({ roles }: Account) =>
    roles.get(serverId)?.some(({ record }) => record.name === `${serverId}.${name}`);
  if (!/^[\p{L}\p{M}\p{N}]+$/u.test(name)) return -3;
  if (FORBIDDEN_WORDS.test(name)) return -5;
  if (name.length > MAX_NAME_LENGTH) return 10231;
  if (isTakenBy(account)) return 10230;
  return [...accounts.values()].some(isTakenBy) ? -2 : 0;
}

/** Code of the reason why the account can't create this character; 0 if it can. */
function whyCharacterIsRefused(account: Account, { race, vocation, yqm }: Requests[2]): number {
  const roles = rolesOf(account).map(({ record }) => record);
  const slots = (tables.get(DataFileName.CreateRoleData) ?? []) as readonly RoleSlotRow[];
  const slot = slots.find(({ id }) => id === `${roles.length + 1}`);
  const recent = creationTimes.get(account)?.filter((at) => Date.now() - at < CREATION_LIMIT.ms) ?? [];
  if (!roles.length && needsInvitation(account)) {
    const refusal = yqm ? invitationRefusal(yqm) : 10227;
    if (refusal) return refusal;
  }
  if (!races[race - 1] || !vocations[vocation - 1]) return 10227;
  if (roles.length >= MAX_CHARACTERS) return 10353;
  if (roles.some((role) => role.race === race && role.vocation === vocation)) return 10364;
  if (slot && !canUnlockSlot(roles, slot)) return 10227;
  return recent.length >= CREATION_LIMIT.most ? -14 : 0;
}
