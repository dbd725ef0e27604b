import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import type { GroundArea as Kind } from '../../../tables/dungeons/moves.ts';
import { Trap } from '../../world/beings/items-and-traps.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { damageWithoutAttack } from '../damage-without-attack.ts';
import type { Danger } from '../danger.ts';
import type { Fighter } from '../fighter.ts';
import { foesOf } from '../sides.ts';
import type { Boss } from './boss.ts';

/** Pixels from a pool's middle to the edge that players see. */
const POOL_RADIUS = 100;
const HIT_INTERVAL_MS = 1000;

/** Pool on the ground that hits all enemies inside once a second, for a limited time. */
export class Pool extends Trap {
  private readonly end: number;
  private readonly danger: Danger;

  constructor(
    private readonly culprit: Fighter,
    private readonly pool: Kind,
    place: Point,
    now: number,
    /** Called at each step: the pool disappears early when this returns false. */
    private readonly lasts = () => true,
  ) {
    const cell = ThingUtils.pixesPos2LogicPos(place.x, place.y);
    super(pool.look, culprit.id, cell, pool.skill.realId);
    const { x, y } = cellToPixels(cell);
    const isInside = (one: Point) => Math.hypot(one.x - x, one.y - y) <= POOL_RADIUS;
    this.end = now + pool.seconds * 1000;
    this.danger = { from: this, due: now + HIT_INTERVAL_MS, isInside };
    culprit.region.dangers.add(this.danger);
  }

  override update(now: number): void {
    const { culprit, danger, pool } = this;
    if (now >= this.end || !this.lasts()) {
      this.region.dangers.delete(danger);
      this.region.beings.delete(this);
      return;
    }
    if (now < danger.due) return;
    danger.due += HIT_INTERVAL_MS;
    const targets = foesOf(culprit, now).filter((one) => danger.isInside(one.path.positionAt(now)));
    for (const one of targets) damageWithoutAttack(one, pool.skill, culprit, now);
  }

  override describe(now: number) {
    return { ...super.describe(now), leftTime: this.end - now };
  }
}

/** Leaves a pool that disappears when nobody fights the boss any more. */
export function leavePool(boss: Boss, pool: Kind, place: Point, now: number): void {
  boss.region.add(new Pool(boss, pool, place, now, () => boss.isInFight));
}
