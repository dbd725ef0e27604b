import { findRaider } from '../../team/rooms/raiders.ts';
import { findStranger } from './find-stranger.ts';
import { isRaid } from './kinds.ts';
import type { Member, Room, Seat } from './room.ts';

/**
 * Returns a simulated player who joins the team. In a raid the simulated player brings another team, or supports the
 * others.
 */
export const findNewcomer = (room: Pick<Room, 'terms' | 'members'>, seat: Seat = {}): Member =>
  isRaid(room.terms.mapId) ? findRaider(room, seat) : findStranger(room);
