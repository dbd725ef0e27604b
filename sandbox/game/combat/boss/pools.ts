import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import type { Pool as Kind } from '../../../tables/dungeons/moves.ts';
import { Trap } from '../../world/beings/leavings.ts';
import { inPixels } from '../../world/strolling.ts';
import type { Danger } from '../danger.ts';
import type { Fighter } from '../fighter.ts';
import { scorch } from '../scorch.ts';
import { foesOf } from '../sides.ts';
import type { Boss } from './boss.ts';

/** Pixels from its middle, as far as it is drawn. */
const RADIUS = 100;
const BEAT = 1000;

/** Ground that stays, and does something to all enemies of whoever has left it. */
export class Pool extends Trap {
  private readonly end: number;
  private readonly danger: Danger;

  constructor(
    private readonly culprit: Fighter,
    private readonly pool: Kind,
    place: Point,
    now: number,
    /** It may be over before its time. */
    private readonly lasts = () => true,
  ) {
    const cell = ThingUtils.pixesPos2LogicPos(place.x, place.y);
    super(pool.look, culprit.id, cell, pool.skill.realId);
    const { x, y } = inPixels(cell);
    const isInside = (one: Point) => Math.hypot(one.x - x, one.y - y) <= RADIUS;
    this.end = now + pool.seconds * 1000;
    this.danger = { from: this, due: now + BEAT, isInside };
    culprit.region.dangers.add(this.danger);
  }

  override live(now: number): void {
    const { culprit, danger, pool } = this;
    if (now >= this.end || !this.lasts()) {
      this.region.dangers.delete(danger);
      this.region.beings.delete(this);
      return;
    }
    if (now < danger.due) return;
    danger.due += BEAT;
    const targets = foesOf(culprit, now).filter((one) => danger.isInside(one.way.placeAt(now)));
    for (const one of targets) scorch(one, pool.skill, culprit, now);
  }

  override describe(now: number) {
    return { ...super.describe(now), leftTime: this.end - now };
  }
}

/** It dries up when nobody fights him any more. */
export function leave(boss: Boss, pool: Kind, place: Point, now: number): void {
  boss.region.add(new Pool(boss, pool, place, now, () => boss.isAngry));
}
