import { MsgId } from '../../src/net/message-proto.ts';
import type { Point } from '../../src/world/geometry/thing-utils.ts';
import { giveOrder } from './orders.ts';
import type { Player } from './player.ts';
import type { Role } from './role.ts';

export interface Place extends Point {
  mapId: string;
}

const PLACINGS: readonly number[] = [MsgId.S2C_37, MsgId.S2C_201];

/** Where gates, teleports and orders have put him last. It is another object each time. */
export const findPlacing = ({ passages }: Player): Place | undefined =>
  passages.findLast(({ from, number, code }) => from === 'server' && code === 0 && PLACINGS.includes(number))?.body as
    | Place
    | undefined;

/** Gates open only for those who stand before them, so they must know how far he has walked. */
export function reportPlace(role: Role, { mapId, x, y }: Place): void {
  giveOrder(`map,${mapId},${x},${y}`, role);
}

/** Whether the character came back on this connection after he had lost the last one: he doesn't say that he can see. */
export const hasResumed = ({ passages }: Player): boolean =>
  passages.some(({ from, number, code }) => from === 'server' && code === 0 && number === MsgId.C2S_35);
