import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Role } from '../../characters/role.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { placeOn } from './maps.ts';

export const FIGHTING = addReason(10103, 'Not while you are fighting.');

/** Whoever knows of fights answers this. */
export const combat = { isFighting: (_role: Role): boolean => false };

/** Brings a character to that cell, or to where all arrive on the map. */
export function rescue(player: Player, mapId: string, cell?: Point): void {
  if (combat.isFighting(player.role)) refuse(FIGHTING);
  queueMicrotask(() => player.push(MsgId.S2C_37, placeOn(mapId, cell?.x, cell?.y)));
}
