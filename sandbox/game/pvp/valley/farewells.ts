import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { players } from '../../server/player.ts';

/** Why nobody waits for somebody any more. */
export const FAREWELL = { goesIn: 0, wasNotReady: 1, closed: 2, wentElsewhere: 3, wasAway: 4 } as const;

const missed = new Map<Role, number>();

/** Whoever has no connection just then reads it when he is back. */
export function dismiss(role: Role, it: number): void {
  if (role.player && players.has(role.player)) role.player.push(MsgId.S2C_1158, { it });
  else missed.set(role, it);
}

moments.isReady.add('valley farewells', (role) => {
  const it = missed.get(role);
  missed.delete(role);
  if (it) role.player?.push(MsgId.S2C_1158, { it });
});
