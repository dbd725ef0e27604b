import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { gatherings } from '../../social/chat/logs.ts';
import { RaidRoom } from '../../team/rooms/raid-room.ts';
import { clocks } from '../../world/world.ts';
import { runOf, runs } from '../runs/runs.ts';
import { isRaid, type Terms } from './kinds.ts';
import { isElsewhere, type Member, Room } from './room.ts';

const all = new Set<Room>();

/** Those that there are now, the newest first. */
export const rooms = (): Room[] => [...all].filter(({ isClosed }) => !isClosed).reverse();

/** Where somebody is, whether he is played or not. */
export const roomOf = (role: Role): Room | undefined => rooms().find((room) => room.has(role));

/** Somebody who isn't anybody's partner. */
export const asMember = (role: Role, isPlayer = true): Member => ({ role, skillSet: 0, isPlayer });

/** Partners, and people who are only passing through. */
export const findFellow = (id: string): Role | undefined =>
  [...rooms().map(({ members }) => members), ...Array.from(runs, ({ party }) => party.fellows)]
    .flat()
    .find(({ role }) => role.id === id)?.role;

export function openRoom(leader: Member, terms: Terms): Room {
  const room = isRaid(terms.mapId) ? new RaidRoom(leader.role, terms) : new Room(leader.role, terms);
  withdraw(leader.role);
  all.add(room);
  room.add(leader);
  return room;
}

export function letIn(room: Room, member: Member): void {
  withdraw(member.role);
  room.place(member);
}

/** As many as there are places for. Whoever has just gone elsewhere doesn't come. */
export function letAllIn(room: Room, asked: readonly Member[]): void {
  for (const member of asked) {
    const isGone = member.isPlayer && isElsewhere(member.role);
    if (room.isOpen && room.hasPlaceFor(member) && !isGone) letIn(room, member);
  }
}

/** Whoever is in a room has no wish for another one. */
function withdraw(role: Role): void {
  for (const room of rooms()) room.withdraw(role);
}

clocks.add('rooms', (now) => {
  for (const room of all) {
    if (!room.isClosed) room.live(now);
    if (room.isClosed) all.delete(room);
  }
});

moments.isReady.add('rooms', (role) => roomOf(role)?.welcome(role));

gatherings.team = (role) => runOf(role)?.region.id ?? roomOf(role)?.id;
