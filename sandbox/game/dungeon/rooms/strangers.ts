import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { CHALLENGE } from '../../../../src/dungeon/realm/floors.ts';
import { titleOfFloor } from '../../../../src/dungeon/room-dialogs/room-title.ts';
import { levelFor } from '../../../../src/dungeon/tables.ts';
import { recruitLine } from '../../../../src/social/players/recruit-line.ts';
import { places, REALM_LV } from '../../../tables/dungeons/places.ts';
import type { Role } from '../../characters/role.ts';
import { below, pick } from '../../items/luck.ts';
import { say } from '../../social/chat/say.ts';
import { played } from '../../social/people.ts';
import { clocks } from '../../world/world.ts';
import { PERSONAL, SOLO } from '../party.ts';
import { highestFor } from '../realm/floors.ts';
import { progressOf } from '../realm/progress.ts';
import { companyOf } from './company.ts';
import { findStranger } from './find-stranger.ts';
import { Intentions, type Span } from './intentions.ts';
import { isRealm, Joining, rowOf, type Terms } from './kinds.ts';
import type { Room } from './room.ts';
import { letIn, openRoom, rooms } from './rooms.ts';

/** So many of their rooms have a place free. */
const FEWEST = 3;
const MOST = 5;
const OPENING: Span = [15_000, 45_000];
/** So many floors at most below the highest one to which somebody may go. */
const BELOW = 3;

const host = new Intentions();

clocks.add('strangers', (now) => {
  for (const room of rooms()) companyOf(room).live(now);
  for (const isForRealm of [false, true]) {
    const guests = played().filter(({ record }) => !isForRealm || record.lv >= REALM_LV);
    const isTheirs = ({ isOpen, leader, players, terms }: Room) =>
      isOpen && !players.includes(leader) && isRealm(terms.mapId) === isForRealm;
    const count = rooms().filter(isTheirs).length;
    const isMissing = guests.length > 0 && count < MOST;
    if (host.isDue(`open ${isForRealm}`, isMissing, now, OPENING) || (isMissing && count < FEWEST))
      invite(pick(guests), isForRealm);
  }
});

/** Somebody looks for company, and tells the world of it. It suits somebody who plays now. */
function invite(guest: Role, isForRealm: boolean): void {
  const mapId = chooseDungeon(guest, isForRealm);
  const join = below(3) ? Joining.OPEN : Joining.APPROVAL;
  const terms = isForRealm ? chooseFloor(guest, mapId) : { allocationType: below(SOLO), zhanli: below(2) };
  const room = gather({ mapId, join, ...terms }, 2 + below(3));
  if (!process.env.TESTING) advertise(room);
}

/** One where he could go, and for which the fewest look. */
function chooseDungeon(guest: Role, isForRealm: boolean): string {
  const all = [...places.values()].filter(({ isHeroic, isRealm, raid }) => isHeroic && !raid && isRealm === isForRealm);
  const offers = (mapId: string) => rooms().filter(({ terms }) => terms.mapId === mapId).length;
  const open = all
    .filter(({ id, lv }) => lv <= guest.record.lv && (!isForRealm || progressOf(guest).isOpen(id)))
    .sort((a, b) => offers(a.id) - offers(b.id) || b.lv - a.lv);
  return (open[0] ?? all[0]!).id;
}

/** As high as he may go, or a little lower. */
function chooseFloor(guest: Role, mapId: string) {
  const ceng = Math.max(1, highestFor(guest, mapId) - below(BELOW));
  return { allocationType: PERSONAL, ceng, isChallenge: Number(ceng >= CHALLENGE && below(2) === 0) };
}

/** A room of so many strangers. */
export function gather(wish: Partial<Terms> & Pick<Terms, 'mapId' | 'allocationType'>, count: number) {
  const terms = { pwd: '', zhanli: 0, join: Joining.OPEN, teamMode: 0, ...wish } as Terms;
  const room = openRoom(findStranger({ terms, members: [] }), terms);
  while (room.members.length < count) letIn(room, findStranger(room));
  return room;
}

function advertise({ id: roomId, leader, terms, members }: Room): void {
  const { mapId, allocationType, teamMode, ceng = 0, isChallenge = 0 } = terms;
  const row = rowOf(mapId)!;
  const share = { roomId, mapId, allocationType, teamMode, num: members.length, mapLv: levelFor(row) };
  const climb = { mapName: titleOfFloor(row.name, { ceng, isChallenge }), isChallenge: isChallenge === 1 };
  const msg = recruitLine({ ...share, ...(ceng ? climb : { mapName: row.name }) });
  say(leader, { channel: CHANNEL_TAG.JIHESHI, msg });
}
