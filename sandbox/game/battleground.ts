/*
 * Simulates a battle on one map: wanderers stand in for the fighters, and an order lets a side
 * take a stronghold. Asking for the positions fills the map with fighters and subscribes the
 * visitor, after which a timer pushes new positions until the visitor leaves the map or no longer
 * attends. Fighters and owners are module state, so everybody sees the same battle.
 */
import type { Given } from '../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../src/net/message-proto.ts';
import { strongholds } from '../tables/battlegrounds.ts';
import { on } from './handlers.ts';
import { addOrder } from './orders.ts';
import type { Region } from './world-region.ts';
import { type Visitor, visitors } from './world-visitors.ts';
import { anyRole, Wanderer } from './world-wanderers.ts';

const MAP = 'fmxzc1001';
const FIGHTERS = 8;
const CAPTURED = 3;
/** Milliseconds between two looks at where everybody is. */
const PAUSE = 2000;

type Owners = Given<Answers[1156]>;

/** The templates of the flags of each stronghold begin with this number. */
const flags: readonly (readonly [first: number, stronghold: keyof Owners])[] = [
  [105, 'redFarm'],
  [108, 'logging'],
  [111, 'smithy'],
  [114, 'mine'],
  [117, 'blueFarm'],
];

/**
 * Replaced by a new object with each capture, never changed in place. Strongholds that nobody has
 * taken have no entry.
 */
let owners: Owners = {};
const fighters: Wanderer[] = [];

/** They walk about between the strongholds, each side on its own half. */
function muster(region: Region): void {
  const posts = [strongholds.redFarmFlag, strongholds.blueFarmFlag];
  // The list outlives the request, so later calls add nobody once it is full.
  while (fighters.length < FIGHTERS) {
    // Even places start at the red farm and odd ones at the blue farm. The positions message
    // derives each fighter's side, 1 or 2, from the same parity, so the order of the list must not
    // change.
    const [x, y] = posts[fighters.length % 2]!;
    const fighter = new Wanderer(anyRole(MAP), { centre: { x, y }, radius: 14, rest: 1000 }, region);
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
  // Asking from another map gets an empty answer and starts neither fighters nor pushes.
  if (visitor?.region.mapId !== MAP) return {};
  muster(visitor.region);
  watching.add(visitor);
  return positions(Date.now());
});

// Visitors are dropped here and nowhere else. A Set allows deleting the current entry during the
// loop, and the timer doesn't keep the process alive.
setInterval(() => {
  const now = Date.now();
  for (const visitor of watching) {
    if (visitor.region.mapId === MAP && visitor.attend(now)) visitor.push(MsgId.S2C_1159, positions(now));
    else watching.delete(visitor);
  }
}, PAUSE).unref();

on(MsgId.C2S_1156, () => owners);

addOrder(
  { cmd: 'flag', name: 'Flag', desc: 'Its template, such as Cj50050115, and the side that takes it' },
  (args) => {
    const [tempId = '', side] = args;
    const team = Number(side);
    const number = Number(tempId.slice(-3));
    // Each stronghold owns three consecutive numbers. Cj50050115 ends in 115, which lies from 114
    // up to but not including 117, so it is the mine. A number outside all ranges changes no
    // owner, but the message is still sent.
    const taken = flags.find(([first]) => number >= first && number < first + 3);
    if (taken) owners = { ...owners, [taken[1]]: team };
    return [{ id: MsgId.S2C_1144, body: { type: CAPTURED, tempId, team } }];
  },
);
