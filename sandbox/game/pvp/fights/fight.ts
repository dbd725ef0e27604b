import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { layCells } from '../../../content/maps.ts';
import { STEP } from '../../world/beings/being.ts';
import { SteppedClock } from '../../world/clock.ts';
import { Region } from '../../world/region.ts';
import { Bystander, type Log } from './bystander.ts';
import { type Contender, copyOf } from './copy.ts';
import { Duelist } from './duelist.ts';

export type { Contender } from './copy.ts';

/** Milliseconds until whoever has more of his health wins. */
const LONGEST = 90_000;
/** Cells from the middle of the ring, for each one of a side. */
const SPOTS: readonly Point[] = [
  { x: 3.5, y: 0 },
  { x: 2.5, y: -2 },
  { x: 2.5, y: 2 },
];

/** Reckons a whole fight at once. The log is what a bystander would have been told. */
export function fight(
  mapId: string,
  attackers: readonly Contender[],
  defenders: readonly Contender[],
): { winner: 1 | 2; log: Log } {
  layCells(mapId);
  const clock = new SteppedClock();
  const region = new Region(mapId, undefined, clock);
  const { columns, rows } = region.grid;
  const middle = { x: (columns - 1) / 2, y: (rows - 1) / 2 };
  const bystander = new Bystander(region, middle);
  const sides = [attackers, defenders].map((side, i) =>
    side.map((contender, place) => {
      const { x, y } = SPOTS[place]!;
      const cell = { x: middle.x + (i ? x : -x), y: middle.y + y };
      return new Duelist(copyOf(contender, i + 1), contender.role, cell, region);
    }),
  );
  for (const one of sides.flat()) region.add(one);
  bystander.look();
  for (const one of sides.flat()) bystander.push(MsgId.S2C_11, one.describePower());
  const isOver = () => sides.some((side) => side.every(({ isDead }) => isDead));
  while (!isOver() && clock.now < LONGEST) {
    clock.goTo(clock.now + STEP);
    for (const { fight } of sides.flat()) fight.lastBlow = clock.now;
    region.step(clock.now);
    clock.goTo(clock.now);
    bystander.look();
  }
  for (const one of sides.flat()) if (one.way.end > clock.now) one.halt(clock.now);
  for (const being of region.beings) region.spreadNews(being);
  const [first = 0, second = 0] = sides.map(healthOf);
  return { winner: first >= second ? 1 : 2, log: bystander.log };
}

/** The part that is left of all that they had. */
const healthOf = (side: readonly Duelist[]): number =>
  side.reduce((sum, { hp }) => sum + hp, 0) / side.reduce((sum, { maxHp }) => sum + maxHp, 0);
