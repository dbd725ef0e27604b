import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { LORD } from '../../../tables/monsters.ts';
import { Adventurer } from '../../combat/adventurer.ts';
import { distanceBetween } from '../../combat/targets.ts';
import type { Being } from '../../world/beings/being.ts';
import { Monster } from '../../world/beings/monsters.ts';
import type { Region } from '../../world/region.ts';

/** Cells round the place where he was left: what lives there is his prey. */
const RANGE = 14;
/** Milliseconds that he lies where he fell. */
export const RECOVERY = 30_000;

/** What is hunted round a place, dead or alive. */
export function preyRound({ x, y }: Point, { beings }: Region, now: number): Monster[] {
  const isNear = ({ x: column, y: row }: Point) => Math.hypot(column - x, row - y) <= RANGE;
  const isPrey = (one: Being): one is Monster =>
    one instanceof Monster && !one.master && one.row.mainType !== LORD && isNear(one.cellAt(now));
  return [...beings].filter(isPrey);
}

/** A player's character who hunts without him, where he was left. */
export class Hunter extends Adventurer {
  protected override readonly recovery = RECOVERY;

  /** Who attacks him comes first, then whoever is nearest. */
  protected override chooseTarget(now: number): Monster | undefined {
    const { target, ground, region } = this;
    const minds = (one: Monster) => one.fight.grudges.has(this);
    const canFight = (one: Monster) => region.beings.has(one) && !one.isDead && !one.isImmune;
    if (target && canFight(target)) return target;
    const rank = (one: Monster) => distanceBetween(this, one, now) - (minds(one) ? 1e6 : 0);
    const enemies = [...region.beings].filter((one): one is Monster => one instanceof Monster && minds(one));
    this.target = [...enemies, ...preyRound(ground.centre, region, now)]
      .filter(canFight)
      .sort((one, other) => rank(one) - rank(other))[0];
    return this.target;
  }
}
