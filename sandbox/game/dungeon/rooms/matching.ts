import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { pick } from '../../items/luck.ts';
import { isHere } from '../../server/player.ts';
import { clocks } from '../../world/world.ts';
import { companyFor, originalOf } from '../companions/partners.ts';
import { isRaid, Joining } from './kinds.ts';
import { FULL, isElsewhere, type Member, type Room } from './room.ts';
import { asMember, letIn, roomOf, rooms } from './rooms.ts';
import { gather } from './strangers.ts';

/** Milliseconds until somebody is placed with other players, and until strangers are found for him. */
const SHORT = 2000;
const LONG = 8000;

interface Search {
  mapId: string;
  /** The ways of sharing loot that he accepts. */
  types: readonly number[];
  since: number;
}

/** Who wants to be placed in a room. It ends when he is in one, whoever has let him in. */
const searches = new Map<Role, Search>();

export const isSearching = (role: Role): boolean => searches.has(role) && !roomOf(role);

export function search(role: Role, mapId: string, types: readonly number[]): void {
  searches.set(role, { mapId, types, since: Date.now() });
}

export function endSearch(role: Role): void {
  searches.delete(role);
}
// Whoever logs in anew has nothing that tells him of it.
moments.enters.add('matching', endSearch);
moments.isGone.add('matching', endSearch);

clocks.add('matching', (now) => {
  for (const [role, wish] of searches) {
    if (roomOf(role)) endSearch(role);
    else if (isHere(role) && !isElsewhere(role)) place(role, wish, now - wish.since);
  }
});

function place(role: Role, { mapId, types }: Search, waited: number): void {
  const suits = ({ isOpen, terms }: Room) => isOpen && terms.join === Joining.OPEN && terms.mapId === mapId;
  const isRight = (one: Room) => types.includes(one.terms.allocationType) && one.isFor(role) && one.hasPlaceFor({});
  const open = rooms().filter((one) => suits(one) && isRight(one));
  // Into a raid he follows strangers, too: they wait for a whole team.
  const hasRoom = isRaid(mapId) && waited >= LONG;
  const room = open.find(({ players }) => players.length > 0) ?? (hasRoom ? open[0] : undefined);
  if (room && waited >= SHORT) letIn(room, seek(role, room));
  else if (waited >= LONG) formParty(mapId, pick(types));
}

/** Into a raid everybody brings a team: his partners come along. */
function seek(role: Role, { terms, members }: Room): Member {
  if (!isRaid(terms.mapId)) return asMember(role);
  const there = new Set(members.map((one) => originalOf(one.role.id)));
  const partners = companyFor(role, FULL - 1, (id) => there.has(id));
  return { ...asMember(role), brings: partners.map((one) => ({ ...one, isPlayer: false })) };
}

/** All who look for the same, and strangers for the other places. */
function formParty(mapId: string, allocationType: number): void {
  const isOneOfThem = ([role, wish]: [Role, Search]) =>
    isSearching(role) &&
    wish.mapId === mapId &&
    wish.types.includes(allocationType) &&
    isHere(role) &&
    !isElsewhere(role);
  const found = [...searches].filter(isOneOfThem).slice(0, FULL - 1);
  const room = gather({ mapId, allocationType }, FULL - found.length);
  for (const [role] of found) letIn(room, seek(role, room));
}
