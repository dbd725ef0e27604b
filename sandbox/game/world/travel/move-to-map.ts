import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Role } from '../../characters/role.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { arrivalPlace } from './maps.ts';

export const FIGHTING = addReason(10103, 'Not while you are fighting.');

/**
 * Function that tells whether a character is fighting. The combat module replaces this default, so that this module
 * needn't import it.
 */
export const combat = { isFighting: (_role: Role): boolean => false };

/**
 * Moves a character to a cell of a map, by default to the cell where players arrive. Throws a refusal during a fight.
 */
export function moveToMap(player: Player, mapId: string, cell?: Point): void {
  if (combat.isFighting(player.role)) refuse(FIGHTING);
  queueMicrotask(() => player.push(MsgId.S2C_37, arrivalPlace(mapId, cell?.x, cell?.y)));
}
