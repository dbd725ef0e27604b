/*
 * Keeps the state of one battle in memory: who owns which stronghold, and the simulated fighters.
 * The first accepted request for positions fills the map with fighters and enters the visitor
 * among the watchers, who then get fresh positions from a timer until they are found on another
 * map. Flags change hands through an order, which updates the owners and tells everybody on the
 * map.
 */
import type { Given } from '../../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../../src/net/message-proto.ts';
import { CAPTURED, strongholdOf } from '../../../../src/world/travel/zone-map/strongholds.ts';
import { strongholds } from '../../../tables/battlegrounds.ts';
import { on } from '../../server/handlers.ts';
import { addOrder } from '../../server/orders.ts';
import { anyRole, Wanderer } from '../beings/wanderers.ts';
import type { Region } from '../region.ts';
import { type Visitor, visitors } from '../visitors.ts';

const MAP = 'fmxzc1001';
const FIGHTERS = 8;
/** Milliseconds between two looks at where everybody is. */
const PAUSE = 2000;

let owners: Given<Answers[1156]> = {};
const fighters: Wanderer[] = [];

/** They walk about between the strongholds, each side on its own half. */
function muster(region: Region): void {
  const posts = [strongholds.redFarmFlag, strongholds.blueFarmFlag];
  // Later calls add nobody, since the list is already full and fighters are never taken out of it.
  while (fighters.length < FIGHTERS) {
    const [x, y] = posts[fighters.length % 2]!;
    const fighter = new Wanderer(anyRole(region), { centre: { x, y }, radius: 14, rest: 1000 }, region);
    region.add(fighter);
    fighters.push(fighter);
  }
}

const positions = (now: number): Given<Answers[1159]> => ({
  battlefieldPosInfoList: fighters.map((fighter, i) => ({ type: 1 + (i % 2), playerInfo: fighter.describe(now) })),
});

/** Who looks at the map of the battle. */
const watching = new Set<Visitor>();

on(MsgId.C2S_1159, ({ role }) => {
  const visitor = visitors.get(role);
  if (!visitor?.attend(Date.now()) || visitor.region.mapId !== MAP) return {};
  muster(visitor.region);
  watching.add(visitor);
  return positions(Date.now());
});

setInterval(() => {
  const now = Date.now();
  for (const visitor of watching) {
    if (visitor.region.mapId !== MAP) watching.delete(visitor);
    // Whoever has lost his connection still has the map open when he comes back.
    else if (visitor.attend(now)) visitor.push(MsgId.S2C_1159, positions(now));
  }
}, PAUSE).unref();

on(MsgId.C2S_1156, () => owners);

addOrder(
  { cmd: 'flag', name: 'Flag', desc: 'Its template, such as Cj50050115, and the side that takes it' },
  ([tempId = '', side]) => {
    // A side that is missing, zero or not a number counts as 1.
    const team = Number(side) || 1;
    const taken = strongholdOf(tempId);
    if (taken) owners = { ...owners, [taken.field]: team };
    const fighting = [...visitors.values()].filter(({ region }) => region.mapId === MAP);
    for (const visitor of fighting) visitor.push(MsgId.S2C_1144, { type: CAPTURED, tempId, team });
    return [];
  },
);
