import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { chatGroups } from '../../social/chat/logs.ts';
import { RaidRoom } from '../../team/rooms/raid-room.ts';
import { worldUpdates } from '../../world/world.ts';
import { runOf, runs } from '../runs/runs.ts';
import { isRaid, type RoomTerms } from './kinds.ts';
import { isElsewhere, type Member, Room } from './room.ts';

const allRooms = new Set<Room>();

/** All teams that aren't closed, the newest first. */
export const rooms = (): Room[] => [...allRooms].filter(({ isClosed }) => !isClosed).reverse();

/** Returns the team of a character, also for simulated players. */
export const roomOf = (role: Role): Room | undefined => rooms().find((room) => room.has(role));

/** Makes a team member who is no partner. */
export const asMember = (role: Role, isPlayer = true): Member => ({ role, skillSet: 0, isPlayer });

/** Finds a member whom nobody plays, in all teams and dungeons. */
export const findFellow = (id: string): Role | undefined =>
  [...rooms().map(({ members }) => members), ...Array.from(runs, ({ party }) => party.fellows)]
    .flat()
    .find(({ role }) => role.id === id)?.role;

export function openRoom(leader: Member, terms: RoomTerms): Room {
  const room = isRaid(terms.mapId) ? new RaidRoom(leader.role, terms) : new Room(leader.role, terms);
  withdrawEverywhere(leader.role);
  allRooms.add(room);
  room.add(leader);
  return room;
}

export function letIn(room: Room, member: Member): void {
  withdrawEverywhere(member.role);
  room.place(member);
}

/** Lets in as many applicants as there are places. Applicants who have entered a dungeon are left out. */
export function letAllIn(room: Room, asked: readonly Member[]): void {
  for (const member of asked) {
    const isGone = member.isPlayer && isElsewhere(member.role);
    if (room.isOpen && room.hasPlaceFor(member) && !isGone) letIn(room, member);
  }
}

/** Withdraws all the player's applications, as the player is in a team now. */
function withdrawEverywhere(role: Role): void {
  for (const room of rooms()) room.withdraw(role);
}

worldUpdates.add('rooms', (now) => {
  for (const room of allRooms) {
    if (!room.isClosed) room.live(now);
    if (room.isClosed) allRooms.delete(room);
  }
});

characterEvents.becomesReady.add('rooms', (role) => roomOf(role)?.welcome(role));

chatGroups.team = (role) => runOf(role)?.region.id ?? roomOf(role)?.id;
