import { addReason, refuse } from '../../server/refusals.ts';
import type { Room, Seat } from './room.ts';

const FULL = addReason(11169, 'That team is full.');
const SETTING_OUT = addReason(11170, 'They are about to set out.');

/** Whether there is a place for one more. */
export function checkPlace(room: Room, seat: Seat): void {
  if (!room.hasPlaceFor(seat)) refuse(FULL);
  checkWaiting(room);
}

/** While everybody gets ready, nothing changes. */
export function checkWaiting({ check }: Room): void {
  if (check) refuse(SETTING_OUT);
}
