import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import type { Pool as Kind } from '../../../tables/dungeons/moves.ts';
import { Trap } from '../../world/beings/leavings.ts';
import { inPixels } from '../../world/strolling.ts';
import type { Danger } from '../danger.ts';
import { strike } from '../deeds.ts';
import { foesOf } from '../sides.ts';
import { tellCast } from '../telling.ts';
import type { Boss } from './boss.ts';

/** Pixels from its middle, as far as it is drawn. */
const RADIUS = 100;
const BEAT = 1000;
/** `source` of what goes on by itself. */
const BUFF = 2;

/** Ground that stays as long as its boss is angry. */
class Pool extends Trap {
  private readonly end: number;
  private readonly danger: Danger;

  constructor(
    private readonly boss: Boss,
    private readonly pool: Kind,
    cell: Point,
    now: number,
  ) {
    super(pool.look, boss.id, cell, pool.skill.realId);
    const { x, y } = inPixels(cell);
    const isInside = (place: Point) => Math.hypot(place.x - x, place.y - y) <= RADIUS;
    this.end = now + pool.seconds * 1000;
    this.danger = { from: boss, due: now + BEAT, isInside };
    boss.region.dangers.add(this.danger);
  }

  override live(now: number): void {
    const { boss, danger, pool } = this;
    if (now >= this.end || !boss.isAngry) {
      this.region.dangers.delete(danger);
      this.region.beings.delete(this);
      return;
    }
    if (now < danger.due) return;
    danger.due += BEAT;
    const targets = foesOf(boss, now).filter((one) => danger.isInside(one.way.placeAt(now)));
    if (!targets.length) return;
    const { skill: row } = pool;
    const hits = strike({ caster: boss, row, targets, now });
    tellCast({ caster: boss, row, status: SkillStatus.Normal, target: targets[0], hits, source: BUFF, now });
  }

  override describe(now: number) {
    return { ...super.describe(now), leftTime: this.end - now };
  }
}

export function leave(boss: Boss, pool: Kind, place: Point, now: number): void {
  boss.region.add(new Pool(boss, pool, ThingUtils.pixesPos2LogicPos(place.x, place.y), now));
}
