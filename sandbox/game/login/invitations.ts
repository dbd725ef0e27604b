import { INVITATION_PRICE } from '../../../src/login/settings/invitation-price.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { Random } from '../../art/draw/random.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import { addOrder } from '../server/orders.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { type Account, rolesOf } from './accounts.ts';

const UNKNOWN = -4;
const EXPIRED = addReason(10600, 'This invitation has expired.');

/** From this level on a guest counts as one who plays. */
const SETTLED = 10;
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

interface Host {
  spent: number;
  code: string;
  /** Who has come with his code. */
  readonly guests: Role[];
}

/** An account on a server, by its characters there. */
const hostOf = oneForEach((_roles: object): Host => ({ spent: 0, code: '', guests: [] }));
const hosts = new Map<string, Host>();

/** Why an invitation doesn't count; 0: it does. */
export const judgeInvitation = (code: string): number =>
  code === 'OLD' ? EXPIRED : code === 'WELCOME' || hosts.has(code) ? 0 : UNKNOWN;

/** New players need an invitation: these accounts see what the client does then. */
export const needsInvitation = ({ id }: Account): boolean => id.startsWith('invited');

/** A new character has come with a code. */
export const welcomeGuest = (role: Role, code: string): void => void hosts.get(code)?.guests.unshift(role);

/** Whatever sells something for real money tells it here. */
export function noteSpending(account: Account, yuan: number): void {
  hostOf(rolesOf(account)).spent += yuan;
}

function makeCode(host: Host, seed: string): void {
  const random = new Random(seed);
  do host.code = Array.from({ length: 6 }, () => LETTERS[random.below(LETTERS.length)]).join('');
  while (hosts.has(host.code));
  hosts.set(host.code, host);
}

on(MsgId.C2S_1132, (_player, { str }) => {
  const refusal = judgeInvitation(str);
  if (refusal) refuse(refusal);
});

/** The player's own code and what he has spent, then who has come with it. Asking makes the code, once it is earned. */
on(MsgId.C2S_1131, ({ account }) => {
  const host = hostOf(rolesOf(account!));
  if (!host.code && host.spent >= INVITATION_PRICE) makeCode(host, `${account!.id} ${account!.serverId}`);
  const guests = host.guests.map(({ record: { name, lv } }) => ({ strValue: name, intValue: lv >= SETTLED ? 1 : 0 }));
  return { list: [{ strValue: host.code, intValue: host.spent }, ...guests] };
});

addOrder(
  { cmd: 'spend', name: 'Spend', desc: 'So many yuan, as if they had been paid; 1000 bring you a code for friends' },
  ([yuan], { player }) => {
    if (player?.account) noteSpending(player.account, Math.max(0, Math.floor(Number(yuan)) || 0));
    return [];
  },
);
