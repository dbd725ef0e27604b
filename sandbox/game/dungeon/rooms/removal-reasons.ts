/*
 * Holds at most one reason per character for the loss of his team. `Room` stores it, and the
 * character gets it as a code when he becomes ready, unless it was dropped before.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { addReason } from '../../server/refusals.ts';

const removalReasons = {
  goneOn: addReason(11160, 'You were away for too long: your team has gone on without you.'),
  dismissed: addReason(11178, 'Your team was disbanded while your connection was lost.'),
  removed: addReason(11179, 'The leader removed you from your team while your connection was lost.'),
};

/** Code of the reason why a player was removed from a team, until the player has read the reason. */
const pendingReasons = new WeakMap<Role, number>();

export const keepReason = (role: Role, why: keyof typeof removalReasons) =>
  pendingReasons.set(role, removalReasons[why]);
/**
 * `Room` calls this once the notice was delivered, so that the player isn't told the same again
 * after his next login.
 */
export const dropReason = (role: Role) => pendingReasons.delete(role);

characterEvents.becomesReady.add('missed rooms', (role) => {
  const code = pendingReasons.get(role);
  if (code && pendingReasons.delete(role)) role.player?.push(MsgId.S2C_20, { code });
});
