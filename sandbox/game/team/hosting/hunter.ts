import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { LORD } from '../../../tables/monsters.ts';
import { Adventurer } from '../../combat/adventurer.ts';
import { distanceBetween } from '../../combat/targets.ts';
import type { Being } from '../../world/beings/being.ts';
import { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';

/** Radius in cells round the start position in which an AFK character hunts. */
const HUNT_RADIUS = 14;
/** Milliseconds until an AFK character revives. */
export const REVIVE_MS = 30_000;

/** Returns the monsters that an AFK character can hunt around a position, including dead ones, which respawn. */
export function huntableNear({ x, y }: Point, { beings }: Region, now: number): Monster[] {
  const isNear = ({ x: column, y: row }: Point) => Math.hypot(column - x, row - y) <= HUNT_RADIUS;
  const isPrey = (one: Being): one is Monster =>
    one instanceof Monster && !one.master && one.row.mainType !== LORD && isNear(one.cellAt(now));
  return [...beings].filter(isPrey);
}

/** AFK character who hunts around the position where the player has left the character. */
export class AfkHunter extends Adventurer {
  protected override readonly reviveMs = REVIVE_MS;

  /** Attacks the character's enemies first, then the nearest monster. */
  protected override chooseTarget(now: number): Monster | undefined {
    const { target, ground, region } = this;
    const minds = (one: Monster) => one.fight.grudges.has(this);
    const canFight = (one: Monster) => region.beings.has(one) && !one.isDead && !one.isImmune;
    if (target && canFight(target)) return target;
    const rank = (one: Monster) => distanceBetween(this, one, now) - (minds(one) ? 1e6 : 0);
    const enemies = [...region.beings].filter((one): one is Monster => one instanceof Monster && minds(one));
    this.target = [...enemies, ...huntableNear(ground.centre, region, now)]
      .filter(canFight)
      .sort((one, other) => rank(one) - rank(other))[0];
    return this.target;
  }
}
