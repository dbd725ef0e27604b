import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import { isOpenTo, type RareBoss as Rare, rareBosses } from '../../../tables/rare-bosses.ts';
import { svrTime } from '../../server/clock.ts';
import { played } from '../../social/people.ts';
import { regionOf } from '../../world/region.ts';
import { clocks } from '../../world/world.ts';
import { RareBoss } from './rare-boss.ts';

/** How long they sleep when they have fallen. */
export const SLEEP = 20 * MINUTE;
/** When the server starts, every so manieth of them sleeps. */
const LAZY = 3;
/** Where he sits, in cells from the place to which his visitors are led. In front of them he would hide them. */
const BESIDE = [
  [4, 0],
  [-4, 0],
  [0, -4],
  [0, 4],
] as const;

/** One of them, and whether he is awake. */
export class Sleeper {
  /** Milliseconds of the server's clock; 0 while he is awake. */
  wakesAt = 0;
  /** In the world, as long as somebody is there to see him. */
  being?: RareBoss;

  constructor(readonly boss: Rare) {}

  get id(): string {
    return this.boss.row.id;
  }

  get isAwake(): boolean {
    return !this.wakesAt;
  }

  wake(): void {
    this.wakesAt = 0;
    this.tell();
  }

  /** He has fallen, to whoever it was. */
  fall(): void {
    if (!this.isAwake) return;
    if (this.being && !this.being.isDead) this.being.setDead(true);
    this.being = undefined;
    this.wakesAt = svrTime() + SLEEP;
    this.tell();
  }

  describe() {
    return { strValue: this.id, intValue: Number(!this.isAwake), intValue2: Math.ceil(this.wakesAt / 1000) };
  }

  live(): void {
    if (this.wakesAt && svrTime() >= this.wakesAt) this.wake();
    if (this.being?.isDead) this.fall();
    if (this.isAwake && !this.being) this.appear();
  }

  private appear(): void {
    const { row, haunt } = this.boss;
    const region = regionOf(haunt.mapId);
    const { entry, grid, sights } = region;
    if (!sights.size || !entry) return;
    const arrival = AStarPath.find(entry, haunt, grid)?.at(-1) ?? haunt;
    const sides = BESIDE.map(([x, y]) => ({ x: arrival.x + x, y: arrival.y + y }));
    const isOpen = ({ x, y }: Point) => {
      const end = AStarPath.find(arrival, { x, y }, grid)?.at(-1);
      return end?.x === x && end.y === y;
    };
    this.being = new RareBoss(row, sides.find(isOpen) ?? arrival, region);
    region.add(this.being);
  }

  private tell(): void {
    for (const { player, record } of played())
      if (isOpenTo(this.boss, record.race)) player?.push(MsgId.S2C_405, this.describe());
  }
}

export const sleepers: readonly Sleeper[] = rareBosses.map((boss, i) => {
  const sleeper = new Sleeper(boss);
  if (i % LAZY === LAZY - 1) sleeper.wakesAt = svrTime() + (SLEEP * (i + 1)) / rareBosses.length;
  return sleeper;
});

export const sleeperOf = (id: string): Sleeper | undefined => sleepers.find((one) => one.id === id);

/** Those who belong to the half of the world of a people, in their order. */
export const sleepersFor = (race: number): Sleeper[] => sleepers.filter(({ boss }) => isOpenTo(boss, race));

clocks.add('rare bosses', () => {
  for (const sleeper of sleepers) sleeper.live();
});
