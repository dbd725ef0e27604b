import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { players } from '../../server/player.ts';

/** Reasons why a player isn't waiting for a battle any more. */
export const LEAVE_REASON = { goesIn: 0, wasNotReady: 1, closed: 2, wentElsewhere: 3, wasAway: 4 } as const;

const unsentReasons = new Map<Role, number>();

/** Tells a player why the wait for a battle is over. Players who are offline are told when they come back. */
export function tellLeaveReason(role: Role, it: number): void {
  if (role.player && players.has(role.player)) role.player.push(MsgId.S2C_1158, { it });
  else unsentReasons.set(role, it);
}

characterEvents.becomesReady.add('valley farewells', (role) => {
  const it = unsentReasons.get(role);
  unsentReasons.delete(role);
  if (it) role.player?.push(MsgId.S2C_1158, { it });
});
