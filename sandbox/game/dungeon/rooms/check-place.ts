import { addReason, refuse } from '../../server/refusals.ts';
import type { Room, Seat } from './room.ts';

const FULL = addReason(11169, 'That team is full.');
const SETTING_OUT = addReason(11170, 'They are about to set out.');

/** Throws a refusal if the team has no place for another member. */
export function checkPlace(room: Room, seat: Seat): void {
  if (!room.hasPlaceFor(seat)) refuse(FULL);
  checkWaiting(room);
}

/** Throws a refusal during the ready check, when nobody can join or leave. */
export function checkWaiting({ check }: Room): void {
  if (check) refuse(SETTING_OUT);
}
