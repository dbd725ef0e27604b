/*
 * Remembers for each character why he lost his place in a team, and sends him that reason as a
 * code when he is ready. The entry goes away when it is sent or withdrawn.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { addReason } from '../../server/refusals.ts';

const reasons = {
  goneOn: addReason(11160, 'You were away for too long: your team has gone on without you.'),
  dismissed: addReason(11178, 'Your team was disbanded while your connection was lost.'),
  removed: addReason(11179, 'The leader removed you from your team while your connection was lost.'),
};

/** Who has still to be told why he isn't in his room any more. */
const missed = new WeakMap<Role, number>();

export const missPlayer = (role: Role, why: keyof typeof reasons) => missed.set(role, reasons[why]);
export const findPlayer = (role: Role) => missed.delete(role);

moments.isReady.add('missed rooms', (role) => {
  const code = missed.get(role);
  // Deleting comes before pushing, so one entry is sent at most once.
  if (code && missed.delete(role)) role.player?.push(MsgId.S2C_20, { code });
});
