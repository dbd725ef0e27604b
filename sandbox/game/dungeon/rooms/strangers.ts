import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { CHALLENGE } from '../../../../src/dungeon/realm/floors.ts';
import { titleOfFloor } from '../../../../src/dungeon/room-dialogs/room-title.ts';
import { levelFor } from '../../../../src/dungeon/tables.ts';
import { recruitLine } from '../../../../src/social/players/recruit-line.ts';
import { type Place, places, REALM_LV } from '../../../tables/dungeons/places.ts';
import type { Role } from '../../characters/role.ts';
import { below, pick } from '../../items/luck.ts';
import { Refusal } from '../../server/refusals.ts';
import { say } from '../../social/chat/say.ts';
import { played } from '../../social/people.ts';
import { clocks } from '../../world/world.ts';
import { PERSONAL, SOLO } from '../party.ts';
import { highestFor } from '../realm/floors.ts';
import { progressOf } from '../realm/progress.ts';
import { checkEntry } from '../runs/entry.ts';
import { companyOf } from './company.ts';
import { Intentions, type Span } from './intentions.ts';
import { Joining, kindOf, type RoomKind, type RoomTerms, rowOf } from './kinds.ts';
import { findNewcomer } from './newcomers.ts';
import type { Room } from './room.ts';
import { letIn, openRoom, rooms } from './rooms.ts';

/** Number of open teams with a simulated leader, at least and at most. */
const openTeamCounts: Readonly<Record<RoomKind, Span>> = { dungeon: [3, 5], realm: [3, 5], raid: [2, 2] };
const OPEN_TEAM_DELAY: Span = [15_000, 45_000];
/** Most floors between the highest floor that the player can enter and the floor of a new team. */
const MAX_FLOORS_BELOW = 3;

const delayedActions = new Intentions();

clocks.add('strangers', (now) => {
  for (const room of rooms()) companyOf(room).live(now);
  for (const [kind, [fewest, most]] of Object.entries(openTeamCounts) as [RoomKind, Span][]) {
    const isTheirs = ({ isOpen, leader, players, terms }: Room) =>
      isOpen && !players.includes(leader) && kindOf(terms.mapId) === kind;
    const count = rooms().filter(isTheirs).length;
    const guests = count < most ? played().filter((role) => placesFor(role, kind).length) : [];
    if (
      delayedActions.isDue(`open ${kind}`, guests.length > 0, now, OPEN_TEAM_DELAY) ||
      (guests.length && count < fewest)
    )
      openTeamFor(pick(guests), kind);
  }
});

/** Opens a team of simulated players that suits a real player, and announces the team in the chat. */
function openTeamFor(guest: Role, kind: RoomKind): void {
  const mapId = chooseDungeon(guest, kind);
  const join = below(3) ? Joining.OPEN : Joining.APPROVAL;
  const terms = kind === 'realm' ? chooseFloor(guest, mapId) : { allocationType: below(SOLO), zhanli: below(2) };
  const room = makeTeam({ mapId, join, ...terms }, 2 + below(3));
  if (!process.env.TESTING) advertise(room);
}

const heroic = [...places.values()].filter(({ isHeroic }) => isHeroic);
const dungeonsByKind: Readonly<Record<RoomKind, readonly Place[]>> = {
  dungeon: heroic.filter(({ isRealm, raid }) => !isRealm && !raid),
  realm: heroic.filter(({ isRealm }) => isRealm),
  raid: heroic.filter(({ raid }) => raid),
};

/**
 * Dungeons for which the player can join a team. If there are none, the first dungeon is shown all the same, except for
 * raids.
 */
function placesFor(guest: Role, kind: RoomKind): readonly Place[] {
  const { lv } = guest.record;
  if (kind === 'raid') return dungeonsByKind.raid.filter((place) => canEnter(guest, place));
  if (kind === 'realm' && lv < REALM_LV) return [];
  const open = dungeonsByKind[kind].filter(
    (place) => place.lv <= lv && (kind !== 'realm' || progressOf(guest).isOpen(place.id)),
  );
  return open.length ? open : dungeonsByKind[kind].slice(0, 1);
}

/** Whether the player can enter the raid, at least as a supporter. */
function canEnter(guest: Role, { id: mapId, raid }: Place): boolean {
  try {
    checkEntry(guest, { mapId, allocationType: 0, isSupport: !raid?.isAbyss });
    return true;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}

/** Returns the dungeon with the fewest teams. */
function chooseDungeon(guest: Role, kind: RoomKind): string {
  const count = (mapId: string) => rooms().filter(({ terms }) => terms.mapId === mapId).length;
  const open = [...placesFor(guest, kind)].sort((a, b) => count(a.id) - count(b.id) || b.lv - a.lv);
  return open[0]!.id;
}

/** Terms for the highest floor that the player can enter, or for a slightly lower floor. */
function chooseFloor(guest: Role, mapId: string) {
  const ceng = Math.max(1, highestFor(guest, mapId) - below(MAX_FLOORS_BELOW));
  return { allocationType: PERSONAL, ceng, isChallenge: Number(ceng >= CHALLENGE && below(2) === 0) };
}

/** Opens a team with this number of simulated players, or in a raid with this number of their teams. */
export function makeTeam(wish: Partial<RoomTerms> & Pick<RoomTerms, 'mapId' | 'allocationType'>, count: number) {
  const terms = { pwd: '', zhanli: 0, join: Joining.OPEN, teamMode: 0, ...wish } as RoomTerms;
  const room = openRoom(findNewcomer({ terms, members: [] }), terms);
  while (room.size < count) letIn(room, findNewcomer(room, room.missing));
  return room;
}

function advertise({ id: roomId, leader, terms, size }: Room): void {
  const { mapId, allocationType, teamMode, ceng = 0, isChallenge = 0 } = terms;
  const row = rowOf(mapId)!;
  const share = { roomId, mapId, allocationType, teamMode, num: size, mapLv: levelFor(row) };
  const climb = { mapName: titleOfFloor(row.name, { ceng, isChallenge }), isChallenge: isChallenge === 1 };
  const msg = recruitLine({ ...share, ...(ceng ? climb : { mapName: row.name }) });
  say(leader, { channel: CHANNEL_TAG.JIHESHI, msg });
}
