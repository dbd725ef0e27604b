import { INVITATION_PRICE, MIN_GUEST_LEVEL } from '../../../src/login/settings/invitation-price.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { Random } from '../../art/draw/random.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { addGmCommand } from '../server/gm-commands.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { type Account, rolesOf } from './accounts.ts';

const UNKNOWN = -4;
const EXPIRED = addReason(10600, 'This invitation has expired.');

const CODE_LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** Player who can invite others. */
interface Inviter {
  spent: number;
  code: string;
  /** Characters that were created with the inviter's code. */
  readonly guests: Role[];
}

/** Data of a player who invites others, shared by all characters of an account on a server. */
const inviterOf = oneForEach((_roles: object): Inviter => ({ spent: 0, code: '', guests: [] }));
const invitersByCode = new Map<string, Inviter>();

/** Code of the reason why an invitation code is refused; 0 for a valid code. */
export const invitationRefusal = (code: string): number =>
  code === 'OLD' ? EXPIRED : code === 'WELCOME' || invitersByCode.has(code) ? 0 : UNKNOWN;

/** Accounts whose names begin with "invited" need an invitation, to test the client. */
export const needsInvitation = ({ id }: Account): boolean => id.startsWith('invited');

/** Counts a new character for the player whose invitation code was used. */
export const addInvitedPlayer = (role: Role, code: string): void => void invitersByCode.get(code)?.guests.unshift(role);

/** Adds an amount of real money to what the account has spent. Called after each sale. */
export function recordSpending(account: Account, yuan: number): void {
  inviterOf(rolesOf(account)).spent += yuan;
}

function makeCode(host: Inviter, seed: string): void {
  const random = new Random(seed);
  do host.code = Array.from({ length: 6 }, () => CODE_LETTERS[random.below(CODE_LETTERS.length)]).join('');
  while (invitersByCode.has(host.code));
  invitersByCode.set(host.code, host);
}

on(MsgId.C2S_1132, (_player, { str }) => {
  const refusal = invitationRefusal(str);
  if (refusal) refuse(refusal);
});

/**
 * Returns the player's own invitation code with the money that the account has spent, then the invited characters. The
 * code is created on the first request after the account has spent enough.
 */
on(MsgId.C2S_1131, ({ account }) => {
  const host = inviterOf(rolesOf(account!));
  if (!host.code && host.spent >= INVITATION_PRICE) makeCode(host, `${account!.id} ${account!.serverId}`);
  const guests = host.guests.map(({ record: { name, lv } }) => ({
    strValue: name,
    intValue: lv >= MIN_GUEST_LEVEL ? 1 : 0,
  }));
  return { list: [{ strValue: host.code, intValue: host.spent }, ...guests] };
});

addGmCommand(
  { cmd: 'spend', name: 'Spend', desc: 'So many yuan, as if they had been paid; 1000 bring you a code for friends' },
  ([yuan], { player }) => {
    if (player?.account) recordSpending(player.account, Math.max(0, Math.floor(Number(yuan)) || 0));
    return [];
  },
);
