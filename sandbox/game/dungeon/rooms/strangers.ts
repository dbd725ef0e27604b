import { CHANNEL_TAG } from '../../../../src/core/constants/codes.ts';
import { levelFor } from '../../../../src/dungeon/tables.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { recruitLine } from '../../../../src/social/players/recruit-line.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { below, pick } from '../../items/luck.ts';
import { say } from '../../social/chat/say.ts';
import { played } from '../../social/people.ts';
import { clocks } from '../../world/world.ts';
import { SOLO } from '../party.ts';
import { companyOf } from './company.ts';
import { findStranger } from './find-stranger.ts';
import { Intentions, type Span } from './intentions.ts';
import { Joining, rowOf } from './kinds.ts';
import type { Room } from './room.ts';
import { letIn, openRoom, rooms } from './rooms.ts';

/** So many of their rooms have a place free. */
const FEWEST = 3;
const MOST = 5;
const OPENING: Span = [15_000, 45_000];

const host = new Intentions();

clocks.add('strangers', (now) => {
  for (const room of rooms()) companyOf(room).live(now);
  const open = rooms().filter(({ isOpen, leader, players }) => isOpen && !players.includes(leader));
  const isMissing = played().length > 0 && open.length < MOST;
  if (host.isDue('open', isMissing, now, OPENING) || (isMissing && open.length < FEWEST)) invite();
});

/** Somebody looks for company, and tells the world of it. */
function invite(): void {
  const mapId = chooseDungeon();
  const join = below(3) ? Joining.OPEN : Joining.APPROVAL;
  const room = gather({ mapId, join, allocationType: below(SOLO), zhanli: below(2) }, 2 + below(3));
  if (!process.env.TESTING) advertise(room);
}

/** One where somebody could go who plays now, and for which the fewest look. */
function chooseDungeon(): string {
  const { lv } = pick(played()).record;
  const heroic = [...places.values()].filter(({ isHeroic }) => isHeroic).sort((a, b) => b.lv - a.lv);
  const offers = (mapId: string) => rooms().filter(({ terms }) => terms.mapId === mapId).length;
  const open = heroic.filter((place) => place.lv <= lv).sort((a, b) => offers(a.id) - offers(b.id));
  return (open[0] ?? heroic.at(-1)!).id;
}

/** A room of so many strangers. */
export function gather(wish: Partial<Requests[302]> & Pick<Requests[302], 'mapId' | 'allocationType'>, count: number) {
  const terms = { pwd: '', zhanli: 0, join: Joining.OPEN, teamMode: 0, ...wish } as Requests[302];
  const room = openRoom(findStranger({ terms, members: [] }), terms);
  while (room.members.length < count) letIn(room, findStranger(room));
  return room;
}

function advertise({ id: roomId, leader, terms, members }: Room): void {
  const { mapId, allocationType, teamMode } = terms;
  const row = rowOf(mapId)!;
  const share = { roomId, mapId, allocationType, teamMode, mapName: row.name, mapLv: levelFor(row) };
  say(leader, { channel: CHANNEL_TAG.JIHESHI, msg: recruitLine({ ...share, num: members.length }) });
}
