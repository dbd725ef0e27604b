import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { FIRST_CHALLENGE_FLOOR } from '../../../../src/dungeon/realm/floors.ts';
import { titleOfFloor } from '../../../../src/dungeon/room-dialogs/room-title.ts';
import { minLevelFor } from '../../../../src/dungeon/tables.ts';
import { recruitMessage } from '../../../../src/social/players/recruit-line.ts';
import { allDungeons, type Dungeon, REALM_LV } from '../../../tables/dungeons/all-dungeons.ts';
import type { Role } from '../../characters/role.ts';
import { pickRandom, randomBelow } from '../../items/random.ts';
import { Refusal } from '../../server/refusals.ts';
import { say } from '../../social/chat/say.ts';
import { charactersInPlay } from '../../social/simulated-players.ts';
import { worldUpdates } from '../../world/world.ts';
import { PERSONAL, SOLO } from '../party.ts';
import { highestFor } from '../realm/floors.ts';
import { progressOf } from '../realm/progress.ts';
import { checkEntry } from '../runs/entry.ts';
import { companyOf } from './company.ts';
import { DelayedActions, type DelayRange } from './delayed-actions.ts';
import { Joining, kindOf, type RoomKind, type RoomTerms, rowOf } from './kinds.ts';
import { findNewcomer } from './newcomers.ts';
import type { Room } from './room.ts';
import { letIn, openRoom, rooms } from './rooms.ts';

/** Number of open teams with a simulated leader, at least and at most. */
const openTeamCounts: Readonly<Record<RoomKind, DelayRange>> = { dungeon: [3, 5], realm: [3, 5], raid: [2, 2] };
const OPEN_TEAM_DELAY: DelayRange = [15_000, 45_000];
/** Most floors between the highest floor that the player can enter and the floor of a new team. */
const MAX_FLOORS_BELOW = 3;

const delayedActions = new DelayedActions();

worldUpdates.add('strangers', (now) => {
  for (const room of rooms()) companyOf(room).live(now);
  for (const [kind, [fewest, most]] of Object.entries(openTeamCounts) as [RoomKind, DelayRange][]) {
    const isTheirs = ({ isOpen, leader, players, terms }: Room) =>
      isOpen && !players.includes(leader) && kindOf(terms.mapId) === kind;
    const count = rooms().filter(isTheirs).length;
    const guests = count < most ? charactersInPlay().filter((role) => placesFor(role, kind).length) : [];
    if (
      delayedActions.isDue(`open ${kind}`, guests.length > 0, now, OPEN_TEAM_DELAY) ||
      (guests.length && count < fewest)
    )
      openTeamFor(pickRandom(guests), kind);
  }
});

/** Opens a team of simulated players that suits a real player, and announces the team in the chat. */
function openTeamFor(guest: Role, kind: RoomKind): void {
  const mapId = chooseDungeon(guest, kind);
  const join = randomBelow(3) ? Joining.OPEN : Joining.APPROVAL;
  const terms =
    kind === 'realm' ? chooseFloor(guest, mapId) : { allocationType: randomBelow(SOLO), zhanli: randomBelow(2) };
  const room = makeTeam({ mapId, join, ...terms }, 2 + randomBelow(3));
  if (!process.env.TESTING) advertise(room);
}

const heroic = [...allDungeons.values()].filter(({ isHeroic }) => isHeroic);
const dungeonsByKind: Readonly<Record<RoomKind, readonly Dungeon[]>> = {
  dungeon: heroic.filter(({ isRealm, raid }) => !isRealm && !raid),
  realm: heroic.filter(({ isRealm }) => isRealm),
  raid: heroic.filter(({ raid }) => raid),
};

/**
 * Dungeons for which the player can join a team. If there are none, the first dungeon is shown all the same, except for
 * raids.
 */
function placesFor(guest: Role, kind: RoomKind): readonly Dungeon[] {
  const { lv } = guest.record;
  if (kind === 'raid') return dungeonsByKind.raid.filter((place) => canEnter(guest, place));
  if (kind === 'realm' && lv < REALM_LV) return [];
  const open = dungeonsByKind[kind].filter(
    (place) => place.lv <= lv && (kind !== 'realm' || progressOf(guest).isOpen(place.id)),
  );
  return open.length ? open : dungeonsByKind[kind].slice(0, 1);
}

/** Whether the player can enter the raid, at least as a supporter. */
function canEnter(guest: Role, { id: mapId, raid }: Dungeon): boolean {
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
  const ceng = Math.max(1, highestFor(guest, mapId) - randomBelow(MAX_FLOORS_BELOW));
  return { allocationType: PERSONAL, ceng, isChallenge: Number(ceng >= FIRST_CHALLENGE_FLOOR && randomBelow(2) === 0) };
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
  const share = { roomId, mapId, allocationType, teamMode, num: size, mapLv: minLevelFor(row) };
  const climb = { mapName: titleOfFloor(row.name, { ceng, isChallenge }), isChallenge: isChallenge === 1 };
  const msg = recruitMessage({ ...share, ...(ceng ? climb : { mapName: row.name }) });
  say(leader, { channel: CHANNEL_TAG.JIHESHI, msg });
}
