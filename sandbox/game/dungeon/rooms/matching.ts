import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom } from '../../items/random.ts';
import { hasActivePlayer } from '../../server/player.ts';
import { worldUpdates } from '../../world/world.ts';
import { choosePartners, originalOf } from '../companions/partners.ts';
import { isRaid, Joining } from './kinds.ts';
import { isElsewhere, type Member, PARTY_SIZE, type Room } from './room.ts';
import { asMember, letIn, roomOf, rooms } from './rooms.ts';
import { makeTeam } from './simulated-teams.ts';

/**
 * Milliseconds until a player is placed in a team with other players, and until a new team with simulated players is
 * made.
 */
const MATCH_AFTER_MS = 2000;
const FILL_AFTER_MS = 8000;

interface Search {
  mapId: string;
  /** Loot modes that the player accepts, as values of `allocationType`. */
  types: readonly number[];
  since: number;
}

/** Players who use matchmaking. A search ends when the player is in any team. */
const searches = new Map<Role, Search>();

export const isSearching = (role: Role): boolean => searches.has(role) && !roomOf(role);

export function startSearch(role: Role, mapId: string, types: readonly number[]): void {
  searches.set(role, { mapId, types, since: Date.now() });
}

export function endSearch(role: Role): void {
  searches.delete(role);
}
// Ends the player's search after a new login, as the client doesn't know of the search any more.
characterEvents.enters.add('matching', endSearch);
characterEvents.staysAway.add('matching', endSearch);

worldUpdates.add('matching', (now) => {
  for (const [role, wish] of searches) {
    if (roomOf(role)) endSearch(role);
    else if (hasActivePlayer(role) && !isElsewhere(role)) placeInTeam(role, wish, now - wish.since);
  }
});

function placeInTeam(role: Role, { mapId, types }: Search, waited: number): void {
  const suits = ({ isOpen, terms }: Room) => isOpen && terms.join === Joining.OPEN && terms.mapId === mapId;
  const isRight = (one: Room) =>
    types.includes(one.terms.allocationType) && one.hasEnoughPower(role) && one.hasPlaceFor({});
  const open = rooms().filter((one) => suits(one) && isRight(one));
  // For a raid the player also joins teams of simulated players, which wait for other teams.
  const hasRoom = isRaid(mapId) && waited >= FILL_AFTER_MS;
  const room = open.find(({ players }) => players.length > 0) ?? (hasRoom ? open[0] : undefined);
  if (room && waited >= MATCH_AFTER_MS) letIn(room, asTeamMember(role, room));
  else if (waited >= FILL_AFTER_MS) formParty(mapId, pickRandom(types));
}

/** Returns the player as a team member. In a raid everybody brings a team, so the player gets partners. */
function asTeamMember(role: Role, { terms, members }: Room): Member {
  if (!isRaid(terms.mapId)) return asMember(role);
  const there = new Set(members.map((one) => originalOf(one.role.id)));
  const partners = choosePartners(role, PARTY_SIZE - 1, (id) => there.has(id));
  return { ...asMember(role), brings: partners.map((one) => ({ ...one, isPlayer: false })) };
}

/** Makes a team of all players with the same search, and fills the team with simulated players. */
function formParty(mapId: string, allocationType: number): void {
  const isOneOfThem = ([role, wish]: [Role, Search]) =>
    isSearching(role) &&
    wish.mapId === mapId &&
    wish.types.includes(allocationType) &&
    hasActivePlayer(role) &&
    !isElsewhere(role);
  const found = [...searches].filter(isOneOfThem).slice(0, PARTY_SIZE - 1);
  const room = makeTeam({ mapId, allocationType }, PARTY_SIZE - found.length);
  for (const [role] of found) letIn(room, asTeamMember(role, room));
}
