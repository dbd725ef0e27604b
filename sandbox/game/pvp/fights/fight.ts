import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { ensureGrid } from '../../../content/maps.ts';
import { WORLD_STEP_MS } from '../../world/beings/being.ts';
import { SteppedClock } from '../../world/clock.ts';
import { Region } from '../../world/region.ts';
import { type Contender, copyForFight } from './copy.ts';
import { Duelist } from './duelist.ts';
import { type FightLog, FightRecorder } from './recorder.ts';

export type { Contender } from './copy.ts';

/** Longest duration of a fight in milliseconds. After that, the side with the larger share of its health wins. */
const MAX_FIGHT_MS = 90_000;
/** Distance of each fighter's position from the middle of the map, in cells. */
const START_POSITIONS: readonly Point[] = [
  { x: 3.5, y: 0 },
  { x: 2.5, y: -2 },
  { x: 2.5, y: 2 },
];

/** Simulates a whole fight at once. The log holds the messages that a spectator would have received. */
export function simulateFight(
  mapId: string,
  attackers: readonly Contender[],
  defenders: readonly Contender[],
): { winner: 1 | 2; log: FightLog } {
  ensureGrid(mapId);
  const clock = new SteppedClock();
  const region = new Region(mapId, undefined, clock);
  const { columns, rows } = region.grid;
  const middle = { x: (columns - 1) / 2, y: (rows - 1) / 2 };
  const bystander = new FightRecorder(region, middle);
  const sides = [attackers, defenders].map((side, i) =>
    side.map((contender, place) => {
      const { x, y } = START_POSITIONS[place]!;
      const cell = { x: middle.x + (i ? x : -x), y: middle.y + y };
      return new Duelist(copyForFight(contender, i + 1), contender.role, cell, region);
    }),
  );
  for (const one of sides.flat()) region.add(one);
  bystander.refresh();
  for (const one of sides.flat()) bystander.push(MsgId.S2C_11, one.describePower());
  const isOver = () => sides.some((side) => side.every(({ isDead }) => isDead));
  while (!isOver() && clock.now < MAX_FIGHT_MS) {
    clock.advanceTo(clock.now + WORLD_STEP_MS);
    for (const { fight } of sides.flat()) fight.lastAttackAt = clock.now;
    region.step(clock.now);
    clock.advanceTo(clock.now);
    bystander.refresh();
  }
  for (const one of sides.flat()) if (one.path.end > clock.now) one.halt(clock.now);
  for (const being of region.beings) region.sendChanges(being);
  const [first = 0, second = 0] = sides.map(healthShareOf);
  return { winner: first >= second ? 1 : 2, log: bystander.log };
}

/** Share of the whole side's health that is left. */
const healthShareOf = (side: readonly Duelist[]): number =>
  side.reduce((sum, { hp }) => sum + hp, 0) / side.reduce((sum, { maxHp }) => sum + maxHp, 0);
