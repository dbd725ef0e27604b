import { MsgId } from '../../../src/net/message-proto.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import type { Account } from './accounts.ts';

const UNKNOWN = -4;
const EXPIRED = addReason(10600, 'This invitation has expired.');
const codes: Readonly<Record<string, number>> = { WELCOME: 0, OLD: EXPIRED };

/** Why an invitation doesn't count; 0: it does. */
export const judgeInvitation = (code: string): number => codes[code] ?? UNKNOWN;

/** New players need an invitation: this account sees what the client does then. */
export const needsInvitation = ({ id }: Account): boolean => id === 'invited';

on(MsgId.C2S_1132, (_player, { str }) => {
  const refusal = judgeInvitation(str);
  if (refusal) refuse(refusal);
});

/** The player's own code, then who has come with it. */
on(MsgId.C2S_1131, () => ({ list: [{ strValue: 'WELCOME' }] }));
