import { findRaider } from '../../team/rooms/raiders.ts';
import { findStranger } from './find-stranger.ts';
import { isRaid } from './kinds.ts';
import type { Member, Room, Seat } from './room.ts';

/** A stranger who would like to come; into a raid with a team of his own, or for a seat beside them all. */
export const findNewcomer = (room: Pick<Room, 'terms' | 'members'>, seat: Seat = {}): Member =>
  isRaid(room.terms.mapId) ? findRaider(room, seat) : findStranger(room);
